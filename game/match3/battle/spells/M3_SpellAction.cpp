/*
 * Carries what the kinds of spell share: setup from the table's words, casting, repeating as a
 * passive, and reading numbers and tags. Init has to come first, because it ties the action to its
 * spell and lets the kind read its cells. A cast then goes through InvokeMainAction to the kind's
 * TryAct, whose answer decides whether the mana is paid.
 */
#include "game/match3/battle/spells/M3_SpellAction.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/SheetRows.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"

namespace Match3 {

// The spell is stored first, so that overrides of InitArgs and InitTags can already ask for it.
void M3_SpellAction::Init(M3_Spell& owner, const Words& args, const Words& tags) {
    spell = owner;
    InitArgs(args);
    InitTags(tags);
}

const std::string& M3_SpellAction::SpellID() const {
    return spell->ID;
}

std::string M3_SpellAction::ShownName() const {
    return (*Root::Managers::LangManager())[spell->NameOfSpell];
}

// A passive hands over no callback, and calling an empty std::function would throw, hence the
// second test.
void M3_SpellAction::InvokeMainAction(M3_Character& caster, const SpendMana& callbackToSpendMana) {
    if (TryAct(caster) && callbackToSpendMana) callbackToSpendMana();
}

void M3_SpellAction::InitPassiveEffect(M3_Character& caster) {
    if (IsChangingBoardState()) return;
    // With no callback the repetition at each turn's start costs no mana.
    caster.turnStartPassiveEffects.Connect(this,
                                           [this, caster = Ref(caster)] { InvokeMainAction(*caster, nullptr); });
}

// What the table says

namespace {

// Keeps the order of first mention. A mana kind tagged twice would otherwise be drained twice,
// since the mana spells loop over the whole list.
template <class T>
void AddOnce(std::vector<T>& list, const T& value) {
    if (std::ranges::find(list, value) == list.end()) list.push_back(value);
}

// Without a number the old value is written back: a default of 10 stays 10, and false tells the
// caller.
template <class T>
bool Take(const std::optional<T>& number, T& value) {
    value = number.value_or(value);
    return number.has_value();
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

// An unknown name is reported and left out, while the other tags still count.
void M3_SpellAction::InitManaTypeTags(const Words& tags) {
    for (const std::string& tag : tags) {
        Ref<ManaConfig> mana;
        if (M3_Managers::SpellsManager()->TryGetManaConfig(tag, mana))
            AddOnce(manasConfigs, mana);
        else
            SheetError("Was not able to recognize mana: " + tag);
    }
}

bool M3_SpellAction::TryRead(const std::string& word, int& value) {
    return Take(Root::SheetCellAccessor(word).Int(), value);
}
bool M3_SpellAction::TryRead(const std::string& word, float& value) {
    return Take(engine::text::ToFloat(word), value);
}

std::string M3_SpellAction::WordAt(const Words& words, std::size_t place) {
    return place < words.size() ? words[place] : "";
}

std::string M3_SpellAction::WithoutPercent(const std::string& word) {
    return engine::text::Replace(word, "%", "");
}

void M3_SpellAction::SheetError(const std::string& problem) {
    Root::Report::SheetError(M3_MainConfig::Current()->spellsSheetName, problem);
}
void M3_SpellAction::SheetWarning(const std::string& problem) {
    Root::Report::SheetWarning(M3_MainConfig::Current()->spellsSheetName, problem);
}

}  // namespace Match3
