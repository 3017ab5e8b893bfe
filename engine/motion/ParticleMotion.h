#pragma once

#include <vector>

#include "engine/base/Random.h"
#include "engine/motion/Particles.h"
#include "engine/scene/World.h"

namespace engine {

/// Moves all particles, once a frame. Their chance is their own: play draws from another source, and comes
/// out the same with and without them.
class ParticleMotion : public WorldPart {
public:
    void Add(Particles& system);
    void Motion() override;

private:
    std::vector<Ref<Particles>> alive;
    Random chance;
};

}  // namespace engine
