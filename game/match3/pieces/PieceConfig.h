#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/pieces/DamageInstance.h"

namespace Match3 {

class M3_DamageFilter;
class Piece;
class PieceConfig;

/// One kind of piece, or several: wherever settings speak of kinds, either will do.
class PieceConfigBase : public engine::DataAsset {
    DESCRIBED(PieceConfigBase, engine::DataAsset)
public:
    virtual std::vector<PieceConfig*> Configs() const = 0;
    int Count() const { return static_cast<int>(Configs().size()); }
    bool ContainsOrIs(const PieceTypeId& type) const;
};

/// One kind of the pieces that fall, are swapped and match.
class PieceConfig : public PieceConfigBase {
    DESCRIBED(PieceConfig, PieceConfigBase)
public:
    std::string sheetId;  ///< its name in the tables
    Template<Piece> piecePrefab;
    std::uint32_t scoreForDestruction = 20;
    bool destroyOnSwap = false;  ///< a swap sets it off
    bool notSwappable = false;
    bool diagonalMovementBlocked = false;
    Ref<M3_DamageFilter> damageFilter;
    bool blockDamagePropagation = false;  ///< what it doesn't take doesn't reach what lies behind it
    PieceTypeId TypeId;

    void InitId();
    bool IsMovable() const;
    bool CanPassFilter(const DamageInstance& damageInstance) const;
    bool CanOnlyReceiveDamageType(DamageType type) const;
    std::vector<PieceConfig*> Configs() const override { return {const_cast<PieceConfig*>(this)}; }

protected:
    void Loaded() override { InitId(); }
};

/// Several kinds under one name.
class PiecesConfigsCollection : public PieceConfigBase {
    DESCRIBED(PiecesConfigsCollection, PieceConfigBase)
public:
    std::vector<Ref<PieceConfig>> pieces;

    std::vector<PieceConfig*> Configs() const override;
};

/// A number that no other kind has in this run.
int NextKind();

}  // namespace Match3
