/*
 * Runs the choice of a character from its opening to the saved result. Opening rebuilds the
 * carousels of the controllers, and once the opening animation ends they are turned to the class
 * chosen last or to a default one. The controllers hold what is chosen; the popup only asks them
 * for it. The button for going on leads through a check of the names, a question and the popup for
 * a new profile, and the character is stored only when that popup calls back. Virtual methods let
 * a derived popup change the way back, the question and when one may go on.
 */
#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/meta/characters/ROOT_ChooseCharacterController.h"
#include "game/meta/players/ROOT_NewProfilePopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/UIElements.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_ChooseCharacterPopup) {
    // The code below uses these three without testing them for null.
    NEEDS(characterControllers, nextButton, backButton);
    FIELDS(firstCharacterToShow, minPlayerNameCharacters, characterNameText, descriptionText, descriptionScrollRect,
           menuButton, plusMinusSwitchIcon);
}

namespace {

// No code here reads this object. It takes effect by being constructed when the program starts.
const ForbidReplacementFromDerived chooseCharacterPopup(ROOT_ChooseCharacterPopup::ClassType());

}  // namespace

void ROOT_ChooseCharacterPopup::Started() {
    ROOT_Popup::Started();
    nextButton->clicked.Connect(this, &ROOT_ChooseCharacterPopup::OnNextButtonClick);
    backButton->clicked.Connect(this, [this] { OnBackButtonClick(); });
    // Names and descriptions are set as finished strings, so a change of language has to show the
    // choices again.
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { ShowChoices(); });
    if (menuButton)
        menuButton->clicked.Connect(this, [] { Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>(); });
}

// The way back is decided anew at each opening, since it depends on the profile. The routine is
// started last because it works on what ReloadView has just made.
void ROOT_ChooseCharacterPopup::Open() {
    backButton->object->SetActive(HasWayBack());
    SetShown(plusMinusSwitchIcon, false);
    startSlot = nextButton->object->Get<SelectableObject>();
    ROOT_Popup::Open();
    ReloadView();
    Start(GiveEachPlayerTheirHalf());
}

/// A first player has to be somebody.
bool ROOT_ChooseCharacterPopup::HasWayBack() const {
    return Managers::PlayerProfile()->HasNamedPlayers();
}

// Clearing comes first, so that pages from an earlier opening don't stay beside the new ones. The
// button is set after the loop because a derived popup may derive its state from the controllers.
void ROOT_ChooseCharacterPopup::ReloadView() {
    for (const auto& controller : characterControllers) {
        controller->Clear();
        controller->ReloadView();
    }
    SetNextButtonInteractable();
}

/// What there is to select is known in the next frame.
Routine ROOT_ChooseCharacterPopup::GiveEachPlayerTheirHalf() {
    co_await NextFrame();
    // Two passes: the halves are all handed out before a first object is selected in one of them.
    for (const auto& controller : characterControllers) controller->SetSelectableObjectsForController();
    for (const auto& controller : characterControllers) controller->SelectFirstSelectableObject();
}

// The page is turned before the choices are shown, because ShowChoice tells about whoever is in
// the centre at that moment.
void ROOT_ChooseCharacterPopup::OnOpenAnimationFinish() {
    ROOT_Popup::OnOpenAnimationFinish();
    SetFirstCharacter();
    ShowChoices();
}

void ROOT_ChooseCharacterPopup::ShowChoices() const {
    for (const auto& controller : characterControllers) controller->ShowChoice();
}

// A class chosen earlier wins over firstCharacterToShow. At the first opening
// CurrentCharacterClass is empty, so the class from the row of firstCharacterToShow is taken. With
// neither of them the carousel stays where it is.
void ROOT_ChooseCharacterPopup::SetFirstCharacter() {
    const CharactersSheetData* const first = Managers::PlayerProfile()->GetCharacterSheetData(firstCharacterToShow);
    for (const auto& controller : characterControllers) {
        // This is a copy, so the name passed on stays intact even if the controller writes its own
        // field while it turns the page.
        const std::string chosenBefore = controller->CurrentCharacterClass;
        if (!chosenBefore.empty() || first)
            controller->SetPageInstant(!chosenBefore.empty() ? chosenBefore : first->characterClass);
    }
}

// The texts are set even while the popup is closed, but the scrolling routine is started only when
// it is open.
void ROOT_ChooseCharacterPopup::SetCurrentCharacterData(const CharacterDisplayData& character) {
    if (characterNameText) characterNameText->Set(character.DisplayName());
    if (descriptionText) descriptionText->Set(character.Description());
    if (descriptionScrollRect && IsOpen) Start(ScrollUp());
}

/// Once the text has its size.
Routine ROOT_ChooseCharacterPopup::ScrollUp() {
    co_await NextFrame();
    co_await NextFrame();
    // Only the vertical position changes; the horizontal one is kept.
    descriptionScrollRect->SetPosition({descriptionScrollRect->Position().x, 1});
}

// One player may press the button at any time. A name that is too short is caught after the click,
// with a message.
void ROOT_ChooseCharacterPopup::SetNextButtonInteractable() {
    nextButton->SetInteractable(true);
}

// Escape counts as handled even when there is no way back, so it can't take a first player past
// the choice. Otherwise it clicks the button, and whatever is connected to that button runs as for
// a real click.
bool ROOT_ChooseCharacterPopup::TryHandlingEscape() {
    if (backButton->object->IsActive()) backButton->Click();
    return true;
}

// The way on

bool ROOT_ChooseCharacterPopup::CheckPlayerNames() const {
    // One short name is enough to fail. With a minimum of 1 an empty name has length 0 and fails,
    // while a single letter passes. The cast keeps the comparison signed, as the minimum is an
    // int.
    return std::ranges::all_of(characterControllers, [this](const auto& controller) {
        return static_cast<int>(engine::text::Length(controller->PlayerData().PlayerName)) >=
               minPlayerNameCharacters;
    });
}

void ROOT_ChooseCharacterPopup::OnNextButtonClick() {
    // The call is virtual, so a derived popup puts its own question after the same check of names.
    if (CheckPlayerNames()) return ShowNextButtonConfirmationPopup();
    const ROOT_LangManager& texts = *Managers::LangManager();
    ROOT_ConfirmationPopup::Tell(
        {.title = texts["ui_wrong_player_name"], .message = texts["ui_player_names_too_short"], .setLast = false});
}

void ROOT_ChooseCharacterPopup::ShowNextButtonConfirmationPopup() {
    const CharacterDisplayData* const chosen = DefaultCharacterController().CurrentCharacter();
    // Without pages nobody is chosen, and the click does nothing.
    if (!chosen) return;
    ROOT_ConfirmationPopup::AskYesOrNo({.title = chosen->DisplayName(),
                                        .message = (*Managers::LangManager())["ui_choose_character_confirmation"],
                                        .confirm = [this] { OnNextButtonConfirm(); },
                                        .setLast = false});
}

// This popup closes before the next one opens. The chosen character is not stored yet; that waits
// for the callback.
void ROOT_ChooseCharacterPopup::OnNextButtonConfirm() {
    Close();
    if (ROOT_NewProfilePopup* popup = nullptr; Managers::UIManager()->TryGetUIElement(popup))
        popup->Open(NewProfilePopupViewType::Create, [this] { OnChooseCharacterFinish(); });
}

/// There is a player now who can be this character.
void ROOT_ChooseCharacterPopup::OnChooseCharacterFinish() const {
    // The popup has been closed by now, so the controller must keep its PlayerData beyond Close.
    // The id is set before saving, or the save would lack it.
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    profile.SetCurrentCharacterId(DefaultCharacterController().PlayerData().CharacterID);
    profile.ForcedSave();
}

}  // namespace Root
