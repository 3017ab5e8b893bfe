#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/merge/items/MRG_NodeData.h"
#include "game/merge/items/MRG_ProductablePiecesSheet.h"

namespace Merge {

/// A thing that gives other things: at a tap, or some time after a double tap. With its last life it is gone. One
/// that has no row among the producers only lies there.
class MRG_ProductablePieceNodeData : public MRG_NodeData {
    DESCRIBED(MRG_ProductablePieceNodeData, MRG_NodeData)
public:
    struct ItemToProduce {
        std::string name;
        int weight = 1;
    };

    /// Its own row, in which its lives run down.
    std::optional<MRG_ProductablePiecesSheetData> ProductablePieceData;

    void Init() override;
    void OnPointerDown() override;
    void OnInsideBoardItemTap() override;
    void PointerUpOnDoubleTapNode() override;

    bool HasLives() const;
    bool IsItemInteractable() const override { return HasLives() && (IsTapProducer() || IsTimedProducer()); }
    virtual void Produce();
    /// What was under way comes to nothing.
    void StopProduction();
    /// From what its row says.
    void GenerateItemsToProduce();
    std::string RandomizeItem() const;

protected:
    bool IsTimedProducer() const;
    virtual void VisualiseStartProduceOnProductableItem();
    virtual void VisualiseStopProduceOnProductableItem();
    virtual MRG_NodeData& CreateNewNodeOnBoard(const std::string& id, const Mechanics::Cell& point);

private:
    bool IsTapProducer() const;
    bool IsBusyInLesson() const;
    void LoseLife();
    Routine ProduceLater(std::string id);
    void PlaceNewItem(const std::string& id);
    static MRG_NodeData& CreateNewNodeNearBoard(const std::string& id);
    void VisualiseEndProduction();
    void CountObjective();

    std::vector<ItemToProduce> itemsToProduce;
    std::vector<Running> produceRoutines;
};

}  // namespace Merge
