#include "game/match3/battle/M3_SpellsManager.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "game/core/Report.h"
#include "game/data/SheetRows.h"
#include "game/match3/level/M3_ConfigManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

M3_LOCATED_AS(SpellsManager, M3_SpellsManager)

DESCRIBE(M3_SpellsManager) {}

namespace {

template <class Test>
bool Find(const std::vector<Ref<ManaConfig>>& manas, const Test& test, Ref<ManaConfig>& found) {
    const auto mana = std::ranges::find_if(manas, test);
    found = mana == manas.end() ? nullptr : *mana;
    return found;
}

}  // namespace

std::vector<Ref<ManaConfig>> M3_SpellsManager::ManasConfigs() const {
    const Ref<M3_MainConfig> config = M3_Managers::ConfigManager()->MainConfig();
    if (!config || !config->manasConfig) return {};
    std::vector<Ref<ManaConfig>> manas = config->manasConfig->manaCostsConfigs;
    std::erase_if(manas, [](const Ref<ManaConfig>& mana) { return !mana || mana->id.empty(); });
    return manas;
}

bool M3_SpellsManager::TryGetManaConfig(std::string_view id, Ref<ManaConfig>& manaConfig) const {
    const auto isMeant = [id](const Ref<ManaConfig>& mana) {
        return engine::text::EqualIgnoringCase(mana->id, id);
    };
    return Find(ManasConfigs(), isMeant, manaConfig);
}

bool M3_SpellsManager::TryGetManaFromManaPieceType(const PieceTypeId& pieceTypeId,
                                                   Ref<ManaConfig>& manaConfig) const {
    const auto isGained = [&pieceTypeId](const Ref<ManaConfig>& mana) {
        return mana->gainPiece && mana->gainPiece->TypeId == pieceTypeId;
    };
    return Find(ManasConfigs(), isGained, manaConfig);
}

Manas M3_SpellsManager::ParseManasToDictionary(const std::vector<std::string>& manaCostRawStrings) const {
    Manas cost;
    const std::string& table = M3_Managers::ConfigManager()->MainConfig()->spellsSheetName;
    for (const std::string& word : manaCostRawStrings) {
        const auto parts = engine::text::Split(word, MANA_COST_SEPARATOR);
        Ref<ManaConfig> mana;
        if (parts.size() < 2)
            Root::Report::SheetError(table,
                                     "Couldn't retrieve mana cost from " + word +
                                         ". Check if the cost column has elements in <number>*<manaId> order!");
        else if (const auto amount = Root::SheetCellAccessor(parts[0]).UnsignedInt(); !amount)
            Root::Report::SheetError(table, "Couldn't parse mana value: " + word);
        else if (!TryGetManaConfig(parts[1], mana))
            Root::Report::Error("There is no {0} mana defined in the game!", parts[1]);
        else
            cost[mana] = *amount;
    }
    return cost;
}

}  // namespace Match3
