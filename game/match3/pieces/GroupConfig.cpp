/*
 * Registers the fields of match groups and their shapes, and answers what a group offers: its
 * drawings and the piece it spawns.
 */
#include "game/match3/pieces/GroupConfig.h"

#include "engine/data/Describe.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

DESCRIBE(M3_PatternShape) {
    FIELDS(enableRotation, rows);
}
DESCRIBE(GroupShapeBase) {}
DESCRIBE(GroupShape) {
    FIELDS(shape);
}
DESCRIBE(GroupShapesCollection) {
    FIELDS(shapes);
}
DESCRIBE(GroupConfig) {
    FIELDS(shapes, pieces, startingLevel, spawnsPiece, pieceToSpawnConfig, spawnsObject, objectToSpawn,
           objectsAmount, onMatch);
}
DESCRIBE(GroupsConfig) {
    FIELDS(groupsConfigs);
}

// The pointers lead into the shape assets, which must outlive the list. Empty entries are skipped.
std::vector<const M3_PatternShape*> GroupShapesCollection::Shapes() const {
    std::vector<const M3_PatternShape*> all;
    for (const Ref<GroupShape>& shape : shapes)
        if (shape) all.push_back(&shape->shape);
    return all;
}

// Without a config the id is empty, which tests as false.
PieceTypeId GroupConfig::PieceToSpawnTypeId() const {
    return pieceToSpawnConfig ? pieceToSpawnConfig->TypeId : PieceTypeId();
}

}  // namespace Match3
