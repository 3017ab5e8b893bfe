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

ManagedMove::ManagedMove(IBoardHand& hand, ClickableNode& thing, const Cell& target, std::function<void()> done)
    : hand(hand), thing(thing), target(target), done(std::move(done)) {
    Root::ROOT_InputManager& input = *Root::Managers::InputManager();
    input.SetSelectableObject(thing.object->Get<Root::SelectableObject>());
    input.inputBlocker->LetThrough(*thing.clickCallback);
    hand.SetManaged(thing, true);
    thing.TutorialPointerDown.Connect(&ears, [&thing] { thing.OnPointerDown(); });
    thing.TutorialPointerUp.Connect(&ears, [this] { OnDrop(); });
}

ManagedMove::~ManagedMove() {
    if (hand && thing) hand->SetManaged(*thing, false);
}

void ManagedMove::OnDrop() {
    const bool isByKey = engine::Input::Main().press == engine::Press();
    if (isByKey)
        hand->Carry(*thing, target);
    else if (!hand->TryDrop(*thing, target))
        return;
    const std::function<void()> call = done;  // it ends this
    call();
}

}  // namespace Mechanics
