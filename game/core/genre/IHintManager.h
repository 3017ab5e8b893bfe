#pragma once

namespace Mechanics {

/// Shows a resting player what could be done.
class IHintManager {
public:
    virtual ~IHintManager() = default;
    virtual void Prepare() = 0;
    virtual void OnUpdate() = 0;
    virtual void Clear() = 0;
};

}  // namespace Mechanics
