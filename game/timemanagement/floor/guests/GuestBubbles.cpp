/*
 * Finds the canvas and the pictures for guests' bubbles through the UI manager and its skins. Each
 * step on the way may be missing, and then callers get null, or an empty list for the dots,
 * instead of a failure.
 */
#include "game/timemanagement/floor/guests/GuestBubbles.h"

#include "engine/draw/Sprite.h"
#include "game/core/Managers.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"
#include "game/timeline/bubbles/ROOT_BubbleShowData.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/ROOT_SkinableManager.h"

namespace TimeManagement {
namespace {

const Root::ROOT_SkinableManager* Skins() {
    const Root::ROOT_UIManager* const screens = Root::Managers::UIManager();
    return screens ? screens->SkinableManager() : nullptr;
}

// Null when there are no skins, so both users below test the pointer before they look at the
// frames.
const Root::ROOT_SkinableManager::Frames* Frames(Root::AnimationSkinType type) {
    return Skins() ? Skins()->GetAnimationFrames(type) : nullptr;
}

}  // namespace

Root::Bubble* GuestBubbles::Show(const Root::ROOT_BubbleShowData& shown) {
    const Root::ROOT_UIManager* const screens = Root::Managers::UIManager();
    return screens && screens->BubbleCanvas() ? screens->BubbleCanvas()->ShowBubble(shown) : nullptr;
}

std::vector<Ref<Sprite>> GuestBubbles::Dots() {
    const auto* const dots = Frames(Root::AnimationSkinType::dot);
    return dots ? *dots : std::vector<Ref<Sprite>>();
}

Sprite* GuestBubbles::ExclamationMark() {
    return Skins() ? Skins()->GetImage(Root::ImageSkinType::IconExclamationMark) : nullptr;
}

// Hearts count from one and frames from zero: three hearts show frame 2. Zero, a negative number
// or more hearts than there are frames gives null, not the nearest frame.
Sprite* GuestBubbles::Payment(int hearts) {
    const auto* const payments = Frames(Root::AnimationSkinType::cash);
    const bool isThere = payments && hearts > 0 && hearts <= static_cast<int>(payments->size());
    return isThere ? (*payments)[static_cast<std::size_t>(hearts - 1)].Get() : nullptr;
}

}  // namespace TimeManagement
