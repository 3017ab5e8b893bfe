#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

enum class UpgradeNotificationType { HigherAvailable = 0, FirstSeen = 1 };

/// The badges over things of the scene that can be upgraded. Those of one upgrade are shown and hidden together.
class UpgradeNotifications {
public:
    /// Beside the thing and a little above it; none without a template.
    void Add(const std::string& idWithoutStage, UpgradeNotificationType type, Object& item,
             const Template<Object>& badge);
    /// "New!", for something that was bought.
    void AddDefault(Object& item);
    bool Has(const std::string& idWithoutStage, UpgradeNotificationType type) const;
    void Toggle(const std::string& idWithoutStage, UpgradeNotificationType type, bool show);
    std::vector<std::string> Ids(UpgradeNotificationType type) const;
    void Clear();

private:
    struct Badge {
        std::string id;
        UpgradeNotificationType type;
        Ref<Object> object;
    };
    std::vector<Badge> badges;
};

}  // namespace Root
