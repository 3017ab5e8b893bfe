/*
 * Fills the board: it keeps the pieces in play, chooses which kinds come, and creates pieces on
 * cells and on the layers behind and before them. When a level begins, its settings go into the
 * bag, and then SetSpawnStartingPieces decides what can be drawn from it. From there a kind passes
 * from the bag through Reported to SpawnFromSpawner, SpawnPieceAt and SpawnNewPiece, which hands
 * the piece to its node. Layer pieces take a shorter way, from their config through
 * SpawnLayerPiece to the node.
 */
#include "game/match3/board/SpawningBoard.h"

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/base/Pattern.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Report.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/match3/board/ISpawnSources.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/PieceMovement.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_ConfigManager.h"
#include "game/match3/core/M3_LevelDataSheet.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/ForegroundPiece.h"
#include "game/match3/pieces/LayerPieceConfig.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"

namespace Match3 {

using Root::Report;

DESCRIBE(SpawningBoard) {
    FIELDS(nodePrefab);
}

M3_MainConfig* SpawningBoard::MainConfig() {
    return M3_Managers::ConfigManager()->MainConfig();
}

M3_LevelDataSheet* SpawningBoard::LevelDataSheet() {
    const Ref<M3_LevelManager> level = M3_Managers::LevelManager();
    // Null when there is no level manager; NameAt and ReportSheetError both allow for that.
    return level ? level->Match3LevelDataSheet() : nullptr;
}

std::string SpawningBoard::NameAt(std::string_view layerId, const Cell& cell) {
    const M3_LevelDataSheet* const sheet = LevelDataSheet();
    Root::BoardLevelSheetData::Layer* layer = nullptr;
    if (!sheet || !sheet->BoardLevelData || !sheet->BoardLevelData->TryGetLayer(layerId, layer)) return {};
    // The casts also deal with negative cells: -1 becomes a huge number and fails the size check.
    // The layer is indexed by row first, and the column is checked against its own row, so rows
    // may differ in length.
    const auto row = static_cast<std::size_t>(cell.y);
    const auto column = static_cast<std::size_t>(cell.x);
    if (row >= layer->size() || column >= (*layer)[row].size() || !(*layer)[row][column]) return {};
    return (*layer)[row][column]->name;
}

void SpawningBoard::ReportSheetError(const std::string& problem) {
    const M3_LevelDataSheet* const sheet = LevelDataSheet();
    Report::SheetError(sheet ? sheet->SheetName : "", problem);
}

// What is in play

void SpawningBoard::AddPiece(Piece& piece) {
    // Without this check a piece added twice would put its movement into the second list twice as
    // well.
    if (pieces.Contains(piece)) return;
    pieces.Add(piece);
    if (piece.movement) piecesMovement.Add(piece.movement);
}

void SpawningBoard::RemovePiece(Piece& piece) {
    pieces.Remove(piece);
    // The movement has to be still attached at this point, or it would stay in the list after its
    // piece has left.
    if (piece.movement) piecesMovement.Remove(piece.movement);
}

void SpawningBoard::OnPieceMovementStart(const Piece* piece) {
    if (piece) M3_Managers::PieceMovementManager()->MovePieceToFill(piece->Index());
}

// Type is overwritten in either case; it is empty when the cell is outside the board or has no
// piece.
bool SpawningBoard::TryGetTypeAtPoint(const Cell& cell, PieceTypeId& type) const {
    const M3_Node* const node = NodeAt(cell);
    Piece* piece = nullptr;
    const bool isThere = node && node->TryGetPiece(piece);
    type = isThere ? piece->TypeId : PieceTypeId();
    return isThere;
}

// Which kinds come

void SpawningBoard::UpdatePiecesSpawnProbability(const Root::ROOT_LevelSettings& settings) {
    // Larger numbers in the settings are cut to this, so "25000" weighs the same as "10000".
    constexpr std::int64_t heaviest = 10'000;
    chance.Seed(static_cast<std::uint64_t>(engine::Random::Shared().Below(std::numeric_limits<int>::max())));
    // Cleared with the bag, so that each new set of weights can report an empty bag once more.
    isEmptyBagReported = false;
    bag.Reset();
    M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    for (const PieceTypeId& type : kinds.UsedPiecesTypes()) {
        PieceConfig* config = nullptr;
        const std::string* const text = settings.Rows.Find(type.ToString());
        // Only movable kinds with a row in the settings can get a weight; the others are left out
        // silently.
        if (!text || !kinds.TryGetPieceConfig(type, config) || !config->IsMovable()) continue;
        const auto weight = engine::text::ToInteger(*text);
        // Three cases: unreadable or negative text is reported, zero keeps the kind out without a
        // report, and a positive number becomes the weight.
        if (!weight || *weight < 0)
            Report::CodeError(
                "Couldn't parse int value from probability Key - {0}. It needs to be a non negative "
                "number. Piece will not be spawned.",
                *text);
        else if (*weight > 0)
            bag.SetWeight(type, static_cast<int>(std::min(*weight, heaviest)));
    }
    // Counts only kinds that got a positive weight. Too few are reported, but the level goes on
    // with them.
    const std::size_t count = bag.Weights().Count();
    if (count < 3)
        Report::Error(
            "There is only {0} available node types to spawn, according to probability values from "
            "sheets. It's too few.",
            count);
    FillPredeterminedSpawnQueue(settings);
}

/// "3a2b": three of the kind a, then two of the kind b.
void SpawningBoard::FillPredeterminedSpawnQueue(const Root::ROOT_LevelSettings& settings) {
    static const engine::Pattern countAndType(R"((\d+)[^\d\W]+)");
    const std::string* const text = settings.Rows.Find(M3_CONSTANTS::LEVEL_SETTINGS_PREDETERMINED_SPAWN);
    if (!text) return;
    // Used to walk through the matches, not to change the text. In "3a2b" the first match is "3a":
    // the group "3" is the count, and cutting off its length leaves "a" as the kind. Entries with
    // an unknown kind, a zero count or a count beyond an int are skipped singly.
    countAndType.Replace(*text, [this](const engine::Pattern::Match& match) {
        const auto count = engine::text::ToInteger(match.group);
        PieceTypeId type;
        const bool isKnown =
            M3_Managers::PiecesManager()->IsPieceSheetIdValid(match.whole.substr(match.group.size()), type);
        if (isKnown && count && *count > 0 && *count <= std::numeric_limits<int>::max())
            bag.AddToList(type, static_cast<int>(*count));
        return std::string();
    });
}

PieceTypeId SpawningBoard::GetNextRandomPieceId() {
    return Reported(bag.Next(chance));
}

PieceTypeId SpawningBoard::GetRandomPieceTypeForPosition(const Cell& cell) {
    return Reported(bag.NextFor(cell, chance));
}

/// A cell without a piece would be asked about in every frame.
PieceTypeId SpawningBoard::Reported(const PieceTypeId& type) {
    // The flag is touched only when the type is empty, so successful draws before it don't use up
    // the one report.
    if (!type && !std::exchange(isEmptyBagReported, true))
        Report::Error("No kind of piece can come to this board: none has a weight among the level's settings.");
    return type;
}

void SpawningBoard::AddPiecesSourceSpawn(IPiecesSourceSpawn* source) {
    // The same source is kept only once, however often it is added.
    if (std::ranges::find(piecesSpawnSources, Ref(source)) == piecesSpawnSources.end())
        piecesSpawnSources.emplace_back(source);  // it comes again with every level
}

void SpawningBoard::SetSpawnStartingPieces() {
    bag.Empty();
    // Sources that no longer exist are dropped first; only if none is left do all kinds start. The
    // living ones remain for the next call.
    std::erase(piecesSpawnSources, nullptr);
    if (piecesSpawnSources.empty()) return bag.StartAll();
    for (const Ref<IPiecesSourceSpawn>& source : piecesSpawnSources) {
        PieceConfigBase* configs = nullptr;
        if (!source->TryGetPiecesConfigs(configs) || !configs) continue;
        for (const PieceConfig* const config : configs->Configs()) bag.Start(config->TypeId);
    }
}

// Pieces come to a cell

Piece* SpawningBoard::SpawnNewPiece(const PieceTypeId& type, M3_Node& node, const Cell& spawnPosition,
                                    Vector2 offset) {
    // The cell is emptied before the new piece is known to exist. When null comes back, the old
    // piece is gone all the same.
    node.RemovePieceInstantly();
    Piece* const piece = M3_Managers::PiecesManager()->GetPieceByNodeId(type);
    if (!piece) return nullptr;
    piece->object->transform.SetAnchoredPosition(GetPositionFromPoint(spawnPosition) + offset);
    node.SetPiece(piece);
    // The node may not have kept the piece, so the piece is asked for its node. OnSpawned runs
    // only for one that has its place.
    M3_Node* own = nullptr;
    if (!piece->TryGetNode(own)) return nullptr;  // it was too large for its place, and has gone again
    piece->OnSpawned();
    return piece;
}

Piece* SpawningBoard::SpawnPieceAt(M3_Node& node, const PieceTypeId& type, const Cell& spawnPosition) {
    Piece* const piece = SpawnNewPiece(type, node, spawnPosition);
    // A piece without movement is still returned, but is not set falling.
    if (piece && piece->movement) {
        piece->movement->StartMovement();
        piece->movement->SetSpeed(MainConfig()->MaxPieceSpeed());
    }
    return piece;
}

Piece* SpawningBoard::SpawnFromSpawner(M3_Node& spawner) {
    const PieceTypeId type = GetNextRandomPieceId();
    // The piece belongs to the spawner's cell from the start but appears one row before it: for
    // (3, 0) at (3, -1). An empty type leaves the cell untouched.
    Piece* const piece = type ? SpawnPieceAt(spawner, type, spawner.Index + Cell{0, -1}) : nullptr;
    if (piece) GrowIn(*piece);
    return piece;
}

/// Nobody sees it before it has come past the board's edge.
void SpawningBoard::GrowIn(Piece& piece) const {
    constexpr float hiddenTime = 0.2F;
    constexpr float growingTime = 0.12F;
    // The scale must be zero at once, since the tween begins only after its delay. Full size is
    // reached at 0.2 + 0.12 = 0.32, by time alone, wherever the piece is by then.
    piece.object->transform.SetScale(0.0F);
    engine::ScaleTo(*piece.object, SizeOfAPiece(), growingTime).After(hiddenTime);
}

// Searches straight up the column from the cell and stops at the first thing that decides. Pieces
// that could slide in from the side are not considered, nor is a piece on the cell itself.
bool SpawningBoard::WillBeFilledSoon(const Cell& cell) const {
    const M3_Node* const node = NodeAt(cell);
    if (!node) return false;
    // A spawner fills its own cell, so only the foreground on it can prevent that.
    if (node->IsWithSpawner) return !node->ForegroundBlocksMovement();
    M3_Node* above = nullptr;
    // The first round starts from the cell itself, as above is still null; each later round starts
    // from the neighbour found last. The loop ends at the top of the column.
    while ((above ? above : node)->TryGetTopNeighbour(above)) {
        if (above->ForegroundBlocksMovement()) return false;
        Piece* piece = nullptr;
        if (above->TryGetPiece(piece)) {
            // A static piece closes the column, even on a cell with a spawner, because this comes
            // before the spawner check. A moving one is taken as on its way down. One that merely
            // rests decides nothing, and the search goes on above it.
            if (piece->IsStatic()) return false;
            if (piece->IsMoving()) return true;
        }
        if (above->IsWithSpawner) return true;
    }
    return false;
}

void SpawningBoard::ForcePieceRemoveAtPoint(const Cell& cell) const {
    if (M3_Node* const node = NodeAt(cell)) node->RemovePieceInstantly();
}

bool SpawningBoard::TryToForceChangeValueAt(const Cell& cell, const PieceTypeId& type, Piece*& newPiece) {
    newPiece = nullptr;
    M3_Node* const node = NodeAt(cell);
    if (!node) return false;
    Piece* old = nullptr;
    // Taken before SpawnNewPiece removes the old piece. If that one was halfway through a fall,
    // the new piece appears at the same spot and not at the cell's centre.
    const Vector2 place =
        node->TryGetPiece(old) ? old->object->transform.AnchoredPosition() : node->AnchoredPosition();
    newPiece = SpawnNewPiece(type, *node);
    if (newPiece) newPiece->object->transform.SetAnchoredPosition(place);
    // False can also mean that the old piece was removed and no new one came, not only that the
    // cell doesn't exist.
    return newPiece;
}

void SpawningBoard::ForceChangeValueAtPoint(const Cell& cell, const PieceTypeId& type) {
    Piece* newPiece = nullptr;
    if (TryToForceChangeValueAt(cell, type, newPiece)) M3_Managers::PieceMovementManager()->OnPieceChanged();
}

// The layers

void SpawningBoard::AddFillingBackgroundSource(ILayerPieceSourceSpawn* source) {
    // The order of adding matters: TryGetBackgroundPieceConfigFromSources takes the first offer
    // that fits.
    backgroundSources.emplace_back(source);
}

bool SpawningBoard::TryGetBackgroundPieceConfigFromSources(const M3_BackgroundNode& node,
                                                           BackgroundPieceConfig*& config) const {
    for (const Ref<ILayerPieceSourceSpawn>& source : backgroundSources) {
        LayerPieceConfig* offered = nullptr;
        if (!source || !source->TryGetPieceConfigForNode(node, offered)) continue;
        // An offer that is no background config fails the cast and sets config to null; the next
        // source is then asked.
        if ((config = dynamic_cast<BackgroundPieceConfig*>(offered))) return true;
    }
    config = nullptr;
    return false;
}

namespace {

// Shared by both layers, which differ only in their types and depth. With no config or no copy it
// returns before it touches the node, so whatever lies there stays.
template <class TConfig, class TNode>
void SpawnLayerPiece(TConfig* config, TNode& node, Object* parent, const std::string& layerId, float depth) {
    auto* const piece = config ? config->piecePrefab.Copy(parent) : nullptr;
    if (!piece) return;
    node.SetPiece(*piece);
    piece->Init(config->TypeId, config, layerId);
    piece->object->transform.SetDepth(depth);
    piece->MoveTo(node.MainNode()->AnchoredPosition());
}

}  // namespace

void SpawningBoard::SpawnNewBackgroundPiece(const PieceTypeId& type, M3_BackgroundNode& node, Object* parent,
                                            const std::string& layerId) const {
    BackgroundPieceConfig* config = nullptr;
    // The result needs no check: config starts as null, and SpawnLayerPiece does nothing for null.
    M3_Managers::PiecesManager()->TryGetBackgroundPieceConfig(type, config);
    SpawnLayerPiece(config, node, parent, layerId, BACK_PIECES_LOCAL_POS_Z);
}

void SpawningBoard::SpawnNewForegroundPiece(const PieceTypeId& type, M3_ForegroundNode& node, Object* parent,
                                            const std::string& layerId) const {
    ForegroundPieceConfig* config = nullptr;
    M3_Managers::PiecesManager()->TryGetForegroundPieceConfig(type, config);
    SpawnLayerPiece(config, node, parent, layerId, FORE_PIECES_LOCAL_POS_Z);
}

void SpawningBoard::TrySpawnNewBackgroundPieceFromPiece(const BackgroundPiece& destroyed) const {
    M3_BackgroundNode* node = nullptr;
    if (!destroyed.MainNode || !destroyed.MainNode->TryGetBackgroundNode(node)) return;
    const BackgroundPieceConfig& old = *destroyed.PieceConfig;
    // The destroyed piece's own config goes first; the sources are asked only when it names no
    // successor. If neither gives one, the cell's background stays without a new piece.
    BackgroundPieceConfig* next = old.spawnsPieceAfterFullMatch ? old.pieceToSpawn.Get() : nullptr;
    if (!next) TryGetBackgroundPieceConfigFromSources(*node, next);
    // The successor takes over parent and layer id from the destroyed piece, so it belongs to the
    // same layer.
    if (next && next->TypeId)
        SpawnNewBackgroundPiece(next->TypeId, *node, destroyed.object->Parent(), destroyed.LayerId);
}

}  // namespace Match3
