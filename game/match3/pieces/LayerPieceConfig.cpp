/*
 * Decides which damage a layer piece's kind takes, and gives single kinds and collections one way
 * to be searched. Configs() yields the kinds, one or several, and ContainsOrIs looks through them
 * by id.
 */
#include "game/match3/pieces/LayerPieceConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_DamageFilter.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(LayerPieceConfigBase) {}
DESCRIBE(LayerPieceConfig) {
    FIELDS(sheetId, scoreForDestruction, damageFilter);
}
DESCRIBE(BackgroundPieceConfig) {
    FIELDS(piecePrefab, spawnsPieceAfterFullMatch, pieceToSpawn);
}
DESCRIBE(ForegroundPieceConfig) {
    FIELDS(piecePrefab, blockMovement, blockMatching);
}
DESCRIBE(LayerPiecesConfigsCollection) {
    FIELDS(pieces);
}

bool LayerPieceConfigBase::ContainsOrIs(const PieceTypeId& type) const {
    return std::ranges::any_of(Configs(),
                               [&type](const LayerPieceConfig* config) { return config->TypeId == type; });
}

void LayerPieceConfig::InitId() {
    // An id that is already there is kept, so a second call changes nothing.
    if (!TypeId) TypeId = PieceTypeId::CreateId(sheetId, NextKind());
}

bool LayerPieceConfig::CanPassFilter(const DamageInstance& damageInstance) const {
    // Without a filter only unfiltered damage gets through.
    return damageInstance.Type == DamageType::Unfiltered || (damageFilter && damageFilter->CanPass(damageInstance));
}

bool LayerPieceConfig::CanOnlyReceiveDamageType(DamageType type) const {
    // Follows the same rule as CanPassFilter: with no filter, Unfiltered is the one type that
    // passes, so asking for Match gives false.
    return damageFilter ? damageFilter->CanPassOnlyDamageType(type) : type == DamageType::Unfiltered;
}

namespace {

bool HasPrefab(bool hasPrefab, std::string& message) {
    // The message is emptied on success too, so no older text is left in it.
    message = hasPrefab ? "" : "Has no prefab.";
    return hasPrefab;
}

}  // namespace

bool BackgroundPieceConfig::Validate(std::string& message) const {
    return HasPrefab(static_cast<bool>(piecePrefab), message);
}

bool ForegroundPieceConfig::Validate(std::string& message) const {
    return HasPrefab(static_cast<bool>(piecePrefab), message);
}

std::vector<LayerPieceConfig*> LayerPiecesConfigsCollection::Configs() const {
    std::vector<LayerPieceConfig*> all;
    // Empty entries are left out, as ContainsOrIs reads each config without a check.
    for (const Ref<LayerPieceConfig>& piece : pieces)
        if (piece) all.push_back(piece);
    return all;
}

}  // namespace Match3
