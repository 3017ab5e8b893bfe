#pragma once

namespace Mechanics {

class BoardBordersController;

/// The board of a genre that has one.
class IBoardManager {
public:
    virtual ~IBoardManager() = default;
    virtual void SetBoardOnCenter() = 0;
    virtual Mechanics::BoardBordersController* BoardBordersController() const = 0;
};

}  // namespace Mechanics
