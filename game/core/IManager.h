#pragma once

namespace Root {

/// A manager that wants to be initialised in the start sequence: it queues itself with the main manager.
class IManager {
public:
    virtual ~IManager() = default;
    virtual void Init() = 0;
};

}  // namespace Root
