// ROOT_LevelLauncher: what is played, what is going on, and how it is cleared away.
#include "game/level/launcher/ROOT_LevelLauncher.h"

#include <algorithm>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/ITimeline.h"
#include "game/core/genre/LevelRewardData.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/states/StateManager.h"
#include "game/data/LevelIds.h"
#include "game/level/states/PreLevelIntroState.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

LOCATED_AS(LevelLauncher, ROOT_LevelLauncher)
DESCRIBE(ROOT_LevelLauncher) {
    FIELDS(noOutroDelay, LevelID, ContentID, LevelSceneName, SkipIntro, SkipGameplay, SkipOutro, SkipMap,
           CutsceneRunning, IsCutsceneStandalone, FromCutscenesViewer, IsFirstTimePlayingLevel, GameplayStarted,
           GameplayIsActive);
}

const PlayedContent& PlayedContent::Now() {
    // Stands in when there is no launcher, so callers get a valid reference and need no null
    // check.
    static const PlayedContent nothing;
    const ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    return launcher ? *launcher : nothing;
}

Ref<Stage> Stage::Now() {
    return Managers::LevelLauncher();
}

void ROOT_LevelLauncher::Created() {
    LevelRewardData = std::make_shared<Root::LevelRewardData>();
}

void ROOT_LevelLauncher::Init() {
    ROOT_EventManager& events = *Managers::EventManager();
    events.IsCutsceneStandaloneReset.Connect(this, &ROOT_LevelLauncher::ResetFromCutscenesViewer);
    events.LevelGameplayClear.Connect(this, [](const auto&...) { ClearGameplayCoroutines(); });
}

void ROOT_LevelLauncher::Update() {
    if (auto* const level = Mechanics::ILevelManager::Now()) level->OnUpdate();
}
void ROOT_LevelLauncher::LateUpdate() {
    if (auto* const level = Mechanics::ILevelManager::Now()) level->OnLateUpdate();
    const auto* const core = Mechanics::IGameplayCore::Now();
    // Only a paused core holds the actors still; with no core at all they keep moving.
    if (!core || !core->IsPaused()) MoveActors();
}

// Ids

void ROOT_LevelLauncher::SetLevelID(const std::string& id) {
    int location = -1;
    std::string level;
    std::string flags;
    LevelIds::SplitLevelID(id, location, level, flags);
    // The location stays negative when the text is no level id. All the fields then keep their old
    // values, which is why TrySetIDs empties LevelID first and looks at it afterwards.
    if (location < 0) return;
    LevelID = id;
    LocationNo = location;
    // Needs a level part that begins with a number, as std::stoi throws otherwise.
    LevelNo = std::stoi(level);
    LevelFlags = flags;
}

bool ROOT_LevelLauncher::TrySetIDs(std::string contentId) {
    // The waiting id is used up here, so a second call with an empty argument does not load it
    // again.
    if (contentId.empty()) contentId = std::exchange(ContentToLoad, "");
    // An id of nothing but spaces counts as none, and the ids set before stay untouched.
    if (engine::text::Trim(contentId).empty()) return false;
    ContentID = contentId;
    LevelID.clear();
    // A cutscene belongs to no level, so LevelID stays empty; other methods tell the two apart by
    // that.
    if (LevelIds::IsContentCutscene(contentId)) return true;
    SetLevelID(contentId);
    // Content that is neither a cutscene nor a level id is played under the profile's current
    // level, while ContentID keeps what was asked for.
    if (LevelID.empty()) SetLevelID(Managers::PlayerProfile()->CurrentLevel());
    return true;
}

void ROOT_LevelLauncher::ClearCurrentContentIDs() {
    LevelID.clear();
    ContentID.clear();
    LevelSceneName.clear();
    LevelFlags.clear();
    LocationNo = LevelNo = -1;
}

std::string ROOT_LevelLauncher::CurrentContentType() const {
    if (!LevelID.empty()) return LevelIds::GetLevelType(LevelID, true);
    // A cutscene is its own type, but only once its intro sheet is there; until then the answer is
    // empty.
    return IsCurrentContentCutscene() && introSheet ? ContentID : "";
}

// What is going on

bool ROOT_LevelLauncher::IsPlayingGameplay() const {
    if (LevelID.empty()) return false;
    const auto* const level = Mechanics::ILevelManager::Now();
    // Either sign is enough: a gameplay timeline counts even while the level manager does not
    // report gameplay, and the other way round.
    return (level && level->IsDuringGameplay()) ||
           (currentTimeline && currentTimeline->type == TimelineType::Gameplay);
}

bool ROOT_LevelLauncher::IsPlayingCutscene() const {
    // Gameplay wins over an attached timeline, so an intro still attached while the level manager
    // reports gameplay is no cutscene. Without a level id nothing counts as gameplay, and any
    // attached timeline makes it one.
    return !ContentID.empty() && currentTimeline && !IsPlayingGameplay();
}

bool ROOT_LevelLauncher::IsPlayingContent() const {
    return !ContentID.empty() && (currentTimeline || IsPlayingGameplay());
}

bool ROOT_LevelLauncher::IsPlayingIntro() const {
    // IsPlayingCutscene has already made sure that there is a timeline to read the type from.
    return IsPlayingCutscene() && currentTimeline->type == TimelineType::Intro;
}
bool ROOT_LevelLauncher::IsPlayingOutro() const {
    return IsPlayingCutscene() && currentTimeline->type == TimelineType::Outro;
}

bool ROOT_LevelLauncher::IsDuringPreLevelIntroState() const {
    return LevelStateManager && LevelStateManager->IsDuring<PreLevelIntroState>();
}

// Each kind of timeline answers to its own flag: with only SkipIntro set, this is true during the
// intro and false again in the outro.
bool ROOT_LevelLauncher::SkippingTimeline() const {
    if (!currentTimeline) return false;
    switch (currentTimeline->type) {
        case TimelineType::Intro: return SkipIntro;
        case TimelineType::Gameplay: return SkipGameplay;
        case TimelineType::Outro: return SkipOutro;
        case TimelineType::None: break;
    }
    return false;
}

bool ROOT_LevelLauncher::IsOnMainLevelScene(const Object* thing) const {
    return thing && Extensions::GetSceneName(thing) == LevelSceneName;
}

bool ROOT_LevelLauncher::IntroSheetValid() const {
    return ROOT_TimelineSheet::IsValid(introSheet.get());
}
bool ROOT_LevelLauncher::OutroSheetValid() const {
    return ROOT_TimelineSheet::IsValid(outroSheet.get());
}
bool ROOT_LevelLauncher::OutroSheetHasContent() const {
    return OutroSheetValid() && outroSheet->HasContent();
}

ROOT_Timeline* ROOT_LevelLauncher::CurrentTimeline() const {
    return currentTimeline;
}
void ROOT_LevelLauncher::AttachTimeline(ROOT_Timeline* timeline) {
    currentTimeline = timeline;
}
void ROOT_LevelLauncher::ClearCurrentTimeline() {
    currentTimeline = nullptr;
}

ROOT_ResourcesIdsBitMap ROOT_LevelLauncher::SoftFailPopupResources() const {
    return ROOT_ResourcesIds::Premium;
}

// Clearing

void ROOT_LevelLauncher::Clear(bool cleanNow) {
    // Timelines go first, then actors and togglables, and the level manager after them.
    // GameplayStarted drops last, so it still reads true during all these steps.
    ClearTimelines();
    if (auto* const timeline = MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::Timeline))
        timeline->OnClear(cleanNow);
    PrepareActors();
    ClearAllActorsDictionary();
    PrepareTogglables();
    if (auto* const level = Mechanics::ILevelManager::Now()) level->Clear();
    GameplayStarted = false;
}

void ROOT_LevelLauncher::Cleanup() {
    DestroyCurrentTimeline();  // of a level that is left early: it would play on, and end in the dark
    Managers::UIManager()->SheetFadeIn(0);
    additionalLocationSpreadSheets.Clear();
    ClearGameplayCoroutines();
    introSheet = outroSheet = nullptr;
    storyDocument.clear();
    ClearStateManager();
    // Of a level that was left in the middle: play would still listen, and answer to what happens in the next one.
    if (auto* const level = Mechanics::ILevelManager::Now()) level->ClearGameplays();
    // Reset only after the level manager above has cleared its gameplays.
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::NONE);
    // A new object instead of an emptied one: whoever still shares the old one keeps the rewards
    // of the finished level.
    LevelRewardData = std::make_shared<Root::LevelRewardData>();
    isLeft = false;
}

void ROOT_LevelLauncher::ClearStateManager() {
    // Taken out of the field first, so while the states are being cleared
    // IsDuringPreLevelIntroState already says no, and a nested call finds nothing left to destroy.
    const Ref<StateManager> states = std::exchange(LevelStateManager, nullptr);
    if (!states) return;
    states->Clear();
    states->Destroy();
}

void ROOT_LevelLauncher::LeaveStateAndClear(bool cleanNow) {
    // Unlike ClearStateManager this keeps the manager itself, so it can be used again after the
    // level has been cleared.
    if (LevelStateManager) LevelStateManager->Clear();
    Clear(cleanNow);
}

void ROOT_LevelLauncher::ClearSkips() {
    SkipIntro = SkipGameplay = SkipOutro = SkipMap = false;
}

void ROOT_LevelLauncher::ResetStandaloneCutscene() {
    // The event goes out before the flag drops, so listeners can still see that the cutscene stood
    // alone. The flag is reset even without an event manager.
    if (ROOT_EventManager* const events = Managers::EventManager()) events->OnIsCutsceneStandaloneReset();
    IsCutsceneStandalone = false;
}

}  // namespace Root
