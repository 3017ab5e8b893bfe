/*
 * Answers what the settings say about a kind of piece: its id, whether it moves and which damage
 * it takes. A single kind and a collection both answer through Configs, on which ContainsOrIs is
 * built.
 */
#include "game/match3/pieces/PieceConfig.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "game/match3/pieces/M3_DamageFilter.h"
#include "game/match3/pieces/Piece.h"

namespace Match3 {

DESCRIBE(PieceConfigBase) {}
DESCRIBE(PieceConfig) {
    FIELDS(sheetId, piecePrefab, scoreForDestruction, destroyOnSwap, notSwappable, diagonalMovementBlocked,
           damageFilter, blockDamagePropagation);
}
DESCRIBE(PiecesConfigsCollection) {
    FIELDS(pieces);
}

int NextKind() {
    // Counted up before it is returned, so the first kind gets 1.
    static int last = 0;
    return ++last;
}

bool PieceConfigBase::ContainsOrIs(const PieceTypeId& type) const {
    return std::ranges::any_of(Configs(), [&type](const PieceConfig* config) { return config->TypeId == type; });
}

void PieceConfig::InitId() {
    // A second call keeps the id, since others may already have stored it as a key.
    if (!TypeId) TypeId = PieceTypeId::CreateId(sheetId, NextKind());
}

bool PieceConfig::IsMovable() const {
    return piecePrefab && !piecePrefab->IsStatic();
}

bool PieceConfig::CanPassFilter(const DamageInstance& damageInstance) const {
    return damageInstance.Type == DamageType::Unfiltered || (damageFilter && damageFilter->CanPass(damageInstance));
}

bool PieceConfig::CanOnlyReceiveDamageType(DamageType type) const {
    // Without a filter only unfiltered damage gets through, in step with CanPassFilter.
    return damageFilter ? damageFilter->CanPassOnlyDamageType(type) : type == DamageType::Unfiltered;
}

std::vector<PieceConfig*> PiecesConfigsCollection::Configs() const {
    std::vector<PieceConfig*> all;
    // Empty entries are skipped, so callers may use the pointers unchecked.
    for (const Ref<PieceConfig>& piece : pieces)
        if (piece) all.push_back(piece);
    return all;
}

}  // namespace Match3
