#pragma once

#include <utility>
#include <vector>

#include "game/match3/board/NodeDamageAction.h"

namespace Match3 {

/// The cells that a power-up is about to hit. Nothing falls into them, and their pieces stay, until it has hit
/// them.
class Blast {
public:
    explicit Blast(PieceTypeId source) : damageInstance(DamageType::PowerUp, std::move(source)) {}

    void Add(M3_Node& node);
    void AddRange(const std::vector<M3_Node*>& nodes) {
        for (M3_Node* const node : nodes) Add(*node);
    }
    /// Hits those for which the test holds.
    template <class Test>
    void Destroy(const Test& test) {
        std::vector<Target> hit;
        std::erase_if(targets, [&](const Target& target) {
            const bool isHit = !target.node || test(*target.node);
            if (isHit) hit.push_back(target);
            return isHit;
        });
        for (Target& target : hit) Hit(target);
    }
    /// Lets all go that it hasn't hit.
    void Clear();
    bool IsEmpty() const { return targets.empty(); }

private:
    struct Target {
        Ref<M3_Node> node;
        M3_Node::DamageAction action;
    };
    static void Hit(Target& target);

    std::vector<Target> targets;
    DamageInstance damageInstance;
};

}  // namespace Match3
