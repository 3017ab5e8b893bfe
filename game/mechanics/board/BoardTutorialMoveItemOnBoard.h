#pragma once

#include <memory>

#include "game/mechanics/board/ManagedMove.h"
#include "game/tutorial/ROOT_Tutorial.h"

namespace Mechanics {

/// A lesson that asks to carry something to a cell: "tut_MoveItemOnBoard(4,3)" in its table. The thing and what
/// lies on that cell are lit, and a hand shows the way. What the row names besides is lit too: those that it joins.
class BoardTutorialMoveItemOnBoard : public Root::ROOT_Tutorial {
public:
    explicit BoardTutorialMoveItemOnBoard(IBoardHand& hand) : hand(hand) {}
    void Init(Root::TutorialData newData, Root::ROOT_TutorialTriggerEvent::Listen listen) override;
    void CloseTutorial() override;

protected:
    float DefaultSpotlightRadius() const override { return 200; }
    void LightMore() override;
    void HandleObjectAction(Object& object) override;

private:
    Ref<IBoardHand> hand;
    Cell targetIndex{-1, -1};
    std::unique_ptr<ManagedMove> move;
};

}  // namespace Mechanics
