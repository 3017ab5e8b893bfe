/*
 * Takes a screen off the state stack, with a fade or at once, and loads the map if nothing is left
 * below.
 */
#include "game/ui/MapReturn.h"

#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {
namespace {

void LoadMapIfNothingIsLeft() {
    GameFlow& manager = *Managers::Flow();
    if (manager.StateManager->Peek()) return;
    manager.LoadMap();
    Managers::InputManager()->ActivatePlayer(0, false);  // whose menu stays the same
}

}  // namespace

void MapReturn::CloseOnEscape(StateManager& states, const std::function<void()>& inTheDark) {
    // The check for the map is handed over, not made here, where the closing screen would still
    // count.
    if (states.TransitionInformation.Has("escapeClicked"))
        Managers::Flow()->PopWithFadeOut(CONSTANTS::FADE_DURATION, inTheDark, LoadMapIfNothingIsLeft);
}

void MapReturn::GiveUp(StateManager& states, const std::string& reason) {
    Report::InspectorError(reason);
    Managers::InputManager()->StopTransition();
    // Before the check, which would otherwise find the failed screen itself.
    states.Pop();
    LoadMapIfNothingIsLeft();
}

}  // namespace Root
