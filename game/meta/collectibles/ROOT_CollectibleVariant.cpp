/*
 * Moves a look in and out through its animator and reports once when it has arrived. Show stores
 * the callback, and OnAnimationEnd, called by the animation or directly for an instant change,
 * takes it out and runs it.
 */
#include "game/meta/collectibles/ROOT_CollectibleVariant.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "game/scenery/ROOT_RandomObjectPicker.h"

namespace Root {

DESCRIBE(ROOT_CollectibleVariant) {
    FIELDS(collectibleVariantImage, variantPrice, isOriginalVariant);
    CALLS(OnAnimationEnd);
}

void AnimateShown(Object& object, bool on, bool instant) {
    Animator& animator = object.Need<Animator>();
    animator.keepState = true;
    animator.SetFlag("instant", instant);
    // Drops an opposite trigger that may still be waiting, so that a quick show and hide doesn't
    // end with the older one.
    animator.ResetTrigger(on ? "hide" : "show");
    animator.SetTrigger(on ? "show" : "hide");
}

void ROOT_CollectibleVariant::Init(const std::string& collectible) {
    // A look "Red" of "Sofa" becomes "Sofa_Red". Purchases are kept under this id, so renaming the
    // object cuts the look off from them.
    variantId = collectible + "_" + object->Name();
}

ROOT_RandomObjectPicker* ROOT_CollectibleVariant::RandomObjectPicker() const {
    return object->Get<ROOT_RandomObjectPicker>();
}

void ROOT_CollectibleVariant::Show(bool instant, std::function<void()> onEnd) {
    isShown = true;
    AnimateShown(*object, true, instant);
    // An empty callback doesn't replace one still waiting from an earlier Show.
    if (onEnd) onAnimationEnd = std::move(onEnd);
    // Also for one that was still on its way, when the player leaves before it has come
    if (instant) OnAnimationEnd();
}

void ROOT_CollectibleVariant::Hide(bool instant) {
    isShown = false;
    AnimateShown(*object, false, instant);
}

void ROOT_CollectibleVariant::OnAnimationEnd() {
    // The member is emptied before the call, so the callback runs once and may itself start a new
    // Show with another callback.
    if (const auto onEnd = std::exchange(onAnimationEnd, nullptr)) onEnd();
}

}  // namespace Root
