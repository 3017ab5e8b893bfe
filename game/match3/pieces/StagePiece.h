#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

#include "engine/base/Text.h"
#include "engine/data/Event.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_LevelDataSheet.h"

namespace Match3 {

/// A piece of either layer that breaks after several hits, and looks different after each. How many it takes stands
/// in the level's table.
template <class TLayerPiece>
class StagePiece : public TLayerPiece {
public:
    engine::Event<std::string> stageInitialized;
    engine::Event<std::string> stageReached;
    int defaultStartingStage = 1;
    std::string stagePrefix = "Stage_";

    int Durability() const override { return stage; }

protected:
    /// The stage in which it begins: a table may ask for one that doesn't exist.
    virtual std::int64_t Checked(std::int64_t wanted) const = 0;

    void InnerInit(const BoardLayerPieceData* objectData) override {
        std::string text;
        if (objectData) objectData->TryGetParam(M3_CONSTANTS::STAGE_PARAM, text);
        stage = static_cast<int>(Checked(engine::text::ToInteger(text).value_or(defaultStartingStage)));
        stageInitialized.Raise(stagePrefix + std::to_string(stage));
    }
    bool ShouldBeDestroyed() const override { return stage < 1; }
    void OnDamageApplied() override {
        TLayerPiece::OnDamageApplied();
        stageReached.Raise(stagePrefix + std::to_string(--stage));
    }

private:
    int stage = 1;
};

}  // namespace Match3
