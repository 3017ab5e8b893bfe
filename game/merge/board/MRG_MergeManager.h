#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/mechanics/board/Cell.h"

namespace Merge {

class MRG_NodeData;

/// The rule of merging: three or more equal things side by side become fewer of the next level, five become two. It
/// also tells which things would merge, for the player's eyes and for hints.
class MRG_MergeManager : public Component {
    DESCRIBED(MRG_MergeManager, Component)
public:
    using Group = std::vector<MRG_NodeData*>;

    Template<Object> missingPiece;  ///< the faint picture of a third one

    struct Result {
        int next = 0;  ///< of the next level
        int left = 0;  ///< of the same level
    };
    static Result CalculateMergeResult(int size);

    /// The item has come to its cell, and the other one made way for it. False when nothing merges.
    bool Merge(MRG_NodeData& item, MRG_NodeData* itemUnder) const;
    /// Two that lie side by side nod to each other, and a free place shows the third one that they need.
    void ShowWhatIsMissing(MRG_NodeData& item) const;
    enum class Reach { Neighbours, OverFreePlaces };
    /// What the item would merge with in its present cell, itself among them. For hints the group also holds the
    /// free places around it, and reaches over each of them.
    Group FindMergeGroupByNode(MRG_NodeData& item, MRG_NodeData* itemUnder, Reach reach) const;

private:
    static bool CheckIfBelongsToGroup(const MRG_NodeData& reached, const MRG_NodeData& neighbour,
                                      const MRG_NodeData& item, Reach reach);
    static void SetMergeNodes(const Group& group, Vector2 place);
    static MRG_NodeData& MakeNewNode(const std::string& id, const Mechanics::Cell& index);
    static void VisualiseAferMergeNodes(const Group& nodes);
    static void HealLockedNodes(const MRG_NodeData& item, int merged);
};

}  // namespace Merge
