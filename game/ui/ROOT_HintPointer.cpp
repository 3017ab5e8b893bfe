/*
 * Puts the pointer a quarter of a unit above its target and shows it, or hides it when there is
 * nothing to point at. The position is read once per call, so a target that moves needs another
 * ShowHint.
 */
#include "game/ui/ROOT_HintPointer.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/PlayedContent.h"

namespace Root {

DESCRIBE(ROOT_HintPointer) {}

void ROOT_HintPointer::ShowHint(Object* hinted) {
    if (!hinted || !hinted->IsActive() || IsPlayingByItself()) return Hide();
    constexpr float height = 0.25F;
    target = hinted;
    object->transform.SetWorldPosition(hinted->transform.WorldPosition() + Vector3(0, height, 0));
    object->transform.SetRotation(0);
    object->SetActive(true);
}

void ROOT_HintPointer::Hide() {
    object->SetActive(false);
    target = nullptr;
}

bool ROOT_HintPointer::IsActive() const {
    return object->IsActiveSelf();
}

}  // namespace Root
