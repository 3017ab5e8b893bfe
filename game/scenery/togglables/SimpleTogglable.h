#pragma once

#include <concepts>

#include "game/scenery/togglables/Togglable.h"

namespace Root {

/// One that is there or not.
class SimpleTogglable : public Togglable {
    DESCRIBED(SimpleTogglable, Togglable)
public:
    bool initState = true;  ///< what a level begins with

    void Toggle(std::same_as<bool> auto on) { Switch(on); }  // no text may turn into a flag
    /// Any number but 0 is on.
    void Toggle(const std::string& newState) override;
    std::string TroubleWith(const std::string& newState) const override;
    void Reset() override;

private:
    void Switch(bool on);
};

}  // namespace Root
