/*
 * Holds cells open between aiming and impact: each added cell is blocked once and unblocked once,
 * whether it is hit or let go.
 */
#include "game/match3/pieces/Blast.h"

#include <algorithm>

namespace Match3 {

void Blast::Add(M3_Node& node) {
    if (std::ranges::any_of(targets, [&node](const Target& target) { return target.node == &node; })) return;
    node.BlockFilling();
    targets.push_back({node, node.CreateDamageAction(damageInstance)});
}

void Blast::Hit(Target& target) {
    if (!target.node) return;
    target.action.Invoke();
    target.node->UnblockFilling();
}

void Blast::Clear() {
    // The list is emptied first, and all actions are called off before the first cell can fill
    // again.
    std::vector<Target> left = std::exchange(targets, {});
    for (Target& target : left) target.action.CallOff();
    for (const Target& target : left)
        if (target.node) target.node->UnblockFilling();
}

}  // namespace Match3
