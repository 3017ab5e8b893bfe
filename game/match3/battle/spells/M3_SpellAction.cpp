#include "game/match3/battle/spells/M3_SpellAction.h"

#include <algorithm>

#include "game/core/FUNCTIONS.h"
#include "game/core/Report.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/level/M3_ConfigManager.h"
#include "game/match3/level/M3_Managers.h"

namespace Match3 {

void M3_SpellAction::Init(M3_Spell& owner, const Words& args, const Words& tags) {
    spell = owner;
    InitArgs(args);
    InitTags(tags);
}

const std::string& M3_SpellAction::SpellID() const {
    return spell->ID;
}

namespace {

template <class T>
void AddOnce(std::vector<T>& list, const T& value) {
    if (std::ranges::find(list, value) == list.end()) list.push_back(value);
}

}  // namespace

void M3_SpellAction::InitSourceTags(const Words& tags) {
    for (const std::string& tag : tags) {
        M3_SourceTag source{};
        if (Root::FUNCTIONS::TryParseStringToEnum(tag, source))
            AddOnce(sourceTags, source);
        else
            SheetWarning("Error occured during parsing source tags for abilities: Unknown tag - " + tag);
    }
}

void M3_SpellAction::InitManaTypeTags(const Words& tags) {
    for (const std::string& tag : tags) {
        Ref<ManaConfig> mana;
        if (M3_Managers::SpellsManager()->TryGetManaConfig(tag, mana))
            AddOnce(manasConfigs, mana);
        else
            SheetError("Was not able to recognize mana: " + tag);
    }
}

void M3_SpellAction::SheetError(const std::string& problem) {
    Root::Report::SheetError(M3_Managers::ConfigManager()->MainConfig()->spellsSheetName, problem);
}
void M3_SpellAction::SheetWarning(const std::string& problem) {
    Root::Report::SheetWarning(M3_Managers::ConfigManager()->MainConfig()->spellsSheetName, problem);
}

}  // namespace Match3
