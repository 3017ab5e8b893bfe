#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/pieces/DamageInstance.h"

namespace Match3 {

class BackgroundPiece;
class ForegroundPiece;
class LayerPieceConfig;
class M3_DamageFilter;

/// One kind of what lies behind or before the pieces, or several.
class LayerPieceConfigBase : public engine::DataAsset {
    DESCRIBED(LayerPieceConfigBase, engine::DataAsset)
public:
    virtual std::vector<LayerPieceConfig*> Configs() const = 0;
    int Count() const { return static_cast<int>(Configs().size()); }
    bool ContainsOrIs(const PieceTypeId& type) const;
};

/// What both layers share.
class LayerPieceConfig : public LayerPieceConfigBase {
    DESCRIBED(LayerPieceConfig, LayerPieceConfigBase)
public:
    std::string sheetId;
    std::uint32_t scoreForDestruction = 20;
    Ref<M3_DamageFilter> damageFilter;
    PieceTypeId TypeId;

    void InitId();
    bool CanPassFilter(const DamageInstance& damageInstance) const;
    bool CanOnlyReceiveDamageType(DamageType type) const;
    /// What is wrong with it, if it is.
    virtual bool Validate(std::string& message) const = 0;
    std::vector<LayerPieceConfig*> Configs() const override { return {const_cast<LayerPieceConfig*>(this)}; }

protected:
    void Loaded() override { InitId(); }
};

/// A kind that lies behind the pieces: something to be cleared or shown.
class BackgroundPieceConfig : public LayerPieceConfig {
    DESCRIBED(BackgroundPieceConfig, LayerPieceConfig)
public:
    Template<BackgroundPiece> piecePrefab;
    bool spawnsPieceAfterFullMatch = false;
    Ref<BackgroundPieceConfig> pieceToSpawn;  ///< comes in its place when it is cleared

    bool Validate(std::string& message) const override;
};

/// A kind that lies before the pieces, and covers them.
class ForegroundPieceConfig : public LayerPieceConfig {
    DESCRIBED(ForegroundPieceConfig, LayerPieceConfig)
public:
    Template<ForegroundPiece> piecePrefab;
    bool blockMovement = false;
    bool blockMatching = false;

    bool Validate(std::string& message) const override;
};

/// Several kinds under one name.
class LayerPiecesConfigsCollection : public LayerPieceConfigBase {
    DESCRIBED(LayerPiecesConfigsCollection, LayerPieceConfigBase)
public:
    std::vector<Ref<LayerPieceConfig>> pieces;

    std::vector<LayerPieceConfig*> Configs() const override;
};

}  // namespace Match3
