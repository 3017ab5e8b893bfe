// ROOT_LevelLauncher: the play itself, and all the ways in which a level ends.
#include "game/core/CONSTANTS.h"
#include "game/core/DebugReports.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/states/StateManager.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LangManager.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/states/LevelOutroState.h"
#include "game/level/summary/ROOT_SummaryManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_ScoreManager.h"
#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {

// The genre must be connected by now, with a level manager and a core, since neither is checked
// here. The level manager prepares, then the core starts, and only after that does the level
// manager begin the play. FinishGameplay is the counterpart that takes all this down.
void ROOT_LevelLauncher::PlayGameplay() {
    Managers::EventManager()->OnPrepareGameplayStarted();
    // Set before the genre does anything: FinishGameplay passes over the core and the scoring as
    // long as this is false.
    GameplayStarted = true;
    const auto& genre = *MechanicsConnector::CurrentMechanicsModel();
    genre.LevelManager->PrepareGameplay();
    genre.GameplayCore->OnStart();
    genre.LevelManager->StartGameplay();
}

// Stands in for a play that nobody played: the genre first leaves the scene as after play, and
// then the level is completed. Without a genre nothing happens. DoGameplaySkip does only the first
// half, so there the level isn't completed.
void ROOT_LevelLauncher::DoGameplayComplete() {
    auto* const level = Mechanics::ILevelManager::Now();
    if (!level) return;
    GameplayStarted = true;
    level->SkipGameplay();
    // True only for a level without gameplay of which the profile already has data; for a playable
    // level it is false.
    const bool isForced =
        Managers::PlayerProfile()->GetLevelData(LevelID) && LevelIds::IsLevelWithoutGameplay(LevelID);
    level->CompleteLevel(LevelID, isForced);
}

void ROOT_LevelLauncher::FinishGameplay() {
    ROOT_EventManager& events = *Managers::EventManager();
    // The exchange lowers the flag as it is read, so the event goes out once for each play, even
    // if this is called again.
    if (std::exchange(GameplayIsActive, false)) events.OnGameplayFinished(LevelID);
    const Ref<Mechanics::ILevelManager> level = Mechanics::ILevelManager::Now();
    if (level && GameplayStarted) {
        // Play that was skipped, left by the player, or still running when the level is over is
        // cut off: the core is told so, and CompleteLevel isn't reached.
        const bool isCutOff = SkipGameplay || isLeft || !IsDuringLevel();
        // An interruption noted by the reports is told to the core as well, but by itself it
        // doesn't keep the level from being completed below.
        if (auto* const core = Mechanics::IGameplayCore::Now())
            core->Finish(isCutOff || Managers::Reports()->Interrupted);
        if (!isCutOff) level->CompleteLevel(LevelID, IsPlayingByItself());
    }
    // Done also when play never started. The genre finishes first, then the listeners clear their
    // part, and the level manager clears last.
    if (level) level->FinishGameplay();
    events.OnLevelGameplayClear();
    if (level) level->ClearAfterGameplay();
}

// Won

void ROOT_LevelLauncher::CompleteLevel() {
    // Without rewards the summary would have nothing to show, so the present state is asked at
    // once what follows. With them this method only opens the summary and goes no further by
    // itself.
    if (!LevelRewardData) return OnTransition();
    if (IsPlayingByItself())
        Managers::Reports()->LogWarningAutoplay(
            engine::Format("Finish mission with status - success, score: {0}", Managers::ScoreManager()->Score()),
            true);
    Managers::SummaryManager()->ShowSummaryPopup(*LevelRewardData);
}

// Does by itself what a genre does after real play: it makes the rewards, sets the star, marks the
// level in the profile and opens the summary.
void ROOT_LevelLauncher::CompleteLevelWithoutGameplay() {
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    // Lives until the end of the method, so it spans the changes of the profile and the opening of
    // the summary too.
    const ROOT_PlayerProfile::Together together;
    // Must be read before the profile completes the level below. Read later, a first time would
    // look like a repeat, and nothing would be newly earned.
    const bool wasCompleted = profile.IsLevelCompleted(LevelID);
    LevelRewardData = std::make_shared<Root::LevelRewardData>(profile.HandleScore(LevelID));
    PrepareLevelRewardsForLevelWithoutGameplay(*LevelRewardData, wasCompleted);
    SetStarsForLevelWithoutGameplay(profile.GetLevelData(LevelID));
    profile.CompleteLevel(LevelID);
    Managers::SummaryManager()->ShowSummaryPopup(*LevelRewardData);
}

/// A step of the story earns one star, and the first time what comes with it.
void ROOT_LevelLauncher::PrepareLevelRewardsForLevelWithoutGameplay(Root::LevelRewardData& rewards,
                                                                    bool isLevelCompleted) {
    const std::string premium = ROOT_ResourcesIds::ResourceIdToName(ROOT_ResourcesIds::Premium);
    rewards.AddMainReward({CONSTANTS::SUMMARY_STAR_ID, 1, true, !isLevelCompleted});
    std::uint32_t earned = 0;
    // Goes through the rewards that were there before as well as the star just added. With two
    // newly earned ones the player gets 1 twice, and the summary is told of 2. On a repeat the
    // star adds nothing to the count.
    for (LevelRewardEntity& reward : rewards.MainRewards) {
        if (!reward.IsNewlyEarned) continue;
        reward.AddAdditionalReward({premium, 1, true, false});
        Managers::ResourcesManager()->EarnResource({premium, 1, "NG Level", object->Name()});
        ++earned;
    }
    rewards.AddGatheredResource(ROOT_ResourcesIds::Premium, earned);
}

void ROOT_LevelLauncher::SetStarsForLevelWithoutGameplay(ROOT_LevelData* data) const {
    // A level that the profile doesn't know, or one without a place for stars, is left as it is.
    if (!data || data->stars.empty()) return;
    // Keeps the highest difficulty reached, as a number: a stored 2 stays 2 after a run at 1, and
    // becomes 3 after a run at 3.
    data->stars[0] = std::max(data->stars[0], static_cast<int>(Managers::PlayerProfile()->CurrentDifficulty()));
}

// Lost

void ROOT_LevelLauncher::FailLevel() {
    // A player is asked whether to try again. When the game plays by itself there is nobody to
    // answer, so the failure is logged and the run goes on through CompleteLevel.
    if (!IsPlayingByItself()) return OnLevelSoftFailed();
    const ROOT_ScoreManager& score = *Managers::ScoreManager();
    Managers::Reports()->LogErrorAutoplay(engine::Format("Finish mission with status - fail, score: {0} / {1}",
                                                         score.Score(), score.FirstStarThreshold()),
                                          true);
    CompleteLevel();
}

void ROOT_LevelLauncher::OnLevelSoftFailed() {
    Managers::EventManager()->OnLevelSoftFailed(LevelID);
    ROOT_ConfirmationPopup* popup = nullptr;
    // Without the popup no answer could come, and the level would stand still. It counts as giving
    // up instead.
    if (!Managers::UIManager()->TryGetUIElement(popup)) {
        Report::Error("Nobody can ask whether to try {0} again.", LevelID);
        return OnGiveUp();
    }
    const ROOT_LangManager& texts = *Managers::LangManager();
    const auto* const level = Mechanics::ILevelManager::Now();
    // Both answers call back into this launcher, so it has to outlive the open question. The
    // reason stays empty when no genre is connected.
    popup->Open({.title = texts["ui_level_failed"],
                 .message = texts["ui_try_again"],
                 .reason = level ? level->WhyLost() : "",
                 .confirmLabel = texts["ui_retry"],
                 .cancelLabel = texts["ui_give_up"],
                 .confirm = [this] { OnTryAgain(); },
                 .decline = [this] { OnGiveUp(); },
                 .setLast = false});
}

/// The story has been seen.
void ROOT_LevelLauncher::OnTryAgain() {
    // The listeners hear the end of the lost attempt before the replay begins.
    Managers::EventManager()->OnLevelEnded(LevelID, LevelRewardData.get());
    SkipIntro = true;
    Start(ReplayInTheDark());
}

/// Nobody sees how the level is cleared away.
Routine ROOT_LevelLauncher::ReplayInTheDark() {
    co_await Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);
    Managers::Flow()->ReplayContent();
}

void ROOT_LevelLauncher::OnGiveUp() {
    ROOT_EventManager& events = *Managers::EventManager();
    // A copy, so that both events name the same level, whatever the listeners of the first one do
    // to the launcher.
    const std::string level = LevelID;
    events.OnLevelEnded(level, LevelRewardData.get());
    // In debug mode the main flow decides at once; no failure is announced, and neither the map
    // nor the cleanup is asked for here.
    if (GameFlow::DebugData.IsDebug()) return Managers::Flow()->OnTransition();
    const Ref<Mechanics::ILevelManager> manager = Mechanics::ILevelManager::Now();
    events.OnLevelFailed(level);
    // With a genre its manager takes the way back, and this method ends here. Only without one are
    // the map and the cleanup called for below.
    if (manager) return manager->BackToMainMenu();  // in the dark, too
    Managers::Flow()->LoadMap();
    Cleanup();
}

void ROOT_LevelLauncher::Restart() {
    // True only while the calls below run; what they merely set going for later finds it false
    // again.
    IsRestarting = true;
    auto* const level = Mechanics::ILevelManager::Now();
    // Only a level with gameplay and a connected genre can restart in place. Anything else is
    // replayed as a whole by the main flow.
    if (level && !LevelIds::IsLevelWithoutGameplay(LevelID))
        level->Restart();
    else
        Managers::Flow()->ReplayContent();
    IsRestarting = false;
}

// Leave and AskToLeave use this to tell a won level from one that would be lost. It is false when
// no genre is connected or the states are already gone.
bool ROOT_LevelLauncher::IsWonForGood() const {
    const auto* const level = Mechanics::ILevelManager::Now();
    return level && level->IsLevelCompleted() && LevelStateManager &&
           LevelStateManager->IsDuring<LevelOutroState>();
}

void ROOT_LevelLauncher::LeaveOutroBehind() {
    // There is nothing to catch up on for a cutscene watched alone, a skipped outro, or one that
    // does no more than fade.
    if (IsCutsceneStandalone || SkipOutro || !OutroSheetHasContent()) return;
    // Skipping works on the current timeline and does nothing without one, so an outro that is
    // still to come has to be started first. Breaks are ignored, or it would stop at the next one.
    if (!IsPlayingOutro()) PlayOutro();
    SkipCurrentTimeline(false, true);
}

void ROOT_LevelLauncher::Leave(bool isFinished) {
    // Only the first call gets through, so two ways of leaving can't both lead to the map. Without
    // a UI manager the flag isn't even set.
    if (!Managers::UIManager() || std::exchange(isLeft, true)) return;
    // The flag is already up here, so OnTransition ignores whatever the end of the outro asks for.
    if (IsWonForGood()) LeaveOutroBehind();
    // Kept for the last event, which is sent after the way to the map has been taken.
    const std::string level = LevelID;
    ROOT_EventManager& events = *Managers::EventManager();
    Managers::UIManager()->CloseAll();
    Managers::UIManager()->FadeOut(CONSTANTS::FADE_DURATION);
    if (!isFinished) events.OnLevelFailed(level);  // while there is a genre that can be heard
    auto* const manager = Mechanics::ILevelManager::Now();
    if (manager && !LevelIds::IsLevelWithoutGameplay(level))
        manager->BackToMainMenu();
    else
        Managers::Flow()->LoadMap();
    events.OnLevelFinished(level);
}

void ROOT_LevelLauncher::AskToLeave(bool isFinished, ConfirmationQuestion question) {
    // Worked out when the question is put, not when it is answered. For a won level in its outro,
    // a caller's false still becomes Leave(true), so no failure is announced.
    const bool isKept = IsCutsceneStandalone || IsWonForGood();
    const ROOT_LangManager& texts = *Managers::LangManager();
    question.title = texts[isKept ? "escape_scene_title" : "escape_gameplay_title"];
    question.message = texts[isKept ? "escape_scene_message" : "escape_gameplay_message"];
    question.confirm = [this, isFinished = isFinished || isKept] {
        if (!Managers::Flow()->IsDuringMap()) Leave(isFinished);  // else it has ended under the question
    };
    ROOT_ConfirmationPopup::AskYesOrNo(std::move(question));
}

// Over

void ROOT_LevelLauncher::Exit() {
    // Holds the rewards through the event, even if a listener empties the field.
    const std::shared_ptr<Root::LevelRewardData> rewards = LevelRewardData;
    Managers::EventManager()->OnLevelEnded(LevelID, rewards.get());
    // The main flow is asked before the cleanup, while what was loaded for the level is still
    // there.
    Managers::Flow()->OnTransition();
    Cleanup();
    CutsceneRunning = false;
}

}  // namespace Root
