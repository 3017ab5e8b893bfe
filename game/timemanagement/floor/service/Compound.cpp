/*
 * Holds the ingredients gathered for one compound and steers the bubble that shows its progress.
 * Starting and finishing both empty the list, so the stocks behind the ingredients have to be told
 * of success or failure before FinishCompound; afterwards there is nobody left to tell. Whatever
 * touches the bubble first asks Shown() which one is meant, and leaves it alone when there is
 * none.
 */
#include "game/timemanagement/floor/service/Compound.h"

#include "engine/scene/Object.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleComponentCompound.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/floor/service/Item.h"
#include "game/timemanagement/floor/service/TM_Stocker.h"

namespace TimeManagement {

void Compound::StartCompound() {
    _compoundIngredients.clear();
    CompoundInProcess = true;
}

void Compound::AddIngredient(Item* item) {
    _compoundIngredients.emplace_back(item);
}

void Compound::FinishCompound() {
    _compoundIngredients.clear();
    CompoundInProcess = false;
}

// An ingredient that is gone, or whose object has no stocker, is passed over. One that was added
// twice is reported twice, since the list keeps duplicates.
void Compound::HandleCompoundStockers(bool finishedWithSuccess) const {
    for (const Ref<Item>& item : _compoundIngredients) {
        auto* const stocker = item ? item->object->Get<TM_Stocker>() : nullptr;
        if (!stocker) continue;
        finishedWithSuccess ? stocker->ResetUsedForCompoundCounter() : stocker->OnStockerCompoundFailed();
    }
}

/// The speaker's, since a bubble may have moved on to another station.
Root::Bubble* Compound::Shown() const {
    if (CurrentBubbleSpeaker && CurrentBubbleSpeaker->bubble) return CurrentBubbleSpeaker->bubble;
    return CurrentBubble;
}

bool Compound::IsBubbleShown() const {
    const Root::Bubble* const bubble = Shown();
    return bubble && bubble->IsActive();
}

void Compound::HideCompoundBubble() {
    ShouldBubbleBeClosed = false;
    if (Root::Bubble* const bubble = Shown()) bubble->Hide();
}

void Compound::ClearBubbleSelection() {
    CurrentBubble = nullptr;
    CurrentBubbleSpeaker = nullptr;
}

void Compound::HideBubbleAndClearSelection() {
    // Hiding comes first: once both references are cleared, Shown() finds nothing to hide.
    HideCompoundBubble();
    ClearBubbleSelection();
}

void Compound::MoveBubbleTo(Root::BubbleSpeaker& speaker) {
    if (Root::Bubble* const bubble = Shown()) speaker.StealBubble(*bubble);
    // Set only after the old bubble was looked up, since Shown() prefers the speaker held here.
    CurrentBubbleSpeaker = &speaker;
}

void Compound::ShowIngredient(Sprite* added, Sprite* result, bool closeAfterCombine) const {
    const Root::Bubble* const bubble = Shown();
    if (!bubble) return;
    if (auto* const ingredients = dynamic_cast<Root::BubbleComponentCompound*>(bubble->BubbleComponent()))
        ingredients->AddCompoundItem(added, result, closeAfterCombine);
}

}  // namespace TimeManagement
