/*
 * Remembers where its text was placed and corrects the text from there at each late update, hiding
 * it while a lesson holds the input. The object destroys itself when its show animation reports
 * its end.
 */
#include "game/ui/widgets/ROOT_NewItemText.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/ui/input/InputHold.h"

namespace Root {

DESCRIBE(ROOT_NewItemText) {
    NEEDS(TextComponent);
    FIELDS(maxOffsetX);
    CALLS(OnShowAnimationEnd);
}

void ROOT_NewItemText::SetPosition(const Vector3& position) {
    object->transform.SetWorldPosition(position);
    // Read after the move, so that each correction starts from the intended place and not from one
    // already shifted.
    _originalTextPosition = TextComponent->object->transform.WorldPosition();
}

void ROOT_NewItemText::LateUpdate() {
    Extensions::CorrectTextPosition(TextComponent->object->transform, _originalTextPosition, maxOffsetX);
    TextComponent->SetEnabled(!InputHold::ForLesson());  // whose light would cut it
}

void ROOT_NewItemText::OnShowAnimationEnd() {
    object->Destroy();
}

}  // namespace Root
