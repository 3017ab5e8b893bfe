/*
 * One table for the whole program, made on first use, holds a single attachment for each actor
 * name; noting a second one replaces the first.
 */
#include "game/timeline/actors/ROOT_ActorStateManager.h"

#include "game/core/Managers.h"
#include "game/core/Report.h"

namespace Root {

Ref<ROOT_ActorStateManager> Managers::ActorStateManager() {
    static ROOT_ActorStateManager manager;
    return manager;
}

void ROOT_ActorStateManager::RemoveActorsAttachment(const std::string& actorName) {
    if (actorsAttachments.Remove(actorName)) return;
    Report::InspectorError("Actor - " + actorName + " is not assigned to actorsAttachments");
}

// An empty answer can also be an attachment noted as empty; ActorContainsAnimationAttachment tells
// the two apart.
std::string ROOT_ActorStateManager::GetActorsAnimationAttachment(const std::string& actorName) const {
    const std::string* const attachment = actorsAttachments.Find(actorName);
    return attachment ? *attachment : std::string();
}

}  // namespace Root
