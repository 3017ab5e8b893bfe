#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/data/Asset.h"
#include "engine/draw/Sprite.h"

namespace engine {

/// A part of a figure: a group of its drawing, by its id, that turns about a joint.
struct FigurePart {
    RECORD(FigurePart)
    std::string name;
    std::string parent;  ///< whose movements it shares; none for one that stands for itself
    Vector2 pivot;       ///< the joint, in shares of the whole drawing from the lower left
};

/// How one part moves: keys of [time, degrees] and [time, x, y]. Between them it swings softly.
struct FigureTrack {
    RECORD(FigureTrack)
    std::vector<Vector2> turn;
    std::vector<Vector3> at;  ///< pixels aside
    std::vector<Vector3> scale;
};

struct FigureAnimation {
    RECORD(FigureAnimation)
    float length = 1;  ///< seconds
    OrderedMap<std::string, FigureTrack> parts;
};

/// Somebody who moves, cut out of one drawing. Figures/heroine.json:
///
///     { "class": "FigureFile", "drawing": "people/heroine",
///       "parts": [ { "name": "torso", "pivot": [0.5, 0.286] },
///                  { "name": "head", "parent": "torso", "pivot": [0.5, 0.629] } ],
///       "animations": { "idle": { "length": 3, "parts": { "head": { "turn": [[0, 0], [1.5, 2], [3, 0]] } } } } }
///
/// Parts are drawn in their order. What of the drawing is in no part isn't seen.
class FigureFile : public DataAsset {
    DESCRIBED(FigureFile, DataAsset)
public:
    std::string drawing;
    std::vector<FigurePart> parts;
    OrderedMap<std::string, FigureAnimation> animations;
    /// Other drawings for some parts: { "winter": { "head": "people/heroine-winter#head" } }
    OrderedMap<std::string, OrderedMap<std::string, Ref<Sprite>>> skins;

    int IndexOf(std::string_view part) const;  ///< -1 for none
    /// By the parts' places in the list; -1 for one that stands for itself.
    const std::vector<int>& Parents() const;
    /// The part's own group, without those parts that lie in it.
    const std::vector<Ref<Sprite>>& Pictures() const;

private:
    mutable std::vector<Ref<Sprite>> pictures;
    mutable std::vector<int> parents;
};

}  // namespace engine
