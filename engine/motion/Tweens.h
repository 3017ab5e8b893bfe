#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Random.h"
#include "engine/motion/TweenState.h"
#include "engine/scene/World.h"

namespace engine {

/// Keeps all tweens going, once a frame.
class Tweens : public WorldPart {
public:
    ~Tweens() override;
    void Motion() override;

    static Tween Start(std::shared_ptr<TweenState> state);
    /// Takes up again what was over.
    void Add(const std::shared_ptr<TweenState>& state);
    void Kill(const Referable& owner);
    /// Makes this the one that moves its object, and kills the one that did so before.
    void Claim(TweenState& state);

    Random chance;  ///< for the eye only: play draws from another source

private:
    static void Advance(TweenState& tween);
    void DropThoseThatAreOver();

    std::vector<std::shared_ptr<TweenState>> running;
    std::unordered_map<std::size_t, TweenState*> movers;  ///< by object and kind
};

}  // namespace engine
