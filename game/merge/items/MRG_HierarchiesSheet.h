#pragma once

#include <string>
#include <string_view>

#include "engine/data/Described.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Merge {

/// How the collection shows a family.
struct MRG_HierarchiesSheetData {
    RECORD(MRG_HierarchiesSheetData)
    std::string hierarchy;
    std::string displayName;  ///< a text id
    std::string labelColor;
    std::string art;  ///< the name of a picture
};

/// The families of things that merge into one another.
class MRG_HierarchiesSheet : public Root::DictionaryBasedSheet<std::string, MRG_HierarchiesSheetData> {
public:
    /// Upper and lower case are the same.
    const MRG_HierarchiesSheetData* GetPieceByHierarchy(std::string_view hierarchy) const;

protected:
    std::pair<std::string, MRG_HierarchiesSheetData> ParseRow(const Root::SheetRowAccessor& row,
                                                              bool& isValid) override;

private:
    Root::SheetColumn hierarchyIx{*this, "#hierarchy"};
    Root::SheetColumn displayNameIx{*this, "#displayName"};
    Root::SheetColumn labelColorIx{*this, "#labelColor"};
    Root::SheetColumn artIx{*this, "#art"};
};

}  // namespace Merge
