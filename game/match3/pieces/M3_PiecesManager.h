#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/pieces/ShapePattern.h"

namespace Root {
class ICoroutineAction;
}  // namespace Root

namespace Match3 {

class BackgroundPieceConfig;
class BoardPiecesConfig;
class ForegroundPieceConfig;
class GroupConfig;
class GroupsConfig;
class PieceTypeBehaviour;

/// Knows every kind of piece by its id and by its name in the tables, which shapes match on the present level, and
/// hands out pieces. Those that leave the board wait here for their next turn.
class M3_PiecesManager : public Component {
    DESCRIBED(M3_PiecesManager, Component)
public:
    std::vector<std::shared_ptr<Root::ICoroutineAction>> AdditionalStartingActions;  ///< of the next level
    Signal<> OnPiecesIdsInitialized;

    /// For a new level.
    void Init();
    bool PiecesIdsInitialized() const { return piecesIdsInitialized; }

    // Kinds
    const std::vector<PieceTypeId>& UsedPiecesTypes() const { return types; }
    std::vector<PieceTypeId> UsedBackgroundPiecesTypes() const;
    std::vector<PieceTypeId> UsedForegroundPiecesTypes() const;
    bool TryGetPieceConfig(const PieceTypeId& type, PieceConfig*& config) const;
    bool TryGetBackgroundPieceConfig(const PieceTypeId& type, BackgroundPieceConfig*& config) const;
    bool TryGetForegroundPieceConfig(const PieceTypeId& type, ForegroundPieceConfig*& config) const;
    bool IsPieceSheetIdValid(const std::string& sheetId, PieceTypeId& type) const;

    // Matches
    bool IsMatchable(const PieceTypeId& type) const { return groups.Contains(type); }
    /// Whether the cells would match if they held this kind.
    bool HasShape(const PieceTypeId& type, const Cells& cells) const;
    /// Leaves of the group what its shapes cover; false when none fits.
    bool TryMatchGroupShapes(MatchedGroup& group) const;

    // Pieces
    Piece* GetPieceByNodeId(const PieceTypeId& type);
    Routine CreatePool();
    void StartPoolCreation() { Start(CreatePool()); }
    bool IsPoolInitialized() const { return isPoolInitialized; }
    void ClearPool();

private:
    /// One entry of the settings, made ready for the level.
    struct Group {
        std::vector<ShapePattern> shapes;
        MatchedGroup::Outcome outcome;
    };

    bool ValidateBoardPiecesConfig(const BoardPiecesConfig* config) const;
    void RegisterKinds(const BoardPiecesConfig& config);
    template <class Config>
    void Register(const std::vector<Ref<Config>>& list, OrderedMap<PieceTypeId, Ref<Config>>& known);
    void InitializeGroupConfigs(const GroupsConfig* config);
    static bool IsOpen(const GroupConfig& group);
    int GetPoolSize(const PieceTypeId& type) const;
    Piece* CreatePiece(const PieceTypeId& type);

    Ref<BoardPiecesConfig> catalogue;
    std::vector<Ref<PieceTypeBehaviour>> knownBehaviours;  ///< of all catalogues that were played
    OrderedMap<PieceTypeId, Ref<PieceConfig>> configs;
    OrderedMap<PieceTypeId, Ref<BackgroundPieceConfig>> backgroundConfigs;
    OrderedMap<PieceTypeId, Ref<ForegroundPieceConfig>> foregroundConfigs;
    std::vector<PieceTypeId> types;
    OrderedMap<std::string, PieceTypeId> typesByName;
    OrderedMap<PieceTypeId, std::vector<std::shared_ptr<Group>>> groups;
    OrderedMap<PieceTypeId, std::vector<Ref<Piece>>> pool;
    bool piecesIdsInitialized = false;
    bool isPoolInitialized = false;
};

}  // namespace Match3
