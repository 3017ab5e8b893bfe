/*
 * Asks for the name of a new or present player and stores it. Each change of the field goes
 * through OnValueChanged, which strips forbidden characters and lets FindFault decide whether the
 * accept button is on; Accept does nothing while it is off. The name is written to the profile
 * first, then the caller's action runs, then the popup closes. The view type decides which names
 * count as taken, what is stored and where the way back leads.
 */
#include "game/meta/players/ROOT_NewProfilePopup.h"

#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"
#include "game/meta/players/ROOT_ChangeProfilePopup.h"
#include "game/meta/title/ROOT_MainMenu.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {
namespace {

constexpr std::string_view forbiddenChars = "[]()<>{}/\\!@#$%^&*+=?.,;:~_";

// Counts code points rather than bytes, without ordinary and wide spaces. "Zoë B" gives 4, and a
// name of spaces alone gives 0.
int LetterCount(const std::string& name) {
    const auto isLetter = [](char32_t letter) { return letter != U' ' && letter != U'\u3000'; };
    return static_cast<int>(std::ranges::count_if(engine::text::Decode(name), isLetter));
}

std::string TextOf(const char* id) {
    return Managers::LangManager()->Item(id);
}

}  // namespace

DESCRIBE(ROOT_NewProfilePopup) {
    NEEDS(nameInput, acceptButton, backButton);
    FIELDS(acceptButtonText, minCharacters);
}

void ROOT_NewProfilePopup::Started() {
    ROOT_Popup::Started();
    nameInput->changed.Connect(this, [this](const std::string&) { OnValueChanged(); });
    nameInput->ended.Connect(this, [this](const std::string&) {
        if (!IsWaiting()) return;
        const bool isDone = engine::Input::Of(engine::Key::Return).wentDown;
        const bool isLeft = engine::Input::Of(engine::Key::Escape).wentDown;
        // Return accepts a good name, and Escape goes back if there is a way back. If editing ends
        // otherwise, the field takes the focus again only while the name has a fault.
        if (isDone && acceptButton->IsInteractable())
            Accept();
        else if (isLeft && backButton->object->IsActive())
            backButton->Click();
        else if (isLeft || !acceptButton->IsInteractable())
            nameInput->Focus();  // a name is missing still
    });
    acceptButton->clicked.Connect(this, &ROOT_NewProfilePopup::Accept);
    backButton->clicked.Connect(this, &ROOT_NewProfilePopup::GoBack);
}

void ROOT_NewProfilePopup::Open(NewProfilePopupViewType type, std::function<void()> onAccept,
                                std::function<void()> onBack) {
    using enum NewProfilePopupViewType;
    // Set before anything else, because FindFault, and with it the default name, depends on it.
    viewType = type;
    acceptAction = std::move(onAccept);
    backAction = std::move(onBack);
    startSlot = acceptButton->object->Get<SelectableObject>();
    Open();
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // The first player can go back only if somebody with a name exists.
    backButton->object->SetActive(type != CreateFirst || profile.HasNamedPlayers());
    acceptButtonText->Set(TextOf(type == CreateFirst || type == Create ? "ui_create_profile" : "ui_ok"));
    type == Edit ? nameInput->SetQuietly(profile.CurrentName()) : nameInput->Offer(GetDefaultProfileName());
    // The button and the message have to fit the name just put in, whether or not the field
    // reports that change.
    OnValueChanged();
    nameInput->Focus();
}

/// It can be accepted as it stands, also by the next player: who plays with a gamepad can't write.
std::string ROOT_NewProfilePopup::GetDefaultProfileName() const {
    const std::string usual = TextOf("ui_default_profile_name");
    const std::string others = TextOf("ui_names_to_offer");
    // If the usual name is taken and the others are "Max Ida", Max is tried first, and Ida if Max
    // is taken too. When none fits, the usual one is returned in spite of its fault.
    if (!FindFault(usual).empty())
        for (const std::string_view name : engine::text::Split(others, ' '))
            if (FindFault(std::string(name)).empty()) return std::string(name);
    return usual;
}

void ROOT_NewProfilePopup::OnValueChanged() {
    std::string written = nameInput->Get();
    // Looks at single bytes. That doesn't harm other scripts, since the forbidden characters are
    // all ASCII and no byte of a longer UTF-8 letter is.
    const auto isForbidden = [](char letter) { return forbiddenChars.find(letter) != std::string_view::npos; };
    // "A<b>" is set again as "Ab". The second pass finds nothing to erase, so it ends there and
    // judges the name.
    if (std::erase_if(written, isForbidden) > 0) return nameInput->Set(written);  // which looks at it again
    const std::string fault = FindFault(written);
    acceptButton->SetInteractable(fault.empty());
    SetSystemMessage(fault.empty() ? "" : TextOf(fault.c_str()));
}

// Gives the id of the text that explains the fault, or an empty string for a good name.
std::string ROOT_NewProfilePopup::FindFault(const std::string& name) const {
    if (LetterCount(name) < minCharacters) return "player_name_too_short";
    std::vector<std::string> taken = Managers::PlayerProfile()->SlotsNames();
    const bool isForPresentOne = viewType == NewProfilePopupViewType::Edit || IsForUnnamedPlayer();
    // A player's own name doesn't count as taken, so keeping it is allowed.
    if (isForPresentOne) std::erase(taken, Managers::PlayerProfile()->CurrentName());
    return std::ranges::find(taken, name) == taken.end() ? "" : "player_name_already_taken";
}

/// The first player has a place before a name.
bool ROOT_NewProfilePopup::IsForUnnamedPlayer() const {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    return profile.ProfilesCount() > 0 && !profile.IsCurrentNamed();
}

void ROOT_NewProfilePopup::Accept() {
    if (!IsOpen || !acceptButton->IsInteractable()) return;
    // Turned off first, so that a second press during the steps below is refused by the test
    // above.
    acceptButton->SetInteractable(false);
    OnAcceptTouchEnd();
    if (acceptAction) acceptAction();  // may store something for the new player
    // Only after OnAcceptTouchEnd, which still has to see the first launch to choose its event.
    if (Managers::PlayerProfile()->FirstLaunch()) Managers::PlayerProfile()->FirstLaunchFinished();
    Close();
}

void ROOT_NewProfilePopup::OnAcceptTouchEnd() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    ROOT_EventManager& events = *Managers::EventManager();
    const std::string name = nameInput->Get();
    // Tested before the view type: a player who has a slot but no name is named in place, and no
    // second slot is filled.
    if (IsForUnnamedPlayer()) {
        profile.SetCurrentName(name);
        profile.UnlockFirstLevel();
        profile.FirstLaunch() ? events.OnPlayerProfileSelected(name) : events.OnPlayerProfileChanged();
    } else if (viewType == NewProfilePopupViewType::Edit) {
        // A new name for the same player raises no event here; saving and the menu's update below
        // are enough.
        profile.SetCurrentName(name);
    } else if (viewType != NewProfilePopupViewType::None) {
        profile.CreateProfileOnEmptySlot(name);
        // Selected before the unlocking, since UnlockFirstLevel isn't told which profile is meant.
        profile.SelectProfile(name);
        profile.UnlockFirstLevel();
        events.OnPlayerProfileChanged();
    }
    profile.ForcedSave();
    if (ROOT_MainMenu* menu = nullptr; Managers::UIManager()->TryGetUIElement(menu)) menu->UpdateProfile();
}

void ROOT_NewProfilePopup::GoBack() {
    using enum NewProfilePopupViewType;
    // Read before the action below, which may open this popup again with another type.
    const bool wasForNewPlayer = viewType == Create || viewType == CreateFirst;
    Close();
    // Emptied before it runs, so it can't run twice, and an action that opens the popup again can
    // leave a new one here.
    if (const auto action = std::exchange(backAction, {})) action();
    // Only the way back from creating a player leads to another popup; after an edit this one just
    // closes.
    if (tables::Config()->firstGameLaunchAction == FirstGameLaunchActionEnum::ChooseCharacter && wasForNewPlayer)
        Managers::UIManager()->OpenPopup<ROOT_ChooseCharacterPopup>();
    else if (wasForNewPlayer)
        Managers::UIManager()->OpenPopup<ROOT_ChangeProfilePopup>();
}

bool ROOT_NewProfilePopup::TryHandlingEscape() {
    if (!backButton->object->IsActive()) return true;  // a first player needs a name
    backButton->Click();
    return true;
}

void ROOT_NewProfilePopup::OnPopupClosed() {
    ROOT_Popup::OnPopupClosed();
    // The written name isn't kept for the next opening, and clearing it quietly avoids a complaint
    // about an empty name.
    nameInput->SetQuietly("");
}

void ROOT_NewProfilePopup::Close() {
    ROOT_Popup::Close();
    Managers::UIManager()->ResetPopupDim();
}

}  // namespace Root
