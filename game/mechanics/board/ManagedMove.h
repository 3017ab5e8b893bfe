#pragma once

#include <functional>
#include <vector>

#include "game/Forward.h"
#include "game/mechanics/board/Cell.h"

namespace Mechanics {

class ClickableNode;

/// How things are carried over a genre's board, for lessons that ask for one certain move.
class IBoardHand {
public:
    virtual ~IBoardHand() = default;
    /// What is seen there: the thing on the cell or the cell itself. None for no cell.
    virtual Object* ThingAt(const Cell& cell) const = 0;
    /// With what a thing changes places that is carried there; none where it isn't a swap.
    virtual ClickableNode* PartnerAt(const Cell&) const { return nullptr; }
    /// Whether the thing's touches go to the lesson.
    virtual void SetManaged(ClickableNode& thing, bool isManaged) = 0;
    /// The player has let go of it. It goes on as ever if it is over that cell, and else back to where it was.
    virtual bool TryDrop(ClickableNode& thing, const Cell& target) = 0;
    /// In the player's place.
    virtual void Carry(ClickableNode& thing, const Cell& target) = 0;
};

/// Lets the player carry one thing of a board to one cell, and do nothing else, for as long as it exists. Of two
/// that change places, either may be carried. By keys a press carries the thing there.
class ManagedMove {
public:
    ManagedMove(IBoardHand& hand, ClickableNode& thing, const Cell& target, std::function<void()> done);
    ManagedMove(const ManagedMove&) = delete;
    ManagedMove& operator=(const ManagedMove&) = delete;
    ~ManagedMove();

private:
    void LetCarry(ClickableNode& thing, const Cell& target);
    void OnDrop(ClickableNode& thing, const Cell& target);

    Ref<IBoardHand> hand;
    std::vector<Ref<ClickableNode>> things;
    std::function<void()> done;
    engine::Referable ears;
};

}  // namespace Mechanics
