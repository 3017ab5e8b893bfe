#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/DictionaryEvent.h"
#include "game/match3/core/PieceTypeId.h"

namespace Root {
enum class ActionButtonEventType;
class LevelRewardData;
class ROOT_Actor;
}  // namespace Root

namespace Match3 {

class BackgroundPiece;
class ForegroundPiece;
class M3_Character;
class M3_Objective;
class M3_Spell;
class M3_TurnCountDown;
class MatchedGroup;
class Piece;

/// The events of a match-3 level: what happens on the board, in a duel, and on the way to the end. Some are for
/// everybody; others are heard by those only who asked for that kind of piece.
class M3_EventManager : public Component {
    DESCRIBED(M3_EventManager, Component)
public:
    // The player
    Signal<Root::ActionButtonEventType> ActionButtonEvent;
    Signal<> FrameMovedOnBoard;  ///< by keys or gamepad, from one piece to another
    Signal<> NodePieceSelected;
    Signal<> PlayerPerformedAction;   ///< a swap, a double click or a choice: a move begins
    Signal<> ResumeLastObjectSelect;  ///< after a pause

    // The board
    Signal<> BoardInitialized;     ///< before the pieces drop in
    Signal<> BoardFinishedMoving;  ///< a move is over, with all that fell after it
    Signal<> BoardReset;
    Signal<> BoardFilledBackground;
    Signal<> NoPossibleMovesOnBoard;
    Signal<> BoardRefilled;  ///< all pieces were new, and can be moved now
    Signal<BackgroundPiece*> StartingBackgroundPieceSpawned;
    Signal<ForegroundPiece*> StartingForegroundPieceSpawned;
    Signal<Piece*> PieceSwapped;
    Signal<Piece*> SwappedPieceMatched;
    Signal<MatchedGroup*> GroupScoredByMove;  ///< matched by the swap itself
    Signal<MatchedGroup*> AnyGroupMatched;
    Signal<int> ComboMatched;  ///< how many groups since the player's last move

    // The level
    Signal<> ConfigSpreadSheetsLoaded;
    Signal<int> TurnLimitForceChanged;
    Signal<M3_Objective*> SideObjectiveStatusChanged;
    Signal<PieceTypeId> AllRequiredPiecesMerged;
    Signal<> EndLevelStarted;
    Signal<bool> Match3LevelFinish;  ///< whether it was won
    Signal<Root::LevelRewardData*> LevelRewardsHandling;

    // A duel's turns, in this order
    Signal<M3_Character*> TurnPointedOut;  ///< it is next, and nobody can act
    Signal<M3_Character*> TurnStartAnimationPlay;
    Signal<M3_Character*> TurnStarted;
    Signal<> TurnStart;  ///< it has burned, gained and not been frozen, and can act
    Signal<M3_Character*> TurnEnded;
    Signal<M3_Character*> DuelWon;
    Signal<> DuelCleared;  ///< both sides are about to go

    // What becomes of a side of a duel
    Signal<> PlayerStateAffected;
    Signal<Root::ROOT_Actor*> ActorPrepared;    ///< is one of the people beside the board now
    Signal<Root::ROOT_Actor*, float> ActorHit;  ///< which is seen after so many seconds
    Signal<Root::ROOT_Actor*> ActorDefeated;
    Signal<M3_Character*> CharacterBurned;
    Signal<M3_Character*, bool> CharacterUnfrozen;  ///< whether by fire
    Signal<M3_Character*, PieceTypeId> NodeScoredByCharacter;
    Signal<M3_Character*> IceMeterFull;
    Signal<M3_Character*> FireMeterFull;
    Signal<std::string, std::string> EnoughManaForSpell;  ///< the spell's id, the character's name
    Signal<M3_Character*, M3_Spell*> SpellCasted;
    Signal<M3_Character*, M3_Spell*, std::shared_ptr<M3_TurnCountDown>> SpellEffectStarted;  ///< for some turns
    Signal<M3_Character*, M3_Spell*> SpellEffectEnded;

    // By kind of piece
    template <class Subject>
    using ByType = Root::DictionaryEvent<PieceTypeId, Subject*>;
    ByType<Piece> PieceInstantiated;
    ByType<Piece> PieceSpawned;
    ByType<Piece> PieceSpawnedByMatching;
    ByType<Piece> PieceSpawnedByMerging;
    ByType<Piece> PieceDestroyed;
    ByType<Piece> PieceDamaged;
    ByType<Piece> PieceMerged;
    ByType<BackgroundPiece> BackPieceDamaged;
    ByType<BackgroundPiece> BackPieceDestroyed;
    ByType<BackgroundPiece> BackPieceReverted;
    ByType<ForegroundPiece> ForePieceDamaged;
    ByType<ForegroundPiece> ForePieceDestroyed;
    ByType<MatchedGroup> GroupsMatched;

    /// Tells everybody first, then those who wait for its kind.
    void OnGroupMatched(MatchedGroup* matchedGroup);
    // Each tells those who wait for the piece's kind; nobody for no piece.
    void OnPieceInstantiated(Piece* piece);
    void OnPieceSpawned(Piece* piece);
    void OnPieceSpawnedByMatching(Piece* piece);
    void OnPieceSpawnedByMerging(Piece* piece);
    void OnPieceDestroyed(Piece* piece);
    void OnPieceDamaged(Piece* piece);
    void OnPieceMerged(Piece* piece);
    void OnBackPieceDamaged(BackgroundPiece* piece);
    void OnBackPieceDestroyed(BackgroundPiece* piece);
    void OnBackPieceReverted(BackgroundPiece* piece);
    void OnForePieceDamaged(ForegroundPiece* piece);
    void OnForePieceDestroyed(ForegroundPiece* piece);
};

}  // namespace Match3
