/*
 * Runs a duel from the finished setup of the board to the choice of a winner. PrepareCharacters
 * builds both sides, and from then on each turn goes from PointOutTurn over the banner to
 * SwitchTurn, while BeginToAct opens the input or starts the AI. When the board comes to rest,
 * EndTurn checks for a winner and otherwise hands over to the opponent. The flag isSwitchingTurn
 * covers the time between two turns, and the handle turn holds the routine of the moment, so that
 * it can be stopped. A null playerOne means that there is no duel, and the event handlers test for
 * it.
 */
#include "game/match3/battle/M3_CharactersManager.h"

#include <algorithm>

#include "engine/base/Pattern.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/GameplayRoutines.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/Report.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_LevelSettings.h"
#include "game/data/sheets/SheetRows.h"
#include "game/match3/battle/DuelPreparation.h"
#include "game/match3/battle/DuelTiles.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/OpponentAI.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_HintManager.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_CONSTANTS.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/goals/M3_ObjectivesManager.h"
#include "game/match3/level/M3_LevelFinishManager.h"
#include "game/match3/level/M3_LevelManager.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/M3_IngameMenu.h"
#include "game/match3/ui/duel/M3_CharactersUI.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_GameTextInfo.h"

namespace Match3 {

using Root::Managers;

M3_LOCATED_AS(CharactersManager, M3_CharactersManager)

DESCRIBE(M3_CharactersManager) {
    FIELDS(damagePieceConfig, icePieceConfig, iceManaGain, firePieceConfig, fireManaGain);
}

M3_CharactersManager::M3_CharactersManager() = default;
M3_CharactersManager::~M3_CharactersManager() = default;

void M3_CharactersManager::Started() {
    M3_EventManager& events = *M3_Managers::EventManager();
    events.BoardInitialized.Connect(this, &M3_CharactersManager::PrepareCharacters);
    events.BoardFinishedMoving.Connect(this, &M3_CharactersManager::EndTurn);
    events.PlayerPerformedAction.Connect(this, &M3_CharactersManager::OnPlayerPerformedAction);
    events.PlayerStateAffected.Connect(this, &M3_CharactersManager::OnPlayerStateAffected);
    events.LevelRewardsHandling.Connect(this, &M3_CharactersManager::HandlePlayerName);
    events.ResumeLastObjectSelect.Connect(this, &M3_CharactersManager::OnResumeLastObjectSelect);
    events.CharacterUnfrozen.Connect(this, &M3_CharactersManager::TellOfLostTurn);
}

std::string M3_CharactersManager::CurrentPlayerName() const {
    // Without a current character the name comes from the profile, so callers need not know
    // whether this is a duel.
    return currentCharacter ? currentCharacter->PlayerName : Managers::PlayerProfile()->CurrentName();
}

namespace {

PieceTypeId TypeOf(const PieceConfig* config) {
    // A piece that isn't configured gives a default id instead of a null access.
    return config ? config->TypeId : PieceTypeId{};
}

}  // namespace

PieceTypeId M3_CharactersManager::DamagePieceTypeId() const {
    return TypeOf(damagePieceConfig);
}
PieceTypeId M3_CharactersManager::IcePieceTypeId() const {
    return TypeOf(icePieceConfig);
}
PieceTypeId M3_CharactersManager::FirePieceTypeId() const {
    return TypeOf(firePieceConfig);
}

// The start

void M3_CharactersManager::PrepareCharacters() {
    // The old duel goes first, even when the new level is none: the handlers take an existing
    // playerOne for a running duel.
    Clear();
    if (!M3_Managers::LevelManager()->IsDuel()) return;
    SetDifficulty();
    M3_CharactersUI* panels = nullptr;
    const M3_IngameMenu* const menu = M3_IngameMenu::Now();
    M3_HUD* const hud = menu ? menu->CurrentHUD() : nullptr;
    // The panels are a component of the HUD. They are looked up before any character is made, so
    // leaving at this point has nothing to undo.
    if (!hud || !hud->TryGetComponent(panels)) {
        Root::Report::InspectorError(
            "There is no M3_CharactersUI component connected to {0}! This is currently not supported when using "
            "characters!",
            hud ? hud->object->Name() : "the HUD");
        return M3_LevelFinishManager::LeaveToMap();
    }
    playerOne = std::make_unique<M3_Character>();
    playerTwo = std::make_unique<M3_Character>();
    if (!DuelPreparation(*playerOne, *playerTwo, *panels).TryPrepare()) {
        // Both characters exist already but may be half prepared. Dropping them keeps later board
        // events from running a duel with them.
        Clear();
        return M3_LevelFinishManager::LeaveToMap();
    }
    // Only the second side can get an AI here. BeginToAct uses it without a null check on turns
    // that aren't a player's.
    if (playerTwo->IsAIcontrolled()) opponentAI = std::make_unique<OpponentAI>(*playerTwo);
    tiles = std::make_unique<DuelTiles>(*this);
    StartFirstTurn();
}

void M3_CharactersManager::SetDifficulty() {
    static const engine::Pattern firstNumber(R"(\d+)");
    const M3_MainConfig& config = *M3_MainConfig::Current();
    // The config's default stays when the setting is missing or has no digits; both cases are
    // reported. It is clamped below like a parsed value.
    difficulty = config.defaultGameDifficulty;
    const std::string* const setting =
        M3_Managers::LevelManager()->BoardLevelSettings()->Rows.Find(M3_CONSTANTS::LEVEL_DIFFICULTY_KEY);
    engine::Pattern::Match number;
    if (!setting)
        Root::Report::Error("difficulty not found in board level settings!");
    else if (!firstNumber.Find(*setting, number))
        Root::Report::Error(
            "Couldn't parse game difficult value to float! Setting default value from Match3 config.");
    else
        difficulty = std::stof(number.whole);
    difficulty = std::min(difficulty, static_cast<float>(config.maxGameDifficulty));
    difficulty = std::max(difficulty, static_cast<float>(config.minGameDifficulty));
}

void M3_CharactersManager::StartFirstTurn() {
    // The second side is current just while the passive spells are set up. PointOutTurn then names
    // player one, who opens the duel.
    currentCharacter = *playerTwo;
    for (const auto& character : {playerOne.get(), playerTwo.get()})
        for (const auto& spell : character->PassiveSpellsForThisCharacter()) spell->InitPassive();
    // This already sets isSwitchingTurn, so a board that settles before the first banner can't end
    // a turn that hasn't begun.
    PointOutTurn(*playerOne);
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, ShowFirstTurn(), opening);
}

/// The banner would fly over an empty place before the board has come.
Routine M3_CharactersManager::ShowFirstTurn() {
    co_await NextFrame();
    const Ref<M3_BoardManager> board = M3_Managers::BoardManager();
    // The wait also ends when the board is gone; otherwise it could go on forever.
    if (!board->Sequences().IsInPlace())
        co_await Until([board] { return !board || board->Sequences().IsInPlace(); });
    ShowStartTurnAnimation();
}

void M3_CharactersManager::Clear() {
    // Order matters here. The routines stop before the objects that they work on are destroyed,
    // and DuelCleared is raised while both characters still exist. The AI was made from playerTwo
    // and therefore goes before it.
    opening.Stop();
    turn.Stop();
    M3_Managers::TurnCountDownManager()->ResetTurnCountDownList();
    M3_Managers::EventManager()->DuelCleared.Raise();
    tiles = nullptr;
    opponentAI = nullptr;
    playerOne = nullptr;
    playerTwo = nullptr;
    isSwitchingTurn = false;
}

// A turn

void M3_CharactersManager::TakeTurn(M3_Character& next) {
    PointOutTurn(next);
    ShowStartTurnAnimation();
}

void M3_CharactersManager::PointOutTurn(M3_Character& next) {
    // Set before the event is raised, so listeners to TurnPointedOut already find the turn in
    // transition. SwitchTurn clears it.
    isSwitchingTurn = true;
    currentCharacter = next;
    M3_Managers::EventManager()->TurnPointedOut.Raise(&next);
}

void M3_CharactersManager::ShowStartTurnAnimation() {
    Root::ROOT_GameTextInfo* banner = nullptr;
    // Without a banner there is no end of an animation to wait for, so the turn starts at once.
    if (!Managers::UIManager()->TryGetUIElement(banner)) return SwitchTurn();
    const Root::ROOT_LangManager& texts = *Managers::LangManager();
    const Object* const flag = currentCharacter->CharacterStatsUI->TurnIndicator();
    banner->ShowGameplayTextInfo(
        {.Text =
             Root::IsGameForTwo() ? CurrentPlayerName() : texts[IsPlayerTurn() ? "ui_your_turn" : "ui_enemys_turn"],
         .CallbackType = Root::GameplayTextInfoCallback::FlyToPosition,
         .GameplayTextInfoAnimationEndCallback = [self = Ref(this)] { self->SwitchTurn(); },
         .PositionToFly = flag ? Vector2(flag->transform.WorldPosition()) : Vector2()});
    // The banner's callback and this routine both lead to SwitchTurn. Whichever comes first starts
    // the turn, and the other finds the flag cleared.
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, SwitchAnyway(), turn);
    M3_Managers::EventManager()->TurnStartAnimationPlay.Raise(currentCharacter);
}

/// Other words may have taken the banner's place, and nobody hears of its end then.
Routine M3_CharactersManager::SwitchAnyway() {
    constexpr float longestBanner = 3;
    co_await Seconds(longestBanner);
    SwitchTurn();
}

/// A late hit may have ended the duel while the banner flew.
void M3_CharactersManager::SwitchTurn() {
    // The exchange reads and clears the flag in one step, so a second call returns here and the
    // turn can't start twice. The flag is cleared even when the level is ending.
    if (!std::exchange(isSwitchingTurn, false) || M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return;
    // Ends the wait in SwitchAnyway when the banner's callback was faster.
    turn.Stop();
    // With two players nobody's input is active during the start of the turn; BeginToAct activates
    // that of the player whose turn it is.
    if (Root::IsGameForTwo()) Managers::InputManager()->DeactivateAll();
    // TurnStarted comes before fire, ice and gains are dealt with. TurnStart, raised in
    // BeginToAct, tells that the side can act.
    M3_Managers::EventManager()->TurnStarted.Raise(currentCharacter);
    if (IsPlayerTurn()) M3_IngameMenu::Now()->ResetBoardSelectableGroup();
    Root::GameplayRoutines::TryStartGameplayCoroutine(*this, currentCharacter->SetThisCharacterTurn(), turn);
}

void M3_CharactersManager::BeginToAct() {
    if (IsPlayerTurn()) {
        // Input, hints and scoring are on before TurnStart is raised, so its listeners meet a turn
        // that is already open.
        TogglePlayerTurn(true);
        M3_Managers::HintManager()->TryShowAutomaticHints();
        if (Root::IsGameForTwo()) SetActivePlayerForMultiplayer();
    }
    M3_Managers::EventManager()->TurnStart.Raise();
    if (IsPlayerTurn()) return;
    const bool isBoss = currentCharacter->Type == M3_CharacterType::AI_boss;
    // The AI's routine is kept in turn as well, so EndTurn, CheckWinConditions and Clear can cut
    // it short.
    Root::GameplayRoutines::TryStartGameplayCoroutine(
        *this, isBoss ? opponentAI->ProcessAIBossTurn() : opponentAI->ProcessAIMinionTurn(), turn);
}

void M3_CharactersManager::TogglePlayerTurn(bool toggle) {
    M3_Managers::ObjectivesManager()->ToggleScoring(toggle);
    M3_Managers::HintManager()->ToggleHints(toggle);
    M3_Managers::GameplayCore()->ToggleInput(toggle);
}

/// One move a turn, however long its pieces fall.
void M3_CharactersManager::OnPlayerPerformedAction() {
    // Only the input closes. Scoring and hints keep their state until EndTurn, so what the falling
    // pieces bring can still count.
    if (IsPlayerTurn()) M3_Managers::GameplayCore()->ToggleInput(false);
}

/// A spell that sets the pieces in motion is the whole turn, too.
void M3_CharactersManager::Update() {
    // Checked on each update, because a spell may move the board without a PlayerPerformedAction.
    // The input isn't reopened when the pieces rest; that is left to BeginToAct.
    if (IsPlayerTurn() && M3_Managers::PieceMovementManager()->IsBoardMoving)
        M3_Managers::GameplayCore()->ToggleInput(false);
}

/// Whoever has just read that it is their turn hears why nothing moves.
void M3_CharactersManager::TellOfLostTurn(M3_Character*, bool isThawedByFire) {
    // Ice that fire has melted doesn't cost the turn, so there is nothing to explain.
    if (isThawedByFire) return;
    Managers::UIManager()->ScoreLabelCanvas()->ShowTextLabel(
        M3_Managers::BoardManager()->boardParent->transform.WorldPosition(),
        (*Managers::LangManager())["duel_turn_lost"]);
}

void M3_CharactersManager::EndTurn() {
    // The board may come to rest without a duel, between turns or while the level ends. If it
    // settled again during a banner, a missing check of isSwitchingTurn would pass the turn on
    // twice.
    if (!playerOne || isSwitchingTurn || M3_Managers::LevelFinishManager()->IsGameEndInProgress()) return;
    turn.Stop();
    TogglePlayerTurn(false);
    // The meters fade before TurnEnded, so its listeners see the lowered values. The win check
    // comes last and so includes whatever those listeners did to the hearts.
    currentCharacter->FireIceEndTurnDecrease();
    M3_Managers::EventManager()->TurnEnded.Raise(currentCharacter);
    if (!CheckWinConditions()) TakeTurn(*currentCharacter->Opponent);
}

// The end

/// Some hits come without a move. While pieces fall, the end of the turn sees to it; and a hit that is returned on
/// its way may cost both sides their last heart.
void M3_CharactersManager::OnPlayerStateAffected() {
    if (!playerOne || playerOne->IsDefending() || playerTwo->IsDefending()) return;
    if (!M3_Managers::PieceMovementManager()->IsBoardMoving) CheckWinConditions();
}

bool M3_CharactersManager::CheckWinConditions() {
    const bool hasOneLost = playerOne->CurrentHp() <= 0;
    const bool hasTwoLost = playerTwo->CurrentHp() <= 0;
    if (!hasOneLost && !hasTwoLost) return false;
    M3_LevelFinishManager& finish = *M3_Managers::LevelFinishManager();
    // The result is already settled: the winner stays and DuelWon isn't raised again. True still
    // tells EndTurn not to start another turn.
    if (finish.IsGameEndInProgress()) return true;
    turn.Stop();
    TogglePlayerTurn(false);
    // Player one's loss is looked at first, so a draw goes to player two. Hearts of 0 and 0 give
    // player two and "lost_draw", 0 and 12 give player two and "lost_hearts", 12 and 0 give player
    // one and no reason.
    winner = hasOneLost ? *playerTwo : *playerOne;
    const char* const reason = !hasOneLost ? "" : hasTwoLost ? "lost_draw" : "lost_hearts";
    // The level counts as won when no AI has won, so between two human players either victory
    // passes true.
    finish.TriggerEndGameWithDelay(!winner->IsAIcontrolled(), reason);
    M3_Managers::EventManager()->DuelWon.Raise(winner);
    return true;
}

void M3_CharactersManager::HandlePlayerName(Root::LevelRewardData* rewards) {
    // Without a decided duel the rewards stay as they are.
    if (!winner) return;
    rewards->PlayerName = winner->PlayerName;
    // The number counts from zero, like the index given to ActivatePlayer: 0 for player one, 1 for
    // player two.
    rewards->PlayerNumber = winner == playerTwo.get() ? 1 : 0;
}

// The players' hands

void M3_CharactersManager::SetActivePlayerForMultiplayer() const {
    Root::ROOT_InputManager& input = *Managers::InputManager();
    // The selection is dropped before the other player is activated, so that it isn't carried over
    // into their turn.
    input.DeselectSelectedObjects();
    if (input.CurrentView()) input.CurrentView()->Control = Root::ControlType::Multiplayer;
    input.ActivatePlayer(IsPlayerTwoTurn() ? 1 : 0, true);
}

void M3_CharactersManager::OnResumeLastObjectSelect() {
    // While the turn is switching nobody is activated, since BeginToAct does that once the side
    // can act.
    if (playerOne && IsPlayerTurn() && !isSwitchingTurn && Root::IsGameForTwo()) SetActivePlayerForMultiplayer();
}

}  // namespace Match3
