#pragma once

namespace Root {

class ROOT_EventManager;

/// Writes what the player meets, and what the game does about it, into the run's event log, where a developer reads
/// what came before a fault.
class GameLog {
public:
    static void Follow(ROOT_EventManager& events);
};

}  // namespace Root
