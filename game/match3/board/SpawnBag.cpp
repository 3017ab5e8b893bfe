#include "game/match3/board/SpawnBag.h"

#include <algorithm>

namespace Match3 {

void SpawnBag::Reset() {
    weights.Clear();
    shares.Clear();
    list.clear();
}

bool SpawnBag::TryGetWeight(const PieceTypeId& type, int& weight) const {
    const int* const found = weights.Find(type);
    weight = found ? *found : 0;
    return found;
}

void SpawnBag::Start(const PieceTypeId& type) {
    int weight = 0;
    if (!shares.Contains(type) && TryGetWeight(type, weight)) shares[type] = weight;
}

void SpawnBag::StartAll() {
    for (const auto& [type, weight] : weights) Start(type);
}

void SpawnBag::AddCondition(const PieceTypeId& type, Condition condition) {
    conditions[type].push_back(std::move(condition));
}

bool SpawnBag::IsAllowed(const PieceTypeId& type, const Cell& cell) const {
    const std::vector<Condition>* const own = conditions.Find(type);
    return !own || std::ranges::all_of(*own, [&](const Condition& condition) { return condition(cell); });
}

PieceTypeId SpawnBag::Next(engine::Random& random) {
    if (list.empty()) return Pick(random, [](const PieceTypeId&) { return true; });
    const PieceTypeId type = list.front().first;
    if (--list.front().second <= 0) list.pop_front();
    return type;
}

PieceTypeId SpawnBag::NextFor(const Cell& cell, engine::Random& random) const {
    return Pick(random, [&](const PieceTypeId& type) { return IsAllowed(type, cell); });
}

/// From the bag; when nothing in it will do, any kind that has a weight.
template <class Test>
PieceTypeId SpawnBag::Pick(engine::Random& random, const Test& test) const {
    const auto from = [&random](const OrderedMap<PieceTypeId, int>& choice, const auto& isWanted) -> PieceTypeId {
        int all = 0;
        for (const auto& [type, share] : choice)
            if (isWanted(type)) all += share;
        int drawn = all > 0 ? random.Below(all) : 0;
        for (const auto& [type, share] : choice)
            if (isWanted(type) && (drawn -= share) < 0) return type;
        return {};
    };
    const PieceTypeId type = from(shares, test);
    return type ? type : from(weights, [](const PieceTypeId&) { return true; });
}

}  // namespace Match3
