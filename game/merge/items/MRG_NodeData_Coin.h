#pragma once

#include <optional>

#include "game/merge/items/MRG_CoinSheet.h"
#include "game/merge/items/MRG_NodeData.h"

namespace Merge {

/// Is sold by a tap, and flies to the coins of the level.
class MRG_NodeData_Coin : public MRG_NodeData {
    DESCRIBED(MRG_NodeData_Coin, MRG_NodeData)
public:
    std::optional<MRG_CoinSheetData> coinData;

    void Init() override;
    void OnInsideBoardItemTap() override;
};

}  // namespace Merge
