/*
 * Turns moments of the game into a plain callback. Each Listen connects the caller's function to
 * signals of the event manager in the listener's name, and whatever a signal carries is dropped on
 * the way. Triggers for one certain menu, popup or minigame go through ForName, which compares
 * object names when the event comes, not when the listener is connected.
 */
#include "game/tutorial/packages/TutorialTriggerEventSO.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"

namespace TutorialSystemPrototype {

using Call = std::function<void()>;
using engine::Referable;

DESCRIBE(TutorialTriggerEventSO) {}
DESCRIBE(CollectiblesLoadedSO) {}
DESCRIBE(GameplayStartedSO) {}
DESCRIBE(MapLoadedSO) {}
DESCRIBE(PreIntroLoadedSO) {}
DESCRIBE(MenuShownSO) {
    FIELDS(menuShown);
}
DESCRIBE(PopupShownSO) {
    FIELDS(popupName);
}
DESCRIBE(MinigameStartedSO) {
    FIELDS(anyMinigame, minigameGameObjectNames);
}

namespace {

Root::ROOT_EventManager& Events() {
    return *Root::Managers::EventManager();
}

/// For events about something on an object of that name.
auto ForName(const std::string& name, const Call& call) {
    // Name and call are copied, as the closure outlives the references it was made from. An event
    // without an object is passed over.
    return [name, call](const auto& shown) {
        if (shown.object && shown.object->Name() == name) call();
    };
}

}  // namespace

void CollectiblesLoadedSO::Listen(Referable& listener, const Call& call) {
    Events().CollectiblesLoaded.Connect(&listener, call);
}

void GameplayStartedSO::Listen(Referable& listener, const Call& call) {
    Events().GameplayStarted.Connect(&listener, [call](const std::string&) { call(); });
}

void MapLoadedSO::Listen(Referable& listener, const Call& call) {
    Events().MapLoaded.Connect(&listener, call);
}

void PreIntroLoadedSO::Listen(Referable& listener, const Call& call) {
    Events().PreIntroLoaded.Connect(&listener, call);
}

void MenuShownSO::Listen(Referable& listener, const Call& call) {
    // The name may belong to a menu, a view or a sub-view, so all three signals are heard.
    Events().MenuShown.Connect(&listener, ForName(menuShown, call));
    Events().ViewShown.Connect(&listener, ForName(menuShown, call));
    Events().SubViewShown.Connect(&listener, ForName(menuShown, call));
}

void PopupShownSO::Listen(Referable& listener, const Call& call) {
    Events().PopupShow.Connect(&listener, ForName(popupName, call));
}

void MinigameStartedSO::Listen(Referable& listener, const Call& call) {
    // The comma with void() drops what Connect gives back, so that a void function can return it.
    if (anyMinigame) return Events().MinigameStarted.Connect(&listener, [call](const auto&) { call(); }), void();
    // One connection for each name. With anyMinigame off and no names, nothing is connected and
    // the call never comes.
    for (const std::string& name : minigameGameObjectNames)
        Events().MinigameStarted.Connect(&listener, ForName(name, call));
}

}  // namespace TutorialSystemPrototype
