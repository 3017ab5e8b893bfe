#pragma once

#include "engine/base/OrderedSet.h"
#include "game/Forward.h"
#include "game/data/RandomExpr.h"
#include "game/data/sheets/RowBasedSheet.h"

namespace Root {

/// Who or what may come by chance in one level. Each level has a column; an object's cell names the groups that it
/// belongs to there, with weights if wanted: "VIP 3*guest 25%*child". An object with an empty cell stays away.
class ROOT_ChanceSheet : public RowBasedSheet<std::pair<std::string, std::string>> {
public:
    explicit ROOT_ChanceSheet(const std::string& levelId) : levelIx(*this, "#" + levelId, SheetColumn::Optional) {}

    OrderedSet<std::string> Disabled;

    /// A member drawn by weight. What is no group stands for itself.
    std::string GetRandom(std::string_view group) const;
    std::vector<std::string> GetAll(std::string_view group) const;
    std::string ToString() const;

    void OnLoadingFinished() override;

protected:
    /// An object, and its groups.
    using Entry = std::pair<std::string, std::string>;
    Entry ParseRow(const SheetRowAccessor& row, bool& isValid) override;
    void AddRowAfterParsing(Entry row) override;
    int LevelColumnIx() const { return levelIx; }

private:
    SheetColumn objectIx{*this, "#object"};
    SheetColumn levelIx;
    OrderedMap<std::string, RandomExpr> macros;  ///< the groups by name
};

}  // namespace Root
