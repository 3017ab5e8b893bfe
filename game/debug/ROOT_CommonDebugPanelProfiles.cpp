// ROOT_CommonDebugPanel: debug profiles. Each is a set of saves of its own, so that whoever tries something out in
// one finds all others as they were.
#include <algorithm>

#include "engine/storage/Preferences.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugManager.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

using engine::Preferences;

namespace {

// The dropdown index of the profile last loaded is kept here, not its name. Saving adds new names
// at the end, so a stored index still points at the same profile afterwards.
constexpr const char* chosenKey = "CurrentDebugSlot";

// Places count from 0 without a gap: the third profile has the prefix followed by "2".
std::string KeyOf(std::size_t place) {
    return ROOT_PlayerProfile::SAVED_DEBUG_PROFILE_PREFIX + std::to_string(place);
}

// Descriptions hang on the name, not on the place, so two profiles of the same name would share
// one.
std::string DescriptionKeyOf(const std::string& name) {
    return name + ROOT_PlayerProfile::DEBUG_PROFILE_DESCRIPTION_POSTFIX;
}

/// Saves are named after it, and told apart by what stands before the first underscore. The players' own begin with
/// PlayerProfile.
bool CanBeFileName(const std::string& name) {
    // The letter is taken as unsigned char because std::isalnum is undefined for negative values,
    // which a plain char can hold. An empty name passes here, so the caller has to refuse it
    // first.
    return name != "PlayerProfile" && std::ranges::all_of(name, [](unsigned char letter) {
               return std::isalnum(letter) || letter == ' ' || letter == '-';
           });
}

// Describes the selected slot as it is at the moment of saving; it is stored as text and does not
// follow later play. A hero without a sheet or a display name just loses its line.
std::string DescriptionOf(const std::string& additionalInfo) {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const ROOT_Slot& slot = profile.SelectedSlot();
    std::string text = "PLAYER: " + slot.playerName + "\n";
    const CharactersSheetData* const hero = profile.GetCharacterSheetData(slot.characterId);
    if (hero && !hero->displayName.empty())
        text += "HERO: " + Managers::LangManager()->Item(hero->displayName) + "\n";
    text += "LAST PLAYED LEVEL: " + slot.lastPlayedLevel.value_or("NONE") + "\n";
    return additionalInfo.empty() ? text : text + "ADDITIONAL INFO:\n" + additionalInfo;
}

}  // namespace

// Builds the list of names anew from the preferences, which are the source for both the dropdown
// and the check for duplicates.
void ROOT_CommonDebugPanel::SetSavesDropdown() {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    if (!profile || !profileSavesDropdown) return;
    profile->DebugProfileNames.clear();
    // The first missing key ends the list, so a gap in the places would hide whatever comes after
    // it.
    for (std::size_t i = 0; Preferences::Has(KeyOf(i)); ++i)
        profile->DebugProfileNames.push_back(Preferences::GetText(KeyOf(i)));
    profileSavesDropdown->SetOptions(profile->DebugProfileNames);
    profileSavesDropdown->SetQuietly(Preferences::GetInt(chosenKey));
}

void ROOT_CommonDebugPanel::OnSaveProfileButtonClick() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const std::string name = profileNameInputField ? profileNameInputField->Get() : "";
    if (name.empty()) return ShowOutputText("Profile name input field is empty!", 1.5F);
    if (!CanBeFileName(name))
        return ShowOutputText("A profile's name has only letters, digits, blanks and dashes", 3);
    // A second profile of that name would write over the first one's description and share its
    // saves.
    if (std::ranges::find(profile.DebugProfileNames, name) != profile.DebugProfileNames.end())
        return ShowOutputText("Profile with name ' " + name + " ' already exists", 1);

    profile.ForcedSave();  // what was played until now belongs to the profile that is left
    // The size of the list is the next free place: with places 0 to 2 taken, the new name goes to
    // 3. This holds only while the list matches the preferences.
    Preferences::SetText(KeyOf(profile.DebugProfileNames.size()), name);
    Preferences::SetText(DescriptionKeyOf(name),
                         DescriptionOf(profileDescriptionInputField ? profileDescriptionInputField->Get() : ""));
    // The prefix changes after the forced save and before the next one. The old profile thus keeps
    // its progress, and the new one begins as a copy of it.
    profile.ChangePlayerPrefsSavePrefix(name);
    profile.Save(false, true);
    Managers::DebugManager()->Log("Profile ' " + name + " ' saved succesfully");
    // Brings the list back in step, as the next save takes its place from the list's size.
    SetSavesDropdown();
}

void ROOT_CommonDebugPanel::OnLoadProfileButtonClick() {
    const std::string name = profileSavesDropdown ? profileSavesDropdown->Chosen() : "";
    if (name.empty()) return ShowOutputText("Profile name input field is empty!", 3);
    // SetSavesDropdown reads this index to show the same choice again.
    Preferences::SetInt(chosenKey, profileSavesDropdown->Index());
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.SwitchSaves(name);
    Managers::DebugManager()->ReloadMap();
    // The type of the pointer tells which element is sought. Without such a popup the page is
    // simply not set.
    if (ROOT_NavbarPopup* levels = nullptr; Managers::UIManager()->TryGetUIElement(levels))
        levels->SetPageByLevelName(profile.LastUnlockedLevel());
    ClearSaveInpuFields();
    TellOfChosenProfile();
}

void ROOT_CommonDebugPanel::OnLoadMainProfileButtonClick() {
    Managers::PlayerProfile()->SwitchSaves("");
}

// Needs the dropdown. Loading gets here only with a chosen name, which it can't have without one.
void ROOT_CommonDebugPanel::TellOfChosenProfile() {
    ShowOutputText(Preferences::GetText(DescriptionKeyOf(profileSavesDropdown->Chosen())), 3);
}

void ROOT_CommonDebugPanel::ClearSaveInpuFields() {
    if (profileNameInputField) profileNameInputField->Set("");
    if (profileDescriptionInputField) profileDescriptionInputField->Set("");
}

}  // namespace Root
