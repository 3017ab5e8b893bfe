/*
 * Shows a stock count as a frame from the skin's list and, with useImages, also by the one image
 * whose index equals the count. Refresh does both.
 */
#include "game/timemanagement/floor/service/StockerCounter.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/ROOT_SkinableManager.h"

namespace TimeManagement {

DESCRIBE(StockerCounter) {
    FIELDS(counterTexture, useImages, images);
}

void StockerCounter::ShowNumber(int count) const {
    auto* const picture = object->Get<engine::SpriteRenderer>();
    const Root::ROOT_UIManager* const screens = Root::Managers::UIManager();
    const Root::ROOT_SkinableManager* const skins = screens ? screens->SkinableManager() : nullptr;
    const auto* const numbers =
        skins ? skins->GetAnimationFrames(Root::AnimationSkinType::stockerCounterStates) : nullptr;
    // A missing skin or a count beyond the frames leaves the former picture: ten frames cover 0 to
    // 9.
    if (picture && numbers && count >= 0 && std::cmp_less(count, numbers->size()))
        picture->sprite = (*numbers)[static_cast<std::size_t>(count)];
}

void StockerCounter::Refresh(int count) const {
    ShowNumber(count);
    if (!useImages) return;
    // Three images cover 0 to 2; a count of 3 is reported and the images stay as they were.
    if (count < 0 || std::cmp_greater_equal(count, images.size()))
        return Root::Report::Warning("StockerCounter {0} has value {1}, but there are only {2} images.",
                                     object->Name(), count, images.size());
    // An empty entry is allowed and shows nothing for its count.
    for (std::size_t i = 0; i < images.size(); ++i)
        if (images[i]) images[i]->SetActive(std::cmp_equal(i, count));
}

}  // namespace TimeManagement
