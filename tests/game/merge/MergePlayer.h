#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "game/mechanics/board/Cell.h"
#include "game/merge/items/MRG_NodeData.h"
#include "tests/Hand.h"

namespace Merge {

/// How somebody plays: each number is how often they do it, from 0 to 1.
struct MergeManner {
    const char* name;
    float waitsForFifth;     ///< five become two, three only one
    float takesCoins;        ///< as soon as there are some
    float takesCoinsAtLast;  ///< before the merge that ends the level
    float sees;              ///< what flies by
};
constexpr MergeManner carelessManner{"careless", 0.05F, 0.4F, 0.3F, 0.45F};
constexpr MergeManner averageManner{"average", 0.5F, 0.03F, 0.85F, 0.7F};
constexpr MergeManner goodManner{"good", 0.95F, 0, 1, 0.9F};

/// Plays a board with the pointer, as somebody would who knows the rules: opens and catches what there is, brings
/// equal things together, and takes the coins before the end.
class MergePlayer {
public:
    MergePlayer(engine::World& world, std::uint64_t seed, const MergeManner& manner = goodManner);

    /// Does one thing, and waits until it is done. False when there is nothing to do.
    bool Act();
    int Actions() const { return actions; }

    void Drag(const MRG_NodeData& item, Mechanics::Cell to);
    void Tap(const MRG_NodeData& item, int times = 1);

private:
    using Cell = Mechanics::Cell;
    struct Plan {
        std::string id;
        int wanted = 0;
        float rank = 0;
    };

    bool OpenCrate();
    bool CatchFlying();
    bool LandBubble();
    bool SendOrb();
    bool TakeCoin();
    bool TakeAllBeforeTheEnd();
    bool UseSource();
    bool WaitForSomething();
    bool Merge(bool mayWait);
    std::vector<Plan> Plans(bool mayWait);
    bool WaitsForFifth(const std::string& id);
    /// Brings so many of a kind together around one cell. False when there is no way to.
    bool Gather(const std::string& id, int wanted);
    std::vector<Cell> PlacesFor(const std::string& id, int wanted) const;
    /// Nobody pushes aside what would end the level by itself.
    bool IsUsable(Cell cell) const;

    engine::Hand hand;
    engine::Random chance;
    MergeManner manner;
    bool takesCoinsAtLast;
    std::map<std::string, bool> patience;  ///< by kind, until it is merged
    int actions = 0;
};

}  // namespace Merge
