/*
 * Keeps the extras of a HUD for levels with points and time: the diamond of the side goal, the
 * clock's particles and the fading frost. Init hides the diamond, and the event for a finished
 * side goal brings it back on success. Each of these parts may be absent, so its methods check for
 * it first.
 */
#include "game/ui/level/ROOT_ScoreBased_HUD.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/Tables.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_ScoreBased_HUD) {
    FIELDS(diamondRawImage, plusMinusSwitchIcon, freezeImage, clockParticle, boosterButtonPlaceholder);
}

void ROOT_ScoreBased_HUD::Init() {
    ROOT_HUD::Init();
    // Init can be called again for another level; the flag keeps the handler from being connected
    // twice.
    if (!std::exchange(isSubscribed, true))
        Managers::EventManager()->SideObjectiveComplete.Connect(this,
                                                                &ROOT_ScoreBased_HUD::OnSideObjectiveComplete);
    if (diamondRawImage) diamondRawImage->object->SetActive(false);
    if (plusMinusSwitchIcon) plusMinusSwitchIcon->SetActive(false);
}

void ROOT_ScoreBased_HUD::Enabled() {
    if (MechanicsConnector::IsMechanicConnected()) PrepareHUDOnEnable();
    if (tables::StoryLevels()) ROOT_HUD::Enabled();
}

void ROOT_ScoreBased_HUD::OnSideObjectiveComplete(Subject<ROOT_Objective>, bool success) {
    if (!diamondRawImage) return;
    diamondRawImage->sprite =
        Managers::UIManager()->GetDifficultyDiamondSprite(Managers::PlayerProfile()->CurrentDifficulty(), true);
    // On failure the sprite is changed as well, but the image stays hidden.
    diamondRawImage->object->SetActive(success);
}

void ROOT_ScoreBased_HUD::AnimateClockParticle() const {
    if (!clockParticle) return;
    clockParticle->object->SetActive(true);
    clockParticle->Play();
}

void ROOT_ScoreBased_HUD::ChangeFreezeImageAlpha(float targetAlpha) {
    if (!freezeImage) return;
    // Two fades at once would both write the alpha. The new one sets out from wherever the old one
    // stopped.
    fading.Stop();
    Start(FadeFreezeImage(targetAlpha), fading);
}

Routine ROOT_ScoreBased_HUD::FadeFreezeImage(float targetAlpha) {
    constexpr float duration = 0.5F;
    const float from = freezeImage->color.a;
    for (float seconds = 0; seconds < duration; seconds += engine::Time::UnscaledDelta()) {
        // From 0 to 1, a quarter of a second gives 0.25 / 0.5, so alpha 0.5. Unscaled time keeps
        // the fade going while game time is slowed or halted.
        freezeImage->color.a = from + (targetAlpha - from) * seconds / duration;
        co_await NextFrame();
    }
    // The last step in the loop falls short of the target, so it is set exactly here.
    freezeImage->color.a = targetAlpha;
}

}  // namespace Root
