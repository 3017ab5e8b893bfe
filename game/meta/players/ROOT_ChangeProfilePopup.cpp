/*
 * Lists the profiles and lets the player switch, create or delete them. A click on a row changes
 * only selectedProfileName and draws the rows again; the switch itself is made, saved and
 * announced by the OK button. Deleting closes the popup for a question and comes back through
 * Open. A deletion of the profile in use is remembered in originalSlotWasDeleted until OK is
 * pressed.
 */
#include "game/meta/players/ROOT_ChangeProfilePopup.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/players/SlotProgress.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(ROOT_ChangeProfilePopup) {
    NEEDS(profileButtons, newProfileButton, deleteProfileButton, okButton);
    FIELDS(deleteSprite);
}

void ROOT_ChangeProfilePopup::Started() {
    ROOT_Popup::Started();
    // The number of a row is also the index into SlotsNames, both here and in DisplayButtons, so
    // the two have to keep the same order.
    for (std::size_t i = 0; i < profileButtons.size(); ++i)
        profileButtons[i]->clicked.Connect(this, [this, i] { OnClickProfile(i); });
    newProfileButton->clicked.Connect(this, &ROOT_ChangeProfilePopup::OnClickNewProfileButton);
    deleteProfileButton->clicked.Connect(this, &ROOT_ChangeProfilePopup::OnClickDeleteProfile);
    okButton->clicked.Connect(this, &ROOT_ChangeProfilePopup::OnClickOkButton);
}

void ROOT_ChangeProfilePopup::Open() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Each opening starts from the current profile; a choice that wasn't confirmed by OK is
    // dropped.
    selectedProfileName = profile.CurrentName();
    newProfileButton->SetInteractable(profile.AreThereAnyAvailableSlots());
    DisplayButtons();
    ROOT_Popup::Open();
}

void ROOT_ChangeProfilePopup::DisplayButtons() {
    const std::vector<std::string> names = Managers::PlayerProfile()->SlotsNames();
    for (std::size_t i = 0; i < profileButtons.size(); ++i) {
        // With three rows and two names, the third row is hidden. Names beyond the last row aren't
        // shown.
        profileButtons[i]->object->SetActive(i < names.size());
        if (i < names.size()) DisplayProfile(*profileButtons[i]->object, names[i]);
    }
}

void ROOT_ChangeProfilePopup::Write(const Object& row, const char* where, const std::string& what) {
    const Object* const place = row.FindBelow(where);
    if (engine::Text* const text = place ? place->Get<engine::Text>() : nullptr) text->Set(what);
}

void ROOT_ChangeProfilePopup::DisplayProfile(const Object& row, const std::string& name) const {
    Write(row, "Label", name);
    if (Object* const mark = row.FindBelow("Checkmark")) mark->SetActive(name == selectedProfileName);
    std::pair<int, ROOT_PlayerProfile::Slot> place;
    // The name and the mark are written by now; without a slot the row keeps its old level and
    // stars.
    if (!Managers::PlayerProfile()->TryGetProfileSlotByName(name, place)) return;
    const SlotProgress progress(*place.second);
    Write(row, "Level", Managers::LangManager()->Item("level") + " " + std::to_string(progress.level));
    Write(row, "Stars", std::to_string(progress.stars));
}

void ROOT_ChangeProfilePopup::OnClickProfile(std::size_t index) {
    // Rows without a name are hidden, so a click brings a valid index; at() would throw for
    // another.
    selectedProfileName = Managers::PlayerProfile()->SlotsNames().at(index);
    DisplayButtons();
}

void ROOT_ChangeProfilePopup::OnClickNewProfileButton() {
    Close();
    if (ROOT_MainMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu))
        menu->OpenProfileCreationPopup(false);
}

void ROOT_ChangeProfilePopup::OnClickDeleteProfile() {
    // The selection outlives the closing, and the question and its confirmation use it. Declining
    // goes through Open, which selects the current profile again.
    Close();
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::AskYesOrNo(
        {.title = texts["ui_delete_profile_header"],
         .message = texts.ReplaceInTranslation("ui_delete_profile_content", "{0}", selectedProfileName),
         .confirm = [this] { OnDeleteProfileConfirm(); },
         .decline = [this] { Open(); },
         .confirmSprite = deleteSprite,
         .confirmSkin = ButtonSkinType::UnavailableLong,  // the red one
         .startsWithCancel = true});
}

void ROOT_ChangeProfilePopup::OnDeleteProfileConfirm() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Asked before the deletion, which may change who is current.
    const bool wasPlaying = profile.CurrentName() == selectedProfileName;
    profile.DeleteProfile(selectedProfileName);
    // Counted before the empty replacement is made, so that the end of this method still knows to
    // ask for a name instead of showing the list.
    const bool isAnybodyLeft = profile.ProfilesCount() > 0;
    if (!isAnybodyLeft) profile.CreateProfileOnEmptySlot();  // whoever plays now has a place, as at the first start
    if (wasPlaying) {
        originalSlotWasDeleted = true;
        // There is a profile to select here, since a replacement was made above if none was left.
        profile.SelectLastProfile();
    }
    ROOT_MainMenu* menu = nullptr;
    // The menu may be missing. The pointer stays null then, and both uses below test it.
    Managers::UIManager()->TryGetUIElement(menu);
    if (menu) menu->UpdateProfile();
    if (isAnybodyLeft)
        Open();
    else if (menu)
        menu->OpenProfileCreationPopup(true);
}

void ROOT_ChangeProfilePopup::OnClickOkButton() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const bool isAnother = selectedProfileName != profile.CurrentName();
    if (isAnother) {
        profile.SelectProfile(selectedProfileName);
        profile.ForcedSave();
        if (ROOT_MainMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateProfile();
    }
    // The names alone don't tell everything. If A was playing and is deleted, B becomes current
    // and is selected when the popup opens again; on OK the names agree, and only the flag leads
    // to the event.
    if (isAnother || std::exchange(originalSlotWasDeleted, false))
        Managers::EventManager()->OnPlayerProfileChanged();
    Close();
}

}  // namespace Root
