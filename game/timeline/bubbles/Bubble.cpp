#include "game/timeline/bubbles/Bubble.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(Bubble) {}

void Bubble::Hide() {
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
    object->SetActive(false);
}

void Bubble::Destroyed() {
    if (const auto callback = std::exchange(BubbleHiddenCallback, {})) callback();
}

}  // namespace Root
