#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Something in a scene that has several states, of which one is seen: a door, a room with other furniture. Scripts
/// switch it by its object's name, and each level begins with the first state. Here the states are the children.
class Togglable : public Component {
    DESCRIBED(Togglable, Component)
public:
    int state = 0;  ///< which child is shown

    void Init() { Reset(); }
    /// To the state of this name; without one to the next.
    virtual void Toggle(const std::string& newState);
    /// Why Toggle can't do anything with it; empty when it can.
    virtual std::string TroubleWith(const std::string& newState) const;
    virtual void Reset();

protected:
    /// Tells of any trouble with it, in the name of the script that plays.
    void CheckState(const std::string& newState) const;

private:
    bool HasStates() const;
};

}  // namespace Root
