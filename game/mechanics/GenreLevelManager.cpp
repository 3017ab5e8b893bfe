/*
 * Runs a level from loading to leaving, and passes frames and pauses either to the genre's
 * gameplay core or to the innermost nested minigame. Begin finds the core and UpdateData takes the
 * level's ID; Init and the play methods rely on both. The list nestedMinigames decides who is
 * updated, and minigameStarts holds what may begin once no minigame in that list is left. A
 * minigame enters the list through NestGameplay or the event of its start, and leaves it when it
 * finishes. CompleteLevel, Restart and BackToMainMenu interrupt what is nested before they go on.
 */
#include "game/mechanics/GenreLevelManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Time.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/Report.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsModel.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_LevelsHierarchy.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/BoardLevelDataSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/data/sheets/ROOT_LevelModifiersSheet.h"
#include "game/data/sheets/SheetReader.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/mechanics/BaseGameplayCore.h"
#include "game/mechanics/BaseLocationConnector.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/rewards/ROOT_MinigameReward.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Mechanics {

using Root::Managers;

DESCRIBE(GenreLevelManager) {
    FIELDS(LevelID, SkippingGameplay);
}

void GenreLevelManager::Started() {
    Start(Begin());
}

// The managers come first because the event manager is needed for the two connections. The core is
// looked up once, here, so it has to stand in the model by then. A core of another genre's class
// is not taken.
Routine GenreLevelManager::Begin() {
    if (!Managers::AreThere()) co_await Until(Managers::AreThere);
    MechanicsModel& model = Model();
    model.LevelManager = this;
    auto* const present = dynamic_cast<BaseGameplayCore*>(model.GameplayCore.Get());
    if (present && IsOwnCore(*present)) core = present;
    Managers::EventManager()->MinigameStarted.Connect(this, &GenreLevelManager::OnMinigameStarted);
    Managers::EventManager()->MinigameFinished.Connect(this, &GenreLevelManager::OnMinigameFinished);
}

// Has to run before Init, which writes this ID into the profile as the level last played.
void GenreLevelManager::UpdateData() {
    LevelID = Root::PlayedContent::Now().LevelID;
    nestedMinigames.clear();
}

void GenreLevelManager::Init(const Root::StoryLevelSheetData*) {
    RememberAsPlayed();
    core->Init();
}

// Passing nullptr picks the overload for story levels, and as that one is virtual, a genre's
// override of it runs here too. The fade begins only after the core is set up.
void GenreLevelManager::Init(const Root::ROOT_LevelSheetData&) {
    Init(nullptr);
    Managers::UIManager()->FadeIn(0.5F);
}

// A cutscene shown on its own leaves the profile as it was. Otherwise the unlock animation is
// marked as played along with the unlocking, so that both flags agree for a level that was
// entered.
void GenreLevelManager::RememberAsPlayed() const {
    if (Root::PlayedContent::Now().IsCutsceneStandalone) return;
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (Root::ROOT_LevelData* const data = profile.GetLevelData(LevelID))
        data->unlocked = data->unlockAnimationPlayed = true;
    profile.SetCurrentEpisode(profile.GetEpisodeIdFromLevelName(LevelID));
    profile.SetLastPlayedLevel(LevelID);
    // The chapter comes from the hierarchy. If that isn't loaded or doesn't know the level, the
    // profile keeps its former chapter, though episode and level have already changed.
    const Root::ROOT_LevelsHierarchy* const levels = Root::tables::Hierarchy();
    const Root::ROOT_Level* const level = levels ? levels->GetLevelFromId(LevelID) : nullptr;
    if (level) profile.SetCurrentChapter(level->Chapter().ID());
}

void GenreLevelManager::SetLocationConnector(BaseLocationConnector* connector) {
    locationConnector = connector;
}

// The pointer leads to a member of the sheet but shares ownership of the whole sheet. Whoever
// holds it keeps its sheet alive even when a later load puts another in its place.
std::shared_ptr<const Root::ParametersModifiers> GenreLevelManager::LevelModifiers() const {
    return levelModifiersSheet ? std::shared_ptr<const Root::ParametersModifiers>(
                                     levelModifiersSheet, &levelModifiersSheet->LevelModifiers)
                               : nullptr;
}

// The strings are taken by value because a coroutine outlives the call: references to a caller's
// temporaries could dangle after the first wait.
Routine GenreLevelManager::LoadLevelSheets(std::string levelId, std::string gameplayDocumentId, std::string, bool) {
    co_await LoadLevelModifiersSheet(levelId, gameplayDocumentId);
}

/// Levels have a column each, named by their number and flags: "#3_s".
Routine GenreLevelManager::LoadLevelModifiersSheet(std::string levelId, std::string gameplayDocumentId) {
    const Root::SheetDataRequest request = Root::SheetReader::GetSheet(
        gameplayDocumentId, "LevelModifiers", Root::tables::Config()->gameplaySpreadSheetName);
    co_await request;
    const std::string level = Root::LevelIds::LevelNameOf(levelId);
    Root::SheetReader::TryLoad(
        request, [&level] { return std::make_shared<Root::ROOT_LevelModifiersSheet>(level); }, levelModifiersSheet);
}

// Clear is virtual, so a genre's own clearing runs here as well, one frame after the request.
Routine GenreLevelManager::ReloadData() {
    co_await NextFrame();
    Clear();
}

bool GenreLevelManager::GameplaySheetValid() const {
    return KnowsItsGenre() && boardLevelDataSheet && boardLevelDataSheet->IsSheetValid;
}

bool GenreLevelManager::KnowsItsGenre() const {
    const std::shared_ptr<MechanicConfigSpreadsheet>& tables = Model().ConfigSpreadsheet;
    return tables && tables->AllowsPlay();
}

// The flag and an empty reward are set before the genre's hook, so the hook already finds both.
// CompleteLevel later replaces the reward with the one for the score.
void GenreLevelManager::StartGameplay() {
    isDuringGameplay = true;
    Managers::LevelLauncher()->LevelRewardData = std::make_shared<Root::LevelRewardData>();
    StartMechanicGameplay();
}

// SkippingGameplay is true just while the genre's hook runs, which lets code called from there
// tell a skip from a normal finish. The level still counts as during gameplay until the hook
// returns.
void GenreLevelManager::SkipGameplay() {
    SkippingGameplay = true;
    SkipMechanicGameplay();
    SkippingGameplay = isDuringGameplay = false;
}

void GenreLevelManager::FinishGameplay() {
    FinishMechanicGameplay();
    isDuringGameplay = false;
}

// A nested minigame takes the whole frame and the core stands still. The minigame gets the plain
// frame time, the core gets it scaled: at a LocalTimeScale of 2, a frame of 0.02 seconds counts as
// 0.04.
void GenreLevelManager::OnUpdate() {
    const float seconds = engine::Time::Delta();
    if (NestedMinigame()) return NestedMinigame()->OnUpdate(seconds);
    if (core && core->IsRunning && !core->IsPaused()) core->OnUpdate(seconds * core->LocalTimeScale);
}

void GenreLevelManager::OnLateUpdate() {
    if (NestedMinigame()) return NestedMinigame()->OnLateUpdate();
    if (core && !core->IsPaused()) core->OnLateUpdate();
}

// True resumes and false pauses. With a minigame nested the core is left alone, since it is the
// minigame that is being played. Control returns only if the content is in its gameplay; closing a
// popup during a cutscene leaves it off.
void GenreLevelManager::PauseGame(bool unpause) {
    if (Root::ROOT_Minigame* const minigame = NestedMinigame())
        unpause ? minigame->ResumeMinigame(false) : minigame->PauseMinigame(false);
    else
        unpause ? Resume() : Pause();
    StopTime(!unpause);
    Managers::InputManager()->ControlAllowed = unpause && Root::PlayedContent::Now().IsPlayingGameplay();
}

void GenreLevelManager::StopTime(bool stop) {
    Managers::TimeManager()->TimeScalePopup(stop);
}

void GenreLevelManager::Pause() {
    Root::Report::Log("Pause gameplay");
    core->Pause();
}

void GenreLevelManager::Resume() {
    Root::Report::Log("Resume gameplay");
    core->Resume();
}

// Searches from the back, as the innermost is last, and passes over minigames whose object has
// gone. An entry alone therefore doesn't mean that something is nested.
Root::ROOT_Minigame* GenreLevelManager::NestedMinigame() const {
    for (const Ref<Root::ROOT_Minigame>& minigame : std::views::reverse(nestedMinigames))
        if (minigame) return minigame;
    return nullptr;
}

bool GenreLevelManager::MinigameInterrupted() const {
    return NestedMinigame() && NestedMinigame()->Interrupted;
}

// The minigame is listed before its start, so that the handler of the start event finds it and
// adds no second entry. The callback holds Refs and checks the manager, which may be gone by the
// time the minigame ends.
void GenreLevelManager::NestGameplay(Root::ROOT_Minigame* minigame) {
    if (!minigame || std::ranges::find(nestedMinigames, Ref(minigame)) != nestedMinigames.end()) return;
    nestedMinigames.emplace_back(minigame);
    minigame->OnStart([self = Ref(this), run = Ref(minigame)] {
        if (self) self->OnNestedMinigameFinished(run);
    });
}

// The reward is tried only for a minigame that wasn't interrupted. The core resumes when none is
// left: if B was started within A, the end of B leaves A in the list and the core waits on.
void GenreLevelManager::OnNestedMinigameFinished(const Ref<Root::ROOT_Minigame>& minigame) {
    OnFinishNestedGameplay();
    if (minigame && minigame->Reward && !minigame->Interrupted) minigame->Reward->TryToGain();
    std::erase(nestedMinigames, minigame);
    if (!NestedMinigame()) Resume();
}

void GenreLevelManager::OnMinigameStarted(Root::ROOT_Minigame* minigame) {
    if (std::ranges::find(nestedMinigames, Ref(minigame)) == nestedMinigames.end())
        nestedMinigames.emplace_back(minigame);
}

/// The next one begins. Who no longer wants to play lets those behind go first.
void GenreLevelManager::OnMinigameFinished(Root::ROOT_Minigame* minigame) {
    std::erase(nestedMinigames, Ref(minigame));
    // The condition is asked again after each start. If the first of three waiting starts nests a
    // minigame, the other two stay queued until that one finishes; if it nests nothing, the second
    // gets its turn at once.
    while (!NestedMinigame() && !minigameStarts.empty()) {
        // Taken out of the queue before it is called, since the call may itself add to the queue
        // or clear it.
        const std::function<void()> start = std::move(minigameStarts.front());
        minigameStarts.pop_front();
        if (start) start();
    }
}

/// Those that wait for its end don't start any more.
void GenreLevelManager::InterruptNestedMinigame() {
    // The queue is emptied first, or the end of the last minigame would set off the next one. The
    // loop walks over a copy, innermost first, because finishing a minigame can erase it from the
    // list itself.
    minigameStarts.clear();
    for (const Ref<Root::ROOT_Minigame>& minigame : std::views::reverse(std::vector(nestedMinigames)))
        if (minigame) minigame->OnMinigameFinish(true);
}

void GenreLevelManager::CompleteLevel(const std::string& levelName, bool forceComplete) {
    Root::ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    Root::ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const Root::ROOT_PlayerProfile::Together together;
    // The score is handled before the profile's level data is updated, and only if gameplay was
    // started. Without it the launcher keeps the reward data it had.
    if (launcher.GameplayStarted)
        launcher.LevelRewardData = std::make_shared<Root::LevelRewardData>(profile.HandleScore(LevelID));
    profile.UpdateLevelData(levelName, forceComplete);
    InterruptNestedMinigame();
}

void GenreLevelManager::ClearGameplays() {
    if (NestedMinigame()) NestedMinigame()->Clear();
    core->Clear();
}

void GenreLevelManager::Restart() {
    // The Ref is kept because interrupting can take the minigame out of the list, and it still has
    // to be cleared afterwards. In this case the core isn't cleared and the level isn't reported
    // as finished.
    if (const Ref<Root::ROOT_Minigame> minigame = NestedMinigame()) {
        InterruptNestedMinigame();
        minigame->Clear();
    } else {
        Managers::EventManager()->OnLevelFinished(LevelID);
        core->Clear();
    }
    Managers::Flow()->ReplayContent();
    Managers::TutorialManager()->Refresh();
    Managers::EventManager()->OnLevelRestarted(LevelID);
}

void GenreLevelManager::BackToMainMenu() {
    InterruptNestedMinigame();
    Managers::Flow()->Go(GoBackToMap());
}

// Static, and run by the flow, so it touches no member of a manager that may go with the level.
// The fade takes 0.4 seconds and the map loads after 0.5, when the screen is already covered.
// Input stays in transition through the further 1.5 seconds.
Routine GenreLevelManager::GoBackToMap() {
    Managers::InputManager()->StartTransition();
    Managers::UIManager()->FadeOut(0.4F);
    co_await RealSeconds(0.5F);
    Managers::Flow()->LoadMap();
    co_await RealSeconds(1.5F);
    Managers::InputManager()->StopTransition();
}

}  // namespace Mechanics
