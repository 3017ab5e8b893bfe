/*
 * Carries a match-3 level from building its board to adding up its points. OnStart launches Begin,
 * which waits for the piece pool, fills the board and turns input on after the starting sequence.
 * MoveSearch supplies cells and directions, and the two TryGetPotential methods turn them into a
 * CharacterMove with its action and the pieces it would hit, undoing any trial swap before they
 * return. Points arrive through events that ConnectScores ties to the score methods, where
 * groupsOfSwap is shared by the double match and the combo.
 */
#include "game/match3/board/M3_GameplayCore.h"

#include <array>
#include <cmath>

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Pointer.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/board/MatchedGroup.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/BackgroundPiece.h"
#include "game/match3/pieces/M3_PiecesManager.h"
#include "game/match3/pieces/M3_PowerUpPiece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/platform/ROOT_AudioManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerController.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(GameplayCore, M3_GameplayCore)

DESCRIBE(M3_GameplayCore) {
    FIELDS(InSelectionMode);
    CALLS(ToggleInput, CancelSelectionMode);
}

// The start

void M3_GameplayCore::InnerInit() {
    IsRunning = InSelectionMode = false;
    const Ref<M3_PiecesManager> pieces = M3_Managers::PiecesManager();
    // Disconnecting first keeps a single connection however often this runs. Ids that are ready
    // already are handled at once instead of waiting for the event.
    pieces->OnPiecesIdsInitialized.Disconnect(this, &M3_GameplayCore::ConnectScores);
    pieces->OnPiecesIdsInitialized.Connect(this, &M3_GameplayCore::ConnectScores);
    if (pieces->PiecesIdsInitialized()) ConnectScores();
}

void M3_GameplayCore::OnStart() {
    Interrupted = false;
    object->SetActive(true);
    Start(Begin(), beginning);
}

/// Who leaves while the pieces still come takes the board along.
void M3_GameplayCore::Finish(bool interrupted) {
    beginning.Stop();
    BaseGameplayCore::Finish(interrupted);
}

Routine M3_GameplayCore::Begin() {
    co_await Until([] { return M3_Managers::PiecesManager()->IsPoolInitialized(); });
    M3_BoardManager& board = *M3_Managers::BoardManager();
    // The movement manager must know the core and the board before pieces are put on it, and the
    // check for possible moves needs those pieces, so the order of these steps matters.
    M3_Managers::PieceMovementManager()->Init(*this, board);
    board.InstantiateBoard();
    if (!board.HasPossibleMoves()) M3_LevelFinishManager::LeaveToMap();  // the board has said why
    if (const M3_IngameMenu* const menu = M3_IngameMenu::Now()) menu->SetSelectableGroupOnGameplayStart();
    M3_Managers::EventManager()->BoardInitialized.Raise();
    IsRunning = true;
    co_await board.Sequences().StartingSequenceCoroutine();
    // Comes last: listeners of BoardInitialized find a built board, but the starting sequence has
    // still to run by then.
    inputEnabled = true;
}

// The player's hand

bool M3_GameplayCore::BlockPlayerGameplayInput() const {
    return !inputEnabled || M3_Managers::LevelFinishManager()->IsGameEndInProgress() ||
           M3_Managers::PieceMovementManager()->InputBlocked();
}

void M3_GameplayCore::OnUpdate(float) {
    // Only the frame in which the press goes down counts. A press on a piece leaves the mode on,
    // for SelectBoardPiece to end it; one on the interface, on nothing or on an object without a
    // Piece calls the spell off.
    if (!InSelectionMode || !engine::Input::Main().press.wentDown) return;
    Object* touched = nullptr;
    const bool isInWorld =
        !engine::Pointers::IsOverInterface() &&
        Root::ROOT_PlayerController::TryGetTargetGameObject(Root::ROOT_InputManager::MousePosition(), touched);
    if (!isInWorld || !touched->Get<Piece>()) CancelSelectionMode();
}

// Entering, choosing and cancelling all pass through here, so the flag and the highlighting change
// together. On leaving, TryShowAutomaticHints decides for itself whether the settings want the
// hints back.
void M3_GameplayCore::ToggleSelectionMode(bool value) {
    InSelectionMode = value;
    M3_Managers::BoardManager()->HighlightPieces(value);
    if (!value) M3_Managers::HintManager()->TryShowAutomaticHints();
    M3_IngameMenu* const menu = M3_IngameMenu::Now();
    if (menu && M3_Managers::HintManager()->HintsEnabled()) menu->ResetBoardSelectableGroup();
}

void M3_GameplayCore::SwitchIntoNodeSelectionMode(std::function<void(Piece&)> action) {
    spellActionToActivateOnPieceSelected = std::move(action);
    ToggleSelectionMode(true);
}

void M3_GameplayCore::SelectBoardPiece(Piece& piece) {
    ToggleSelectionMode(false);
    // Calls a copy, so the action may itself start or cancel a selection without destroying the
    // function that is running. The mode is off by then, so one that the action starts anew stays
    // on.
    if (const auto action = spellActionToActivateOnPieceSelected) action(piece);
}

void M3_GameplayCore::CancelSelectionMode() {
    ToggleSelectionMode(false);
    spellActionToActivateOnPieceSelected = nullptr;
}

// Moves

namespace {

// Adds to what counts already holds, so the hits of a power-up and a match can be summed in one
// map. Null nodes and cells without a piece are passed over.
template <class Nodes>
void CountTypes(const Nodes& nodes, OrderedMap<PieceTypeId, int>& counts) {
    for (const auto& node : nodes) {
        Piece* piece = nullptr;
        if (node && node->TryGetPiece(piece)) ++counts[piece->TypeId];
    }
}

}  // namespace

const std::vector<MoveSearch::Move>& M3_GameplayCore::PossibleMoves() const {
    return search.Find(*M3_Managers::BoardManager());
}

std::vector<CharacterMove> M3_GameplayCore::FindAllPossibleMoves() const {
    std::vector<CharacterMove> moves;
    const M3_BoardManager& board = *M3_Managers::BoardManager();
    // This walks the list kept inside search, so nothing called in the loop may ask for
    // PossibleMoves again.
    for (const auto& [cell, direction] : PossibleMoves()) {
        CharacterMove move;
        M3_Node& node = *board.NodeAt(cell);
        // A zero direction stands for a double click. Cell (2, 3) with direction (1, 0) is tried
        // as a swap with (3, 3).
        if (direction == Cell{} ? TryGetPotentialDoubleClickAction(node, move)
                                : TryGetPotentialSwapAction(node, *board.NodeAt(cell + direction), move))
            moves.push_back(std::move(move));
    }
    return moves;
}

// On false the move is left untouched. On success DirectionToMove stays unset, which is how the
// hint manager tells a double click from a swap.
bool M3_GameplayCore::TryGetPotentialDoubleClickAction(M3_Node& node, CharacterMove& move) const {
    M3_PowerUpPiece* powerUp = nullptr;
    if (node.ForegroundExists() || !node.TryGetPieceOfType(powerUp) || !powerUp->ReactsToDoubleClick())
        return false;
    move = {};
    move.Move = [piece = Ref(powerUp)] {
        if (piece) piece->OnPointerDoubleClick();
    };
    CountTypes(powerUp->GetPotentialDamagedNodes(), move.MatchedTypesAndCount);
    move.PieceToMove = node.Index;
    move.IsSpecialTileActivation = true;
    return true;
}

// Tries a merge into a power-up first, then a piece set off by the swap itself, then a match at
// the target. Past the first check move is already being filled, so a caller must drop it when the
// result is false.
bool M3_GameplayCore::TryGetPotentialSwapAction(M3_Node& source, M3_Node& target, CharacterMove& move) const {
    Piece* piece = nullptr;
    Piece* partner = nullptr;
    if (source.ForegroundExists() || target.ForegroundExists() || !source.TryGetPiece(piece) ||
        !target.TryGetPiece(partner))
        return false;
    move = {};
    move.Move = [from = source.Index, to = target.Index] {
        M3_Managers::PieceMovementManager()->TryToSwapPieces(from, to);
    };
    move.PieceToMove = source.Index;
    move.DirectionToMove = target.Index - source.Index;
    PieceTypeId created;
    if (MoveSearch::MergesIntoPowerUp(piece->TypeId, partner->TypeId, created)) {
        CountHitsOf(created, target.Index, move);
        return true;
    }

    std::shared_ptr<MatchedGroup> group;
    // Until the second DoFakeSwap the pieces stand exchanged, so the match and the hits are worked
    // out as if the move had been made. A return between the two calls would leave the board
    // changed.
    source.DoFakeSwap(target);
    // Exchanging two pieces of one type alters nothing, so no match is looked for then.
    if (piece->TypeId != partner->TypeId) M3_Managers::BoardManager()->Groups().TryGetMatchedGroup(target, group);
    move.IsSpecialTileActivation = piece->DestroyOnSwap() && !piece->ReactsToDoubleClick();
    if (auto* const powerUp = dynamic_cast<M3_PowerUpPiece*>(piece); powerUp && move.IsSpecialTileActivation)
        CountTypes(powerUp->GetPotentialDamagedNodes(), move.MatchedTypesAndCount);
    source.DoFakeSwap(target);
    if (!group) return move.IsSpecialTileActivation;
    for (const Ref<Piece>& matched : group->Pieces) ++move.MatchedTypesAndCount[matched->TypeId];
    if (move.IsSpecialTileActivation) return true;
    move.PositionsForHint = group->Positions();
    // The moving piece is not on the target yet. Moving (2, 3) to (3, 3) for a match on (3, 3),
    // (4, 3) and (5, 3) leaves the last two here, and the hint adds (2, 3) itself.
    move.PositionsForHint->Remove(target.Index);
    return true;
}

/// What a new power-up would hit from there.
void M3_GameplayCore::CountHitsOf(const PieceTypeId& type, const Cell& cell, CharacterMove& move) {
    // Borrows a real piece to ask what it would hit from the cell, without setting it into a node.
    // It must be removed again on every path after this, also when it turns out not to be a
    // power-up.
    Piece* const sample = M3_Managers::PiecesManager()->GetPieceByNodeId(type);
    if (!sample) return;
    sample->SetIndex(cell);
    if (auto* const powerUp = dynamic_cast<M3_PowerUpPiece*>(sample))
        CountTypes(powerUp->GetPotentialDamagedNodes(), move.MatchedTypesAndCount);
    sample->InstantRemoveOfPiece();
}

void M3_GameplayCore::DestroyAllPieceType() const {
    M3_BoardManager& board = *M3_Managers::BoardManager();
    board.DestroyAllPiecesOfType(board.Bag().GetNextRandomPieceId());
}

// Points

void M3_GameplayCore::ConnectScores() {
    M3_EventManager& events = *M3_Managers::EventManager();
    const M3_PiecesManager& kinds = *M3_Managers::PiecesManager();
    const auto listen = [this](auto& event, const PieceTypeId& type, auto operation) {
        event.Unsubscribe(type, this, operation);  // levels share most kinds
        event.Subscribe(type, this, operation);
    };
    for (const PieceTypeId& type : kinds.UsedPiecesTypes())
        listen(events.PieceDestroyed, type, &M3_GameplayCore::AddScoreForPiece);
    for (const PieceTypeId& type : kinds.UsedBackgroundPiecesTypes())
        listen(events.BackPieceDestroyed, type, &M3_GameplayCore::AddScoreForLayerPiece);
    // The exchange yields the old value, so only the first call goes on. The lambdas below are not
    // disconnected anywhere here, and connecting them twice would count each group twice.
    if (std::exchange(scoreEventsAssigned, true)) return;
    events.ComboMatched.Connect(this, &M3_GameplayCore::ScoreCombo);
    events.PlayerPerformedAction.Connect(this, [this] { groupsOfSwap = 0; });
    events.GroupScoredByMove.Connect(this, [this](MatchedGroup*) {
        // Testing for exactly 2 pays the double match once per action; a third group adds nothing.
        // PlayerPerformedAction sets the count back to 0.
        if (++groupsOfSwap == 2) ScoreDoubleMatch();
    });
}

void M3_GameplayCore::AddScoreForPiece(Piece* piece) {
    Managers::ScoreManager()->AddScore(piece->PieceConfigData->scoreForDestruction, piece->object);
}
void M3_GameplayCore::AddScoreForLayerPiece(BackgroundPiece* piece) {
    Managers::ScoreManager()->AddScore(piece->PieceConfig->scoreForDestruction, piece->object);
}

namespace {

/// Words over the board.
void Praise(const char* textId, GameSoundMarker sound, Vector2 offset) {
    Managers::AudioManager()->OnPlayLevelSound(sound, nullptr);
    const Vector3 place = M3_Managers::BoardManager()->boardParent->transform.WorldPosition();
    Managers::UIManager()->ScoreLabelCanvas()->ShowTextLabel({place.x + offset.x, place.y + offset.y, place.z},
                                                             (*Managers::LangManager())[textId]);
}

struct Combo {
    const char* textId;
    GameSoundMarker sound;
};
constexpr std::array combos{
    Combo{"M3_Combo2_msg", GameSoundMarker::M3_Combo2}, Combo{"M3_Combo3_msg", GameSoundMarker::M3_Combo3},
    Combo{"M3_Combo4_msg", GameSoundMarker::M3_Combo4}, Combo{"M3_Combo5_msg", GameSoundMarker::M3_Combo5}};

}  // namespace

void M3_GameplayCore::ScoreCombo(int iteration) {
    if (iteration <= 1) return;
    // Iteration 2 takes entry 0 and 5 takes entry 3; from 6 on the index stays at 3. The early
    // return for 1 and below keeps the unsigned subtraction from wrapping.
    const auto& [textId, sound] = combos[std::min(static_cast<std::size_t>(iteration) - 2, combos.size() - 1)];
    engine::Random& chance = engine::Random::Shared();
    constexpr float spread = 1.5F;
    const bool isToldAlready = iteration == 2 && groupsOfSwap == 2;  // a double match, which is said to be more
    if (!isToldAlready) Praise(textId, sound, {chance.Between(-spread, spread), chance.Between(-spread, spread)});
    const Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    // With a comboScore of 100 and a multiplier of 1.5, iteration 2 gives 100, 3 gives 150 and 4
    // gives 225. These points are added even when the words were left out, and the cast drops any
    // fraction.
    const double score = balance.GetValueUnsignedInt("comboScore", 0) *
                         std::pow(balance.GetValueFloat("comboScoreMultiplier", 0), iteration - 2);
    Managers::ScoreManager()->AddScore(static_cast<std::uint32_t>(score), nullptr);
}

void M3_GameplayCore::ScoreDoubleMatch() {
    Praise("M3_DoubleMatch_msg", GameSoundMarker::M3_DoubleMatch, {});
    Managers::ScoreManager()->AddScore(Managers::BalanceManager()->GetValueUnsignedInt("doubleMatchScore", 0),
                                       nullptr);
}

// Marks the level as won with three stars in every case. Points are added only if the profile has
// data for the level and its star 0 is not held yet.
void M3_GameplayCore::DebugLevelCompletion(const std::string& levelId) {
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    currentDifficulty = profile.CurrentDifficulty();
    starsReached = 3;
    M3_Managers::LevelManager()->SetPlayerWon(true);
    const Root::ROOT_LevelData* const level = profile.GetLevelData(levelId);
    if (!level || level->HasStar(0)) return;  // it has paid already
    Root::ROOT_BalanceManager& balance = *Managers::BalanceManager();
    balance.ResetParameters();
    for (const char* const points : {"pointsForSideObjective", "pointsForLevel"})
        Managers::ScoreManager()->AddScore(balance.GetValueUnsignedInt(points, 0), nullptr);
}

}  // namespace Match3
