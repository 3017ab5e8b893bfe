/*
 * Opens the input for one move and hears when it is made. The constructor selects the thing and
 * calls LetCarry for it and for a swap partner, which routes their tutorial signals here. A drop
 * ends in OnDrop, which calls done on success; the destructor gives the things back to the hand.
 */
#include "game/mechanics/board/ManagedMove.h"

#include <utility>

#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/mechanics/board/ClickableNode.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"

namespace Mechanics {

using Root::Managers;

ManagedMove::ManagedMove(IBoardHand& hand, ClickableNode& thing, const Cell& target, std::function<void()> done)
    : hand(hand), done(std::move(done)) {
    Managers::InputManager()->SetSelectableObject(thing.object->Get<Root::SelectableObject>());
    LetCarry(thing, target);
    // The partner goes the other way: for a thing on {1, 2} and the target {4, 3}, it may be
    // carried to {1, 2}.
    if (ClickableNode* const partner = hand.PartnerAt(target)) LetCarry(*partner, thing.Index());
}

ManagedMove::~ManagedMove() {
    for (const Ref<ClickableNode>& thing : things)
        if (hand && thing) hand->SetManaged(*thing, false);
}

void ManagedMove::LetCarry(ClickableNode& thing, const Cell& target) {
    things.emplace_back(thing);
    Managers::InputManager()->inputBlocker->LetThrough(*thing.clickCallback);
    hand->SetManaged(thing, true);
    thing.TutorialPointerDown.Connect(&ears, [&thing] { thing.OnPointerDown(); });
    thing.TutorialPointerUp.Connect(&ears, [this, &thing, target] { OnDrop(thing, target); });
}

void ManagedMove::OnDrop(ClickableNode& thing, const Cell& target) {
    const bool isByKey = engine::Input::Main().press == engine::Press();
    if (isByKey)
        hand->Carry(thing, target);
    else if (!hand->TryDrop(thing, target))
        return;
    // A copy on the stack outlasts the member if the call destroys this object, as CloseTutorial
    // does by move.reset().
    const std::function<void()> call = done;  // it ends this
    call();
}

}  // namespace Mechanics
