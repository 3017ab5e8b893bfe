#pragma once

namespace Mechanics {
class LayerNode;
}  // namespace Mechanics

namespace Match3 {

class LayerPieceConfig;
class PieceConfigBase;

/// Says of which kinds the first pieces of a level are.
class IPiecesSourceSpawn {
public:
    virtual ~IPiecesSourceSpawn() = default;
    virtual bool TryGetPiecesConfigs(PieceConfigBase*& piecesConfigs) = 0;
};

/// Covers the board: it says what lies on a cell of a layer for which the level's table says nothing.
class ILayerPieceSourceSpawn {
public:
    virtual ~ILayerPieceSourceSpawn() = default;
    virtual bool TryGetPieceConfigForNode(const Mechanics::LayerNode& node, LayerPieceConfig*& config) = 0;
};

}  // namespace Match3
