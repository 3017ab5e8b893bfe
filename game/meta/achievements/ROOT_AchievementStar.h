#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// A star for one stage of an achievement.
class ROOT_AchievementStar : public Component {
    DESCRIBED(ROOT_AchievementStar, Component)
public:
    bool IsAnimating = false;

    void Created() override;
    void Lock();
    void Unlock(bool instant);
    /// Its clip calls it at its end.
    void OnUnlockAnimationEnd();

private:
    Ref<Animator> animator;
};

}  // namespace Root
