/*
 * Toggles attachments on a spawned actor or states on an object of the scene, both looked up by
 * the same name. Preparation turns down unknown names and anything that would switch off the level
 * being played. Play tries the actor first, then the object, and finishes at once.
 */
#include "game/timeline/events/TimelineEventTOGGLE.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/platform/ROOT_CameraManager.h"
#include "game/scenery/togglables/Togglable.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/Stage.h"
#include "game/timeline/actors/ROOT_Actor.h"

namespace Root {

bool TimelineEventTOGGLE::TryPrepareForPlay() {
    const Stage& stage = *Stage::Now();
    const Ref<Togglable>* const found = stage.TogglableObjects.Find(_objectName);
    _togglable = found ? *found : nullptr;
    if (_togglable && WouldHidePlay()) {
        LogTimelineError("The level is played there, so it can't be switched off", _objectName, Name);
        return false;
    }
    // An actor is considered only if the name isn't among the togglables at all. An entry with an
    // empty reference fails.
    if (_togglable || (!found && stage.SpawnedActors.Contains(_objectName))) return true;
    LogTimelineWarning(found ? "Object is not togglable!" : "Togglable not found!", _objectName, Name);
    return false;
}

/// Whoever is there would stand still, and the level would never end.
bool TimelineEventTOGGLE::WouldHidePlay() const {
    // States are applied in order, so the last one decides: "1", "0" ends off and "0", "1" ends
    // on. No states, or a last one that is no number, count as off.
    const bool staysOn = !_states.empty() && engine::text::ToInteger(_states.back()).value_or(0) != 0;
    return !staysOn && Timeline && Timeline->IsGameplay() && _objectName == PlayedContent::Now().LevelSceneName;
}

void TimelineEventTOGGLE::Play() {
    const Ref<Object>* const spawned = Stage::Now()->SpawnedActors.Find(_objectName);
    ROOT_Actor* const actor = spawned && *spawned ? (*spawned)->Get<ROOT_Actor>() : nullptr;
    if (actor && !_states.empty()) {
        for (const std::string& attachment : _states) actor->ToggleAnimationAttachment(attachment);
        actor->SetAttachments();
    } else if (_togglable) {
        Toggle();
    }
    // A scene may bring a view of its own.
    if (ROOT_CameraManager* const cameras = Managers::CameraManager()) cameras->ApplyNewLocalConfig(false);
    Finish();
}

void TimelineEventTOGGLE::Toggle() {
    // Timeline and stage each list the object once, however often it is toggled.
    const auto remember = [this](std::vector<Ref<Togglable>>& used) {
        if (std::ranges::find(used, _togglable) == used.end()) used.push_back(_togglable);
    };
    if (Timeline) remember(Timeline->UsedTogglables);
    remember(Stage::Now()->UsedTogglables);
    // Without states the object still gets one call, with an empty state.
    if (_states.empty()) _togglable->Toggle("");
    for (const std::string& state : _states) _togglable->Toggle(state);
}

}  // namespace Root
