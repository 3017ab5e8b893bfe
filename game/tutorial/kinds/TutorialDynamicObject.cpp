/*
 * Animates a panel in and out. Show activates it and lets it grow from its start position, then
 * sets off the animator's triggers; Hide sends it to the exit target, and OnHidden tells the
 * listeners and puts it back for the next Show.
 */
#include "game/tutorial/kinds/TutorialDynamicObject.h"

#include <utility>

#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"

namespace Root {

DESCRIBE(TutorialDynamicObject) {
    FIELDS(exitTarget, startPosition, targetExitScale, messageText, animationsTime, showAnimationTriggers,
           animator);
    CALLS(Show, Hide);
}

void TutorialDynamicObject::Show(const std::string& textId) {
    object->SetActive(true);
    if (messageText) messageText->Set(Managers::LangManager()->Item(textId));
    object->transform.SetAnchoredPosition(startPosition);
    object->transform.SetScale(0);
    engine::ScaleTo(*object, 1, animationsTime).Then(this, &TutorialDynamicObject::OnShown);
}

void TutorialDynamicObject::OnShown() const {
    if (!animator) return;
    for (const std::string& trigger : showAnimationTriggers) animator->SetTrigger(trigger);
}

void TutorialDynamicObject::Hide() {
    // A second call during the flight does nothing; the flag falls only in OnHidden.
    if (std::exchange(isHiding, true)) return;
    // Without a target the panel stays where it is and only changes its scale.
    const Vector2 end = exitTarget ? exitTarget->transform.WorldPosition() : object->transform.WorldPosition();
    engine::Sequence(this)
        .Add(engine::MoveTo(*object, end, animationsTime))
        .Add(engine::ScaleTo(*object, Vector2(targetExitScale), animationsTime))
        .Start()
        .Then(this, &TutorialDynamicObject::OnHidden);
}

void TutorialDynamicObject::OnHidden() {
    OnNextHide.Raise();
    // Listeners hear of one hiding only, and have to connect again for the next. One that connects
    // during Raise is removed here too.
    OnNextHide.DisconnectAll();
    object->transform.SetPosition(startPosition);
    object->SetActive(false);
    isHiding = false;
}

}  // namespace Root
