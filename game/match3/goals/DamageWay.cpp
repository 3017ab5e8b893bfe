/*
 * Looks up the cover and the piece of a node once, then answers questions about one damage against
 * them. A null pointer means that nothing is in the way.
 */
#include "game/match3/goals/DamageWay.h"

#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"

namespace Match3 {

DamageWay::DamageWay(M3_Node& node, const DamageInstance& damage) : node(node), damage(damage) {
    node.TryGetForegroundPiece(cover);
    node.TryGetPiece(piece);
}

bool DamageWay::IsOpen() const {
    return !cover || cover->CanReceive(damage);
}

int DamageWay::CoverDurability() const {
    return cover ? cover->Durability() : 0;
}

bool DamageWay::IsOnlyForCover() const {
    // An absent cover answers true, so callers can join this with the next layer's answer by &&.
    return !cover || cover->PieceConfig->CanOnlyReceiveDamageType(damage.Type);
}

bool DamageWay::PassesPiece(bool avoidPowerups) const {
    // With avoidPowerups set, a power-up blocks the way even if it could take the damage.
    return !piece || (piece->CanReceive(damage) && !(avoidPowerups && dynamic_cast<M3_PowerUpPiece*>(piece)));
}

bool DamageWay::IsOnlyForPiece() const {
    return !piece || piece->CanOnlyReceiveDamageType(damage.Type);
}

}  // namespace Match3
