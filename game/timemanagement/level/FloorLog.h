#pragma once

namespace TimeManagement {

class TM_EventManager;

/// Writes what guests, workers and stations do into the run's event log, where a designer reads how a level went.
class FloorLog {
public:
    static void Follow(TM_EventManager& events);
};

}  // namespace TimeManagement
