#pragma once

#include <vector>

#include "engine/motion/Animator.h"
#include "engine/scene/World.h"

namespace engine {

/// Keeps those animators going that have something to do; the others cost nothing.
class Animators : public WorldPart {
public:
    void Add(Animator& animator) { awake.emplace_back(animator); }
    void Motion() override;

private:
    std::vector<Ref<Animator>> awake;
};

}  // namespace engine
