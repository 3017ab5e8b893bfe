#include "game/debug/AnimationViewer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(AnimationViewer) {}

void AnimationViewer::Show() {
    object->SetActive(true);
}

void AnimationViewer::Hide() {
    object->SetActive(false);
}

}  // namespace Root
