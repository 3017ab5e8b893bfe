#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class GroupShape;
class PieceConfig;
class PieceConfigBase;

/// A drawing of cells that make a match.
struct M3_PatternShape {
    RECORD(M3_PatternShape)
    bool enableRotation = false;    ///< it also matches when it is turned; never mirrored
    std::vector<std::string> rows;  ///< from the top: "111" or "010"
};

/// One drawing, or several.
class GroupShapeBase : public engine::DataAsset {
    DESCRIBED(GroupShapeBase, engine::DataAsset)
public:
    virtual std::vector<const M3_PatternShape*> Shapes() const = 0;
};

class GroupShape : public GroupShapeBase {
    DESCRIBED(GroupShape, GroupShapeBase)
public:
    M3_PatternShape shape;
    std::vector<const M3_PatternShape*> Shapes() const override { return {&shape}; }
};

class GroupShapesCollection : public GroupShapeBase {
    DESCRIBED(GroupShapesCollection, GroupShapeBase)
public:
    std::vector<Ref<GroupShape>> shapes;
    std::vector<const M3_PatternShape*> Shapes() const override;
};

/// Which shapes match for some kinds of pieces, from which level on, and what such a match leaves behind.
class GroupConfig : public engine::DataAsset {
    DESCRIBED(GroupConfig, engine::DataAsset)
public:
    Ref<GroupShapeBase> shapes;
    Ref<PieceConfigBase> pieces;
    std::string startingLevel;  ///< empty for all levels
    bool spawnsPiece = true;
    Ref<PieceConfig> pieceToSpawnConfig;
    bool spawnsObject = false;
    Template<Object> objectToSpawn;
    int objectsAmount = 1;
    engine::Event<> onMatch;

    PieceTypeId PieceToSpawnTypeId() const;
};

/// All groups of the game, the most valuable first.
class GroupsConfig : public engine::DataAsset {
    DESCRIBED(GroupsConfig, engine::DataAsset)
public:
    std::vector<Ref<GroupConfig>> groupsConfigs;
};

}  // namespace Match3
