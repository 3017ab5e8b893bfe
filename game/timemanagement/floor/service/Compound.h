#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace Root {
class Bubble;
class BubbleSpeaker;
}  // namespace Root

namespace TimeManagement {

class Item;

/// Something of several ingredients that a worker is putting together, and the bubble that shows how far it is.
class Compound {
public:
    bool CompoundInProcess = false;
    Ref<Root::Bubble> CurrentBubble;
    Ref<Root::BubbleSpeaker> CurrentBubbleSpeaker;
    bool ShouldBubbleBeClosed = false;  ///< once the last step is made

    void StartCompound();
    void AddIngredient(Item* item);
    void FinishCompound();
    /// The stocks keep what they gave, or get it back.
    void HandleCompoundStockers(bool finishedWithSuccess) const;

    bool IsBubbleShown() const;
    void HideCompoundBubble();
    void ClearBubbleSelection();
    void HideBubbleAndClearSelection();
    void MoveBubbleTo(Root::BubbleSpeaker& speaker);
    void ShowIngredient(Sprite* added, Sprite* result, bool closeAfterCombine) const;

private:
    Root::Bubble* Shown() const;

    std::vector<Ref<Item>> _compoundIngredients;
};

}  // namespace TimeManagement
