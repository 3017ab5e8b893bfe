#pragma once

#include "game/Forward.h"

namespace Root {

/// The screen of a game that can't begin or go on, because what it needs of its content is broken: a few words, and
/// any press ends it. It stands on nothing that could be missing too.
class BrokenGame : public Component {
    DESCRIBED(BrokenGame, Component)
public:
    /// Once; the reason is for the log.
    static void Show(const std::string& reason);
    void Update() override;
};

}  // namespace Root
