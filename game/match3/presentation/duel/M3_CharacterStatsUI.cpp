/*
 * Binds a panel to a character and a button to a spell, which can be read back through their
 * getters. On the panel, the turn indicator is what changes visibly; the other updates leave it as
 * it is.
 */
#include "game/match3/presentation/duel/M3_CharacterStatsUI.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/presentation/duel/M3_CharactersUI.h"
#include "game/match3/presentation/duel/M3_SpellButtonUI.h"

namespace Match3 {

DESCRIBE(M3_CharactersUI) {
    FIELDS(characterStats, opponentStats);
}

DESCRIBE(M3_CharacterStatsUI) {
    FIELDS(turnIndicator);
}

void M3_CharacterStatsUI::SetCharacterToRead(M3_Character& character, bool) {
    characterToRead = character;
}
void M3_CharacterStatsUI::RefreshStatsValues() {}
void M3_CharacterStatsUI::UpdateSpellsButtonStatus() {}
void M3_CharacterStatsUI::Clear() {
    // From here until the next character is set, CharacterReading gives null.
    characterToRead = nullptr;
}
void M3_CharacterStatsUI::CreateBuffEffectUI(const std::string&, M3_Spell&, const Timer&) {}
void M3_CharacterStatsUI::CreateBuffEffectUI(const std::string&, const std::string&, const Timer&) {}
void M3_CharacterStatsUI::RemoveBuffEffectUI(const std::string&) {}
void M3_CharacterStatsUI::ToggleTurnIndicator(bool isMyTurn) {
    if (turnIndicator) turnIndicator->SetActive(isMyTurn);
}
void M3_CharacterStatsUI::SetSelectableObject(int) {}
Vector3 M3_CharacterStatsUI::HealthHandlePosition() const {
    // The place of the panel's own object stands for the health handle, so pieces fly to the panel
    // as a whole.
    return object->transform.WorldPosition();
}
bool M3_CharacterStatsUI::TryGetManaHandlePosition(const Ref<ManaConfig>&, Vector3&) const {
    // The position is left untouched, so a caller may use it only after a true result.
    return false;
}

DESCRIBE(M3_SpellButtonUI) {}

void M3_SpellButtonUI::Init(M3_Spell& spellToShow, bool) {
    // Only the spell is kept; the flag for a reversed button has no effect.
    visualizedSpell = spellToShow;
}
void M3_SpellButtonUI::UpdateButtonState() {}
void M3_SpellButtonUI::ToggleButtonActive(bool) {}
void M3_SpellButtonUI::ChangeButtonText(const std::string&) {}
void M3_SpellButtonUI::SetInteractable(bool) {}

}  // namespace Match3
