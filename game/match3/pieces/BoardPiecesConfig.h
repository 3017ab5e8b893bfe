#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/match3/core/PieceTypeId.h"

namespace Match3 {

class BackgroundPieceConfig;
class ForegroundPieceConfig;
class GroupsConfig;
class PieceConfig;
class PieceTypeBehaviour;
class PiecesMergeInfo;
class PiecesMergesConfig;

/// The catalogue of all that can lie on a board, of what matches, merges and follows rules of its own.
class BoardPiecesConfig : public engine::DataAsset {
    DESCRIBED(BoardPiecesConfig, engine::DataAsset)
public:
    std::string noTileId;  ///< stands in a table where the board has no cell, in capitals or not
    std::vector<Ref<PieceConfig>> piecesConfigs;
    std::vector<Ref<BackgroundPieceConfig>> backgroundPiecesConfigs;
    std::vector<Ref<ForegroundPieceConfig>> foregroundPiecesConfigs;
    Ref<GroupsConfig> groupsConfig;
    Ref<PiecesMergesConfig> piecesMergesConfig;
    std::vector<Ref<PieceTypeBehaviour>> piecesBehaviours;

    /// With any other kind.
    bool CanMerge(const PieceTypeId& type) const;
    bool TryGetMergeInfo(const PieceTypeId& moved, const PieceTypeId& target, const PiecesMergeInfo*& info) const;

    // What is wrong with the catalogue, for a report
    bool ArePiecesValid(std::string& report) const;
    bool AreLayerPiecesValid(std::string& report) const;
    bool AreMergesValid(std::vector<std::string>& missing) const;
    bool AreGroupsValid(std::vector<std::string>& missing) const;
    bool AreBehavioursValid(std::vector<std::string>& missing) const;

private:
    bool IsKnown(const PieceTypeId& type) const;
};

}  // namespace Match3
