/*
 * Declares a producer that differs from its base class in description and looks only: it adds no
 * state, so whatever it shows is read from the inherited data.
 */
#pragma once

#include "game/merge/items/MRG_ProductablePieceNodeData.h"

namespace Merge {

/// Gives energy orbs.
class MRG_EnergyMakerNodeData : public MRG_ProductablePieceNodeData {
    DESCRIBED(MRG_EnergyMakerNodeData, MRG_ProductablePieceNodeData)
public:
    std::string PieceDescription() const override;

protected:
    void VisualiseStartProduceOnProductableItem() override;
    void VisualiseStopProduceOnProductableItem() override;
    MRG_NodeData& CreateNewNodeOnBoard(const std::string& id, const Mechanics::Cell& point) override;
};

}  // namespace Merge
