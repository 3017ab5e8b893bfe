/*
 * Lets a tester change one side of a running duel by hand. Bind connects the buttons and the text
 * field once the game is ready; a target button then stores the side in _targetCharacter, and the
 * field stores its number in _value. The other buttons read both of these and do nothing until a
 * side has been chosen. The changes go through the character's own methods, so its usual rules and
 * events apply.
 */
#include "game/match3/battle/M3_CharactersDebugPanel.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/ui/TextField.h"
#include "game/core/Managers.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Match3 {

DESCRIBE(M3_CharactersDebugPanel) {
    FIELDS(targetLeftCharacterBtn, targetRightCharacterBtn, damageCharacterBtn, healCharacterBtn, gainManaBtn,
           spendManaBtn, inputValue);
}

Routine M3_CharactersDebugPanel::Bind() {
    // The configuration is read right after this wait, so both the managers and the current config
    // have to exist first. In a level without characters nothing is connected, and clicks have no
    // effect.
    const auto isReady = [] { return Root::Managers::AreThere() && M3_MainConfig::Current(); };
    if (!isReady()) co_await Until(isReady);
    if (!M3_MainConfig::Current()->useCharacters) co_return;

    const auto bind = [this](const Button& button, void (M3_CharactersDebugPanel::*onClick)()) {
        if (button) button->clicked.Connect(this, onClick);
    };
    bind(targetLeftCharacterBtn, &M3_CharactersDebugPanel::OnTargetLeftCharacterBtnClicked);
    bind(targetRightCharacterBtn, &M3_CharactersDebugPanel::OnTargetRightCharacterBtnClicked);
    bind(damageCharacterBtn, &M3_CharactersDebugPanel::OnDamageCharacterBtnClicked);
    bind(healCharacterBtn, &M3_CharactersDebugPanel::OnHealCharacterBtnClicked);
    bind(gainManaBtn, &M3_CharactersDebugPanel::OnGainManaBtnClicked);
    bind(spendManaBtn, &M3_CharactersDebugPanel::OnSpendManaBtnClicked);
    if (inputValue) inputValue->ended.Connect(this, &M3_CharactersDebugPanel::OnValueChanged);
}

void M3_CharactersDebugPanel::OnValueChanged(const std::string& input) {
    // Text that is no number counts as 0. Until something is typed, the initial 10 stays in force.
    _value = engine::text::ToFloat(input).value_or(0);
}

// The side

void M3_CharactersDebugPanel::OnTargetLeftCharacterBtnClicked() {
    if (const Ref<M3_CharactersManager> duel = M3_Managers::CharactersManager())
        Target(duel->LeftCharacter(), targetLeftCharacterBtn, targetRightCharacterBtn);
}

void M3_CharactersDebugPanel::OnTargetRightCharacterBtnClicked() {
    if (const Ref<M3_CharactersManager> duel = M3_Managers::CharactersManager())
        Target(duel->RightCharacter(), targetRightCharacterBtn, targetLeftCharacterBtn);
}

// Keeps the side for later clicks and swaps the two skins, so that just one button looks chosen.
void M3_CharactersDebugPanel::Target(M3_Character* character, const Button& chosen, const Button& other) {
    _targetCharacter = character;
    if (chosen) chosen->SetSkin(Root::ButtonSkinType::confirmation);
    if (other) other->SetSkin(Root::ButtonSkinType::cancel);
}

// What happens to it

void M3_CharactersDebugPanel::OnDamageCharacterBtnClicked() {
    constexpr float damageDelay = 0.5F;
    // The hit names no source, so nothing that looks at source tags finds one here.
    if (_targetCharacter) _targetCharacter->TakeDamage(_value, {}, true, damageDelay);
}

void M3_CharactersDebugPanel::OnHealCharacterBtnClicked() {
    if (_targetCharacter) _targetCharacter->Heal(_value);
}

void M3_CharactersDebugPanel::OnGainManaBtnClicked() {
    if (!_targetCharacter) return;
    for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
        _targetCharacter->IncreaseManaValue(mana, _value, false);
}

void M3_CharactersDebugPanel::OnSpendManaBtnClicked() {
    if (!_targetCharacter) return;
    constexpr float most = 1'000'000;  // a number that every kind of mana can hold
    // Converting a negative or too large float to an unsigned integer is undefined, so the clamp
    // has to come before the cast. Thus -5 becomes 0, 2.7 becomes 2 and 5,000,000 becomes
    // 1,000,000.
    const auto amount = static_cast<std::uint32_t>(std::clamp(_value, 0.0F, most));
    for (const Ref<ManaConfig>& mana : M3_Managers::SpellsManager()->ManasConfigs())
        _targetCharacter->DecreaseManaValue(mana, amount);
}

}  // namespace Match3
