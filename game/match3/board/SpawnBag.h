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

namespace Root {
class ROOT_LevelSettings;
}  // namespace Root

namespace Match3 {

class IPiecesSourceSpawn;

/// Decides of which kind the next piece is. Each kind comes as often as its weight among the level's settings says,
/// some not on every cell; and before chance decides, new pieces follow a list that the settings may give.
///
/// The kinds in the bag are those that come at present: rules for pieces take some out, and put them in again.
class SpawnBag {
public:
    using Condition = std::function<bool(const Cell&)>;

    explicit SpawnBag(engine::Random& chance) : chance(chance) {}

    // A level begins
    void UpdatePiecesSpawnProbability(const Root::ROOT_LevelSettings& settings);
    void Reset();
    void SetWeight(const PieceTypeId& type, int weight) { weights[type] = weight; }
    void AddToList(const PieceTypeId& type, int count) { list.emplace_back(type, count); }
    /// The first pieces of each level are only of the kinds that such sources name.
    void AddPiecesSourceSpawn(IPiecesSourceSpawn* source);
    /// Puts only these into the bag, until UpdateSpawningTypesRandomized.
    void SetSpawnStartingPieces();
    bool TryGetSpawnProbability(const PieceTypeId& type, int& weight) const;

    // What is in the bag
    void StartSpawning(const PieceTypeId& type);
    void StopSpawning(const PieceTypeId& type) { shares.Remove(type); }
    /// Adds all kinds that have a weight.
    void UpdateSpawningTypesRandomized();
    void IncreaseTypeProbability(const PieceTypeId& type) { ++shares[type]; }

    /// The kind comes only to cells for which all of its conditions hold.
    void AddSpawnPositionCondition(const PieceTypeId& type, Condition condition);
    bool IsAllowed(const PieceTypeId& type, const Cell& cell) const;

    // The next kind; none only when no kind has a weight
    PieceTypeId GetNextRandomPieceId();
    PieceTypeId GetRandomPieceTypeForPosition(const Cell& cell);
    /// One from the bag that may lie on the cell and is none of these, each as likely as the others.
    bool TryGetNewTypeId(const Cell& cell, const std::vector<PieceTypeId>& unavailable, PieceTypeId& type) const;

private:
    void FillPredeterminedSpawnQueue(const Root::ROOT_LevelSettings& settings);
    template <class Test>
    PieceTypeId Pick(const Test& test);

    engine::Random& chance;
    OrderedMap<PieceTypeId, int> weights;
    OrderedMap<PieceTypeId, int> shares;  ///< of the kinds that come at present
    std::deque<std::pair<PieceTypeId, int>> list;
    OrderedMap<PieceTypeId, std::vector<Condition>> conditions;
    std::vector<Ref<IPiecesSourceSpawn>> startingSources;
    bool isEmptyBagReported = false;
};

}  // namespace Match3
