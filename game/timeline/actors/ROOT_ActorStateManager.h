#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {

/// What actors of a certain name wear when they next come in: it is remembered for the whole run.
class ROOT_ActorStateManager : public engine::Referable {
public:
    void Init() { actorsAttachments.Clear(); }
    void AddActorsAttachment(const std::string& actorName, const std::string& attachment) {
        actorsAttachments[actorName] = attachment;
    }
    void RemoveActorsAttachment(const std::string& actorName);
    bool ActorContainsAnimationAttachment(const std::string& actorName) const {
        return actorsAttachments.Contains(actorName);
    }
    /// Empty for none.
    std::string GetActorsAnimationAttachment(const std::string& actorName) const;

private:
    OrderedMap<std::string, std::string> actorsAttachments;
};

}  // namespace Root
