/*
 * Keeps a list of the particle systems still at work, each once, and drops those that are gone,
 * inactive or finished.
 */
#include "engine/motion/ParticleMotion.h"

namespace engine {

void ParticleMotion::Add(Particles& system) {
    if (!std::exchange(system.isListed, true)) alive.emplace_back(system);
}

void ParticleMotion::Motion() {
    std::erase_if(alive, [this](Particles* system) {
        if (!system) return true;
        system->isListed = system->IsActive() && system->Advance(chance);
        return !system->isListed;
    });
}

}  // namespace engine
