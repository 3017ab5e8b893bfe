/*
 * Adds to a row of the profile list the translated name of the character chosen in that profile.
 * The framework's popup fills the row first; if the profile has no slot, or its character no sheet
 * data, nothing is added to what the framework wrote.
 */
#include "game/match3/battle/rpg/RPG_ChangeProfilePopup.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace RPG {

using Root::Managers;

DESCRIBE(RPG_ChangeProfilePopup) {}

void RPG_ChangeProfilePopup::DisplayProfile(const Object& row, const std::string& name) const {
    ROOT_ChangeProfilePopup::DisplayProfile(row, name);
    const Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    std::pair<int, Root::ROOT_PlayerProfile::Slot> place;
    if (!profile.TryGetProfileSlotByName(name, place)) return;
    const Root::CharactersSheetData* const character = profile.GetCharacterSheetData(place.second->characterId);
    if (character) Write(row, "Character", Managers::LangManager()->Item(character->displayName));
}

}  // namespace RPG
