#pragma once

#include <vector>

#include "engine/data/Asset.h"
#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class PieceConfig;

/// What comes of two pieces that merge.
class PiecesMergeInfo {
public:
    PiecesMergeInfo() = default;
    PiecesMergeInfo(bool spawnsPiece, PieceTypeId type, bool instantDestroy, const engine::Event<>* onMerge)
        : spawnsPiece(spawnsPiece), type(std::move(type)), instantDestroy(instantDestroy), onMerge(onMerge) {}

    /// Whether a piece is created. It may be set off at once.
    bool TryGetSpawnedPiece(PieceTypeId& created, bool& isDestroyedAtOnce) const;
    void OnMerge() const {
        if (onMerge) onMerge->Raise();
    }

private:
    bool spawnsPiece = false;
    PieceTypeId type;
    bool instantDestroy = false;
    const engine::Event<>* onMerge = nullptr;  ///< stands in the settings
};

/// Two kinds that merge when one is moved onto the other.
struct PiecesMergeCombination {
    RECORD(PiecesMergeCombination)
    Ref<PieceConfig> firstPiece;
    Ref<PieceConfig> secondPiece;
    bool singleDirection = false;  ///< only when the first one is moved
    bool spawnPiece = false;
    Ref<PieceConfig> resultPiece;
    bool instantDestroy = false;
    engine::Event<> onMerge;

    PieceTypeId FirstId;
    PieceTypeId SecondId;
    Match3::PiecesMergeInfo PiecesMergeInfo;
    void Init();
    bool IsValidInput(const PieceTypeId& moved, const PieceTypeId& target) const;
};

/// All pairs of pieces that merge; the earlier one wins.
class PiecesMergesConfig : public engine::DataAsset {
    DESCRIBED(PiecesMergesConfig, engine::DataAsset)
public:
    std::vector<PiecesMergeCombination> mergeCombinations;

    void Init();
    bool TryGetMergeInfo(const PieceTypeId& moved, const PieceTypeId& target, const PiecesMergeInfo*& info) const;
};

}  // namespace Match3
