/*
 * Opens a smaller map from the hub and remembers which one it was. The name is static, so it
 * outlives the hub's own object, and Enabled uses it to open the same map when the hub is back.
 * Opening passes the scene's name on through the transition information, fades out, closes the
 * popups and only then loads the additional scene. SetLastSubMap with an empty name keeps the
 * player in the hub.
 */
#include "game/meta/map/ROOT_HubMapController.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/core/GameFlow.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/map/SubMapState.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

DESCRIBE(ROOT_HubMapController) {}

void ROOT_HubMapController::Created() {
    ROOT_MapController::Created();
    // Where another player was is no place to begin.
    Managers::EventManager()->PlayerProfileSelected.Connect(this, [](const std::string&) { SetLastSubMap(""); });
}

void ROOT_HubMapController::Enabled() {
    ROOT_MapController::Enabled();
    if (!lastSubMap.empty()) OpenSubMap(lastSubMap);
}

void ROOT_HubMapController::OpenSubMap(const std::string& sceneName) {
    Managers::InputManager()->StartTransition();  // the sub-map ends it
    lastSubMap = sceneName;
    // This has to be there before Open loads the state, and it can be read a single time.
    Managers::Flow()->StateManager->TransitionInformation.AddSingleTimeReadStringInformation("submapToLaunch",
                                                                                             sceneName);
    Start(Open());
}

Routine ROOT_HubMapController::Open() {
    // The load waits for the darkness and for the popups to close, so neither is seen to change.
    co_await CloseInTheDark();
    Managers::Flow()->LoadAdditionalScene<SubMapState>(
        {},
        [] {
            if (InputView* const view = Managers::InputManager()->CurrentView()) view->OnViewActivate();
        },
        true);
}

Routine ROOT_HubMapController::CloseInTheDark() {
    co_await Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);
    // The list is kept, and copied into the condition, because closing takes time after this call.
    const std::vector<Ref<ROOT_Popup>> closed = Managers::UIManager()->CloseOpenedPopups({.closeNavbar = true});
    co_await Until([closed] {
        // A popup that no longer exists counts as closed; without that check the wait would read
        // through an empty reference.
        return std::ranges::none_of(closed, [](const Ref<ROOT_Popup>& popup) { return popup && popup->IsOpen; });
    });
}

}  // namespace Root
