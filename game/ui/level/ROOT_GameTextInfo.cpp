/*
 * Restarts one text object from a known state for each request, and opens the popup around it. The
 * animation's end leads to OnGameplayTextInfoAnimationEnds, which hides the words at once or
 * starts Fly; both ways finish in TellEnd. These later steps read the stored request, so a new one
 * takes the place of the old.
 */
#include "game/ui/level/ROOT_GameTextInfo.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(ROOT_GameTextInfo) {
    FIELDS(gameplayTextInfo, gameplayTextInfoText, gameplayTextAnimator);
    CALLS(OnGameplayTextInfoAnimationEnds);
}

void ROOT_GameTextInfo::Created() {
    ROOT_Popup::Created();
    startPosition = gameplayTextInfo->transform.Position();
    gameplayTextInfo->SetActive(false);
    Managers::EventManager()->LevelGameplayClear.Connect(this, [this] {
        if (IsOpen) Close(true);  // it would stand over the curtain
    });
}

void ROOT_GameTextInfo::ShowGameplayTextInfo(GameplayTextInfoData data) {
    Open();
    present = std::move(data);
    // The new data is stored already, so a flight still waiting would reach TellEnd and call the
    // new callback too early.
    flying.Stop();
    engine::KillTweens(*gameplayTextInfo);  // the words before may be on their way
    gameplayTextInfo->SetActive(true);
    gameplayTextInfo->transform.SetPosition(startPosition);
    gameplayTextInfo->transform.SetScale(1);
    gameplayTextInfoText->Set(present.Text);
    gameplayTextInfoText->size = static_cast<float>(present.Size);
    if (gameplayTextAnimator) gameplayTextAnimator->Play("GameplayTextInfoShow");
    engine::ScaleTo(*gameplayTextInfo, 1.25F, 0.5F).Then(this, [this] {
        engine::ScaleTo(*gameplayTextInfo, 1, 0.25F);
        Close();
    });
}

void ROOT_GameTextInfo::OnGameplayTextInfoAnimationEnds() {
    if (present.CallbackType == GameplayTextInfoCallback::FlyToPosition) return Start(Fly(), flying);
    engine::ScaleTo(*gameplayTextInfo, 0, 0);
    TellEnd();
}

Routine ROOT_GameTextInfo::Fly() {
    engine::MoveTo(*gameplayTextInfo, present.PositionToFly, 0.5F);
    engine::ScaleTo(*gameplayTextInfo, 0, 0.5F);
    // The callback comes 0.3 s into a flight of 0.5 s, before the words arrive.
    co_await Seconds(0.3F);
    TellEnd();
}

void ROOT_GameTextInfo::TellEnd() const {
    // Calls a copy, since a callback that shows new words overwrites present while it runs.
    if (const auto callback = present.GameplayTextInfoAnimationEndCallback) callback();
}

}  // namespace Root
