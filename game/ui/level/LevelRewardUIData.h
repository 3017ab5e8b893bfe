#pragma once

#include <optional>
#include <string>

#include "game/Forward.h"
#include "game/core/ComponentPool.h"
#include "game/ui/level/RewardPlaceHolder.h"

namespace Root {

/// What becomes of a reward when the summary has shown it.
struct RewardAction {
    RECORD(RewardAction)
    enum class ActionType { None = 0, FlyToResources = 1 };

    ActionType _actionType = ActionType::None;
    std::string _parameter;  ///< the resource to whose counter it flies
};

/// How one kind of reward looks in the briefing and in the summary.
class LevelRewardUIData : public engine::DataAsset {
    DESCRIBED(LevelRewardUIData, engine::DataAsset)
public:
    std::string id;  ///< that of the rewards which it shows
    Template<RewardPlaceHolder> rewardPrefab;
    std::optional<RewardAction> rewardAction;
};

/// The placeholders of one kind of reward. One that comes back forgets what it has shown.
class ROOT_RewardPlaceholderPool : public ComponentPool<RewardPlaceHolder> {
public:
    ROOT_RewardPlaceholderPool(Template<RewardPlaceHolder> placeholder, int sizeLimit, int initialSize,
                               Object* container)
        : ComponentPool(placeholder, sizeLimit, initialSize, container,
                        [](RewardPlaceHolder& returned) { returned.ResetRewardPlaceholder(); }) {}
};

}  // namespace Root
