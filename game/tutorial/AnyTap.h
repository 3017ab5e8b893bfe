#pragma once

#include <functional>

#include "engine/base/Ref.h"

namespace Root {

/// As long as this is there, a lesson waits for a tap anywhere: words say so, and nothing else can be done.
class AnyTap : public engine::Referable {
public:
    explicit AnyTap(std::function<void()> done);
    ~AnyTap() override;
    /// Whether the words are there, also for the hint of a script.
    static bool IsAwaited();
};

}  // namespace Root
