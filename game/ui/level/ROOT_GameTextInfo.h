#pragma once

#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class Text;

enum class GameplayTextInfoCallback { FlyToPosition = 0, Disappear = 1 };

/// A few words over the play: whose turn it is, a new level, a star.
struct GameplayTextInfoData {
    std::string Text;
    int Size = 75;
    GameplayTextInfoCallback CallbackType = GameplayTextInfoCallback::Disappear;
    std::function<void()> GameplayTextInfoAnimationEndCallback;
    Vector2 PositionToFly;  ///< in the world
};

/// Shows a few words over the play, which then vanish or fly to their place. Nothing waits for it.
class ROOT_GameTextInfo : public ROOT_Popup {
    DESCRIBED(ROOT_GameTextInfo, ROOT_Popup)
public:
    Ref<Object> gameplayTextInfo;
    Ref<Root::Text> gameplayTextInfoText;
    Ref<Animator> gameplayTextAnimator;

    bool Interactive() const override { return false; }
    void Created() override;

    /// In place of what is shown now.
    void ShowGameplayTextInfo(GameplayTextInfoData data);
    /// Called by the animation.
    void OnGameplayTextInfoAnimationEnds();
    void StopGameplayTextInfoCoroutine() { flying.Stop(); }

private:
    Routine Fly();
    void TellEnd() const;

    GameplayTextInfoData present;
    Vector2 startPosition;
    Running flying;
};

}  // namespace Root
