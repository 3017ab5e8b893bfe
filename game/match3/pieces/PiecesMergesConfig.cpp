/*
 * Finds what comes of moving one piece onto another. Init must run first, as it turns the
 * configured pieces into the ids that the search compares.
 */
#include "game/match3/pieces/PiecesMergesConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(PiecesMergeCombination) {
    FIELDS(firstPiece, secondPiece, singleDirection, spawnPiece, resultPiece, instantDestroy, onMerge);
}
DESCRIBE(PiecesMergesConfig) {
    FIELDS(mergeCombinations);
}

bool PiecesMergeInfo::TryGetSpawnedPiece(PieceTypeId& created, bool& isDestroyedAtOnce) const {
    isDestroyedAtOnce = instantDestroy;
    created = spawnsPiece ? type : PieceTypeId();
    // A combination that should spawn but names no result has an empty id, and so counts as
    // spawning nothing.
    return static_cast<bool>(created);
}

void PiecesMergeCombination::Init() {
    const auto idOf = [](const Ref<PieceConfig>& config) { return config ? config->TypeId : PieceTypeId(); };
    FirstId = idOf(firstPiece);
    SecondId = idOf(secondPiece);
    // The info points at this combination's own onMerge, so the combination must not be moved or
    // copied elsewhere after Init.
    PiecesMergeInfo = {spawnPiece, idOf(resultPiece), instantDestroy, &onMerge};
}

bool PiecesMergeCombination::IsValidInput(const PieceTypeId& moved, const PieceTypeId& target) const {
    // With A first and B second, A moved onto B always fits; B moved onto A fits only if
    // singleDirection is off.
    return (FirstId == moved && SecondId == target) || (!singleDirection && FirstId == target && SecondId == moved);
}

void PiecesMergesConfig::Init() {
    for (PiecesMergeCombination& combination : mergeCombinations) combination.Init();
}

bool PiecesMergesConfig::TryGetMergeInfo(const PieceTypeId& moved, const PieceTypeId& target,
                                         const PiecesMergeInfo*& info) const {
    const auto found = std::ranges::find_if(
        mergeCombinations, [&](const PiecesMergeCombination& one) { return one.IsValidInput(moved, target); });
    info = found == mergeCombinations.end() ? nullptr : &found->PiecesMergeInfo;
    return info;
}

}  // namespace Match3
