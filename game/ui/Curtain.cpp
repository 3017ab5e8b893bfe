/*
 * Fades a black image by its alpha. FadeIn may first wait for assets that are still loading,
 * FadeOut begins at once, and both end in FadeTo. Each of them stops a pending wait first, and
 * FadeTo kills the running tween, so an older fade can't undo a newer one.
 */
#include "game/ui/Curtain.h"

#include "engine/data/Asset.h"
#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "game/core/PlayedContent.h"

namespace Root {

DESCRIBE(Curtain) {}

void Curtain::FadeIn(float seconds) {
    waiting.Stop();
    if (seconds <= 0 || !object->IsActive() || engine::Assets::Underway() == 0) return FadeTo(0, seconds);
    Start(FadeInOncePainted(seconds), waiting);
}

Routine Curtain::FadeInOncePainted(float seconds) {
    constexpr double patience = 5;
    // Real time, so that a pause doesn't stretch the wait. After five seconds the curtain opens
    // even if assets are still loading.
    const double end = engine::Time::RealNow() + patience;
    co_await Until([end] { return engine::Assets::Underway() == 0 || engine::Time::RealNow() > end; });
    FadeTo(0, seconds);
}

void Curtain::FadeOut(float seconds) {
    waiting.Stop();
    // An opened curtain has switched itself off, and FadeTo would skip the fade on an inactive
    // object.
    object->SetActive(true);
    FadeTo(1, seconds);
}

void Curtain::FadeTo(float alpha, float seconds) {
    fade.Kill();
    // Only a curtain that opens onto a cutscene lets presses through.
    object->Need<engine::Image>().isHit = alpha > 0 || !PlayedContent::Now().IsPlayingCutscene();
    const auto end = [this, alpha] {
        SetAlpha(alpha);
        if (alpha == 0) object->SetActive(false);
    };
    if (seconds <= 0 || !object->IsActiveSelf()) return end();
    fade = engine::Change(*this, Alpha(), alpha, seconds, [this](float now) { SetAlpha(now); })
               .With(engine::Ease::Linear)
               .Unscaled()  // the next screen comes in a pause, too
               .Then(this, end);
}

float Curtain::Alpha() const {
    return object->Need<engine::Image>().color.a;
}

void Curtain::SetAlpha(float alpha) {
    object->Need<engine::Image>().color = {0, 0, 0, alpha};
}

}  // namespace Root
