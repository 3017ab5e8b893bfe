#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

class MRG_NodeData;

/// What can lie on a board. Three of one level of a family become one of the next.
struct MRG_PiecesSheetData {
    RECORD(MRG_PiecesSheetData)
    std::string id;
    std::string name;         ///< a text id
    std::string description;  ///< a text id
    std::string type;         ///< a MRG_ObjectTypeEnum
    std::string hierarchy;    ///< the family
    int hierarchyLvl = 0;
    std::string exceptionalMerge;  ///< what it becomes instead of the next level
    std::string softFailPrice;
};

/// All things of the genre. A family is what shares both the type and the hierarchy.
class MRG_PiecesSheet : public Root::DictionaryBasedSheet<std::string, MRG_PiecesSheetData> {
public:
    static constexpr int DEFAULT_HIERARCHY_LEVEL = 0;

    void OnParsingCellsFinished() override;

    // None when there is no such row
    const MRG_PiecesSheetData* GetMergePiecesSheetDataById(std::string_view id) const { return Rows.Find(id); }
    const MRG_PiecesSheetData* GetMergePiecesSheetDataByTypeAndHierarchy(std::string_view type,
                                                                         std::string_view hierarchy,
                                                                         int level) const;
    /// The last level is followed by itself.
    const MRG_PiecesSheetData* GetNextPieceInHierarchy(std::string_view type, std::string_view hierarchy,
                                                       int level) const;
    /// What three of a kind become; none for the last of its family.
    const MRG_PiecesSheetData* GetMergeResult(const MRG_PiecesSheetData& piece) const;
    /// How the things of a family grow, from the first to the last.
    std::vector<const MRG_PiecesSheetData*> GetGrowth(std::string_view hierarchy) const;
    /// Never for the level 0, which those without a level have.
    bool IsLastInHierarchy(std::string_view type, std::string_view hierarchy, int level) const;
    bool IsLastInHierarchy(const MRG_NodeData& item) const;

protected:
    std::pair<std::string, MRG_PiecesSheetData> ParseRow(const Root::SheetRowAccessor& row, bool& isValid) override;

private:
    Root::SheetColumn idIx{*this, "#id"};
    Root::SheetColumn nameIx{*this, "#name"};
    Root::SheetColumn descriptionIx{*this, "#description"};
    Root::SheetColumn typeIx{*this, "#type"};
    Root::SheetColumn hierarchyIx{*this, "#hierarchy"};
    Root::SheetColumn hierarchyLvlIx{*this, "#hierarchyLvl"};
    Root::SheetColumn exceptionalMergeIx{*this, "#exceptionalMerge"};
    Root::SheetColumn softFailPriceIx{*this, "#softFailPrice"};
};

}  // namespace Merge
