/*
 * Keeps the state of one thing to be found and shows it through check images and the collider of
 * its counterpart. InitDifference puts it in or out of play, TryToFind ends the search for it, and
 * RestartToInitialState opens it again.
 */
#include "game/minigames/search/HiddenDifference.h"

#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/motion/Animator.h"

namespace Root {

DESCRIBE(HiddenDifference) {
    FIELDS(checkImages, originalEquivalentButton, onClickAction);
    CALLS(TriggerAnimation);
    fields.AddAnswer<&HiddenDifference::IsToBeFound>("IsToBeFound");
}
DESCRIBE(ROOT_ObjectToChoose) {}

void HiddenDifference::InitDifference(bool isInPlay) {
    isToBeFound = isInPlay;
    object->SetActive(isInPlay);
    ToggleChecks(false);
    ToggleEquivalent(true);
}

bool HiddenDifference::TryToFind() {
    // The flag is read and cleared in one step, so a second touch gets false and can't count
    // twice.
    if (!std::exchange(isToBeFound, false)) return false;
    ToggleChecks(true);
    ToggleEquivalent(false);
    return true;
}

void HiddenDifference::RestartToInitialState() {
    // Things out of play have the flag cleared as well and would be brought into view here, so
    // call this only for those of the current run.
    if (isToBeFound) return;
    InitDifference(true);
    if (auto* const animator = object->Get<Animator>()) animator->SetTrigger("reset");
}

void HiddenDifference::TriggerAnimation(const std::string& trigger) {
    for (const MinigameElementButton* const spot :
         {static_cast<const MinigameElementButton*>(this),
          static_cast<const MinigameElementButton*>(originalEquivalentButton.Get())})
        if (auto* const animator = spot ? spot->object->Get<Animator>() : nullptr) animator->SetTrigger(trigger);
}

void HiddenDifference::ToggleChecks(bool on) const {
    for (const Ref<Object>& image : checkImages)
        if (image) image->SetActive(on);
}

void HiddenDifference::ToggleEquivalent(bool on) const {
    auto* const area =
        originalEquivalentButton ? originalEquivalentButton->object->Get<engine::Collider>() : nullptr;
    if (area) area->SetEnabled(on);
}

}  // namespace Root
