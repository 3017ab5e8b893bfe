#pragma once

#include <deque>
#include <functional>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "game/Forward.h"
#include "game/match3/core/Cells.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

/// Decides of which kind the next piece is. Each kind comes as often as its weight says, some not on every cell;
/// and before chance decides, new pieces follow a list that the level may give.
class SpawnBag {
public:
    using Condition = std::function<bool(const Cell&)>;

    /// A level begins: no weights, no list, nothing in the bag.
    void Reset();
    void SetWeight(const PieceTypeId& type, int weight) { weights[type] = weight; }
    bool TryGetWeight(const PieceTypeId& type, int& weight) const;
    const OrderedMap<PieceTypeId, int>& Weights() const { return weights; }
    void AddToList(const PieceTypeId& type, int count) { list.emplace_back(type, count); }

    // What is in the bag
    void Start(const PieceTypeId& type);
    void Stop(const PieceTypeId& type) { shares.Remove(type); }
    void StartAll();
    void Empty() { shares.Clear(); }
    void Increase(const PieceTypeId& type) { ++shares[type]; }
    bool Contains(const PieceTypeId& type) const { return shares.Contains(type); }

    void AddCondition(const PieceTypeId& type, Condition condition);
    bool IsAllowed(const PieceTypeId& type, const Cell& cell) const;

    // None only when no kind has a weight
    PieceTypeId Next(engine::Random& random);
    PieceTypeId NextFor(const Cell& cell, engine::Random& random) const;

private:
    template <class Test>
    PieceTypeId Pick(engine::Random& random, const Test& test) const;

    OrderedMap<PieceTypeId, int> weights;
    OrderedMap<PieceTypeId, int> shares;  ///< of the kinds that come at present
    std::deque<std::pair<PieceTypeId, int>> list;
    OrderedMap<PieceTypeId, std::vector<Condition>> conditions;
};

}  // namespace Match3
