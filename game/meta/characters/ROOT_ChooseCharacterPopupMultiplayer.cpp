/*
 * Turns the choice for one player into one for two at the same machine. Opening switches the
 * controls and the kind of game to multiplayer, and closing without a confirmation switches the
 * kind of game back. The flag isConfirmed links these steps: Open clears it, the confirmation sets
 * it and OnClose reads it. After the confirmation the data of the players goes to the multiplayer
 * manager and the map is loaded.
 */
#include "game/meta/characters/ROOT_ChooseCharacterPopupMultiplayer.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/Tables.h"
#include "game/meta/characters/ROOT_ChooseCharacterController.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

DESCRIBE(ROOT_ChooseCharacterPopupMultiplayer) {}

namespace {

/// Whoever asks for the choice of one player doesn't mean this one.
const ForbidBaseInstanceReplacement chooseCharacterPopupMultiplayer(
    ROOT_ChooseCharacterPopupMultiplayer::ClassType());

}  // namespace

// The save comes before the switch to multiplayer, and the base class opens last, so whatever runs
// during its opening already finds the new mode.
void ROOT_ChooseCharacterPopupMultiplayer::Open() {
    isConfirmed = false;
    Managers::PlayerProfile()->ForcedSave();  // nothing is saved while two play
    Control = ControlType::Multiplayer;
    Managers::Flow()->GameplayType = GameplayType::Multiplayer;
    ROOT_ChooseCharacterPopup::Open();
}

void ROOT_ChooseCharacterPopupMultiplayer::OnClose() {
    if (!isConfirmed) Managers::Flow()->GameplayType = GameplayType::Singleplayer;
}

// Both have to be ready: with one ready and one not, the button stays off. ReloadView calls this
// too, so the state is right from the opening on.
void ROOT_ChooseCharacterPopupMultiplayer::SetNextButtonInteractable() {
    nextButton->SetInteractable(
        std::ranges::all_of(characterControllers, [](const auto& controller) { return controller->IsReady(); }));
}

void ROOT_ChooseCharacterPopupMultiplayer::ShowNextButtonConfirmationPopup() {
    const CharacterDisplayData* const first = characterControllers.front()->CurrentCharacter();
    const CharacterDisplayData* const second = characterControllers.back()->CurrentCharacter();
    ROOT_ConfirmationPopup* popup = nullptr;
    // If one side has no character yet, no question is asked.
    if (!first || !second || !Managers::UIManager()->TryGetUIElement(popup)) return;
    const ROOT_LangManager& texts = *Managers::LangManager();
    // The message joins three parts: the names "Fox" and "Cat" around the text "and" give "Fox and
    // Cat".
    popup->Open({.title = texts["ui_confirm_characters_title"],
                 .message = engine::Format("{0} {1} {2}", first->DisplayName(),
                                           texts["ui_confirmed_characters_multiplayer"], second->DisplayName()),
                 .confirmLabel = texts["ui_play"],
                 .cancelLabel = texts["ui_back"],
                 .confirm = [this] { OnNextButtonConfirmMultiplayer(); },
                 .setLast = false});
}

void ROOT_ChooseCharacterPopupMultiplayer::OnNextButtonConfirmMultiplayer() {
    // Has to be set before Close, or OnClose would put the game back to single player.
    isConfirmed = true;
    Close();
    Managers::PlayerProfile()->PrepareMultiplayerSlot();
    auto& players = Managers::MultiplayerManager()->AllPlayerData;
    // Emptied first, so that nobody from an earlier game remains. ControllerId is the key, so the
    // two halves need different ids.
    players.Clear();
    for (const auto& controller : characterControllers)
        players[controller->ControllerId] = controller->PlayerData();
    if (ROOT_NavbarPopup* pages = nullptr; tables::Hierarchy() && Managers::UIManager()->TryGetUIElement(pages))
        pages->SetPageByLevelName(tables::Hierarchy()->FirstLevelName());
    // GoToMap is static and uses nothing of this popup, which has just been closed.
    Managers::Flow()->Go(GoToMap());
}

// The input transition spans the fade and the call that loads the map, and ends only after both.
Routine ROOT_ChooseCharacterPopupMultiplayer::GoToMap() {
    Managers::InputManager()->StartTransition();
    co_await Managers::UIManager()->FadeOut(0.4F);
    Managers::Flow()->LoadMap();
    Managers::InputManager()->StopTransition();
}

}  // namespace Root
