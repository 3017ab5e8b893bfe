#pragma once

namespace Root {

/// What a designer has set up in the configuration scene, and what has to be prepared before it can be used.
class IConfig {
public:
    virtual ~IConfig() = default;
    /// Once, when the scene is there.
    virtual void Init() = 0;
};

}  // namespace Root
