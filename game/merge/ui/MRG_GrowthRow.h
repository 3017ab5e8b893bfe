#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
}

namespace Merge {

struct MRG_PiecesSheetData;

/// Shows how a thing grows: its whole family in a row, from the first to the last, and a light behind the thing.
class MRG_GrowthRow : public Component {
    DESCRIBED(MRG_GrowthRow, Component)
public:
    std::vector<Ref<engine::Image>> things;  ///< each in a place of its own, which stays hidden in shorter families
    std::vector<Ref<Object>> lights;

    /// What grows into nothing changes nothing.
    void Show(const MRG_PiecesSheetData& piece);
};

}  // namespace Merge
