/*
 * Takes the game from level to level while its flag is set and leaves the play within a level to
 * the current genre's IAutoplay. Events drive it: a cutscene is skipped after a delay, the start
 * of gameplay is passed to the genre, its end adds a line to Results, and the summary popup leads
 * through GoOnFrom to PlayNext, which begins another level or switches everything off. The
 * handlers are connected whether autoplay is on or not, so they test the flag, and delayed steps
 * test it again because it can change while they wait.
 */
#include "game/mechanics/autoplay/ROOT_Autoplay.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/input/Key.h"
#include "engine/scene/Time.h"
#include "game/core/DebugReports.h"
#include "game/core/Extensions.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/ROOT_TimeManager.h"
#include "game/core/genre/IAutoplay.h"
#include "game/core/genre/IGameplayCore.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/level/summary/ROOT_SummaryPopup.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/tutorial/ROOT_TutorialManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/ROOT_Objective.h"
#include "game/ui/level/ROOT_ScoreManager.h"

namespace Root {
namespace {

// Can be none, so callers test it before use.
Mechanics::IAutoplay* OfGenre() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::Autoplay);
}

void Tell(const std::string& message) {
    Managers::Reports()->LogWarningAutoplay(message, true);
}

// A genre can play by itself once its autoplay part is in its model. Peeking keeps the question
// from adding a model to the pool.
bool IsKnown(const std::string& level) {
    const auto* const genre =
        MechanicsConnector::PeekMechanicsModel(MechanicsConnector::GetMechanicType(LevelIds::GenreOf(level)));
    return genre && genre->Autoplay;
}

/// None after the last one.
std::string NextKnownLevel(std::string level) {
    // Passes over levels that no genre can play: from A, with B unknown and C known, the first
    // round moves to B and the second returns C. An empty or unchanged successor ends the search.
    for (std::string before; !level.empty() && level != before;) {
        // The successor is worked out from the old level before exchange stores it, and the old
        // one is kept to notice a standstill.
        before = std::exchange(level, StoryOrder::GetNextLevel(level, LevelTypeFlags::Story));
        if (level != before && IsKnown(level)) return level;
    }
    return {};
}

}  // namespace

LOCATED_AS(Autoplay, ROOT_Autoplay)
DESCRIBE(AutoplaySettings) {
    FIELDS(repeatTimes, gameSpeed, playNextLevels, upgradeItems, doSideObjective, doCritter);
}
DESCRIBE(ROOT_Autoplay) {
    FIELDS(IsAutoplayEnabled, AutoplaySettings, Results);
    // Both names are overloaded, so the casts choose which version a script calls.
    fields.AddCall("Autoplay", static_cast<void (ROOT_Autoplay::*)()>(&ROOT_Autoplay::Autoplay));
    fields.AddCall("AutoplayLevels",
                   static_cast<void (ROOT_Autoplay::*)(const std::vector<int>&)>(&ROOT_Autoplay::AutoplayLevels));
    CALLS(AutoplayOff, SetAutoplaySettings);
}

bool IsPlayingByItself() {
    const ROOT_Autoplay* const autoplay = Managers::Autoplay();
    return autoplay && autoplay->IsAutoplayEnabled;
}

void ROOT_Autoplay::Started() {
    Start(Subscribe());
}

Routine ROOT_Autoplay::Subscribe() {
    // The event manager is dereferenced right after this, so it has to exist first.
    co_await Until(Managers::AreThere);
    ROOT_EventManager& events = *Managers::EventManager();
    events.TimelineStarted.Connect(this, [this](Subject<ROOT_Timeline> scene) {
        if (IsAutoplayEnabled && scene.target) SkipLater(*scene.target);
    });
    events.PreIntroLoaded.Connect(this, [this] {
        if (IsAutoplayEnabled && OfGenre()) OfGenre()->OnPreLevelIntroState();
    });
    events.GameplayStarted.Connect(this, [this](const std::string&) { OnGameplayStarted(); });
    events.GameplayFinished.Connect(this, &ROOT_Autoplay::OnGameplayFinished);
    events.PopupShow.Connect(this, [this](Subject<ROOT_Popup> popup) {
        // Popups of other kinds give none here and are left alone.
        auto* const summary = popup.object ? popup.object->Get<ROOT_SummaryPopup>() : nullptr;
        if (IsAutoplayEnabled && summary) Start(GoOnFrom(summary));
    });
}

void ROOT_Autoplay::Update() {
    if (IsAutoplayEnabled && OfGenre() && PlayedContent::Now().IsPlayingGameplay()) OfGenre()->OnUpdate();
}

// On and off

void ROOT_Autoplay::Begin(Texts wanted) {
    IsAutoplayEnabled = true;
    // An empty list stands for the level at hand; GoOnFrom fills it in when that level's summary
    // appears.
    levels = std::move(wanted);
    nextLevel = 0;
}

// Can be called at any stage. From the map or main menu it starts the current level; otherwise the
// event for the present stage has already gone by, so the matching handler is called directly.
void ROOT_Autoplay::Autoplay() {
    Begin({});
    Managers::TutorialManager()->ForceFinishCurrentTutorial();
    Managers::TimeManager()->TimeScaleDebugSet(GameSpeed());
    const GameFlow& game = *Managers::Flow();
    if (game.IsDuringMap() || Managers::UIManager()->IsCurrentMainMenu())
        return Play(Managers::PlayerProfile()->CurrentLevel());
    ROOT_LevelLauncher& launcher = *Managers::LevelLauncher();
    ROOT_SummaryPopup* summary = nullptr;
    if (launcher.IsPlayingGameplay())
        OnGameplayStarted();
    else if (launcher.IsDuringPreLevelIntroState() && OfGenre())
        OfGenre()->OnPreLevelIntroState();
    else if (Managers::UIManager()->TryGetUIElement(summary) && summary->IsOpen)
        Start(GoOnFrom(summary));
    else if (launcher.CurrentTimeline())
        SkipLater(*launcher.CurrentTimeline());
}

// Both ends are included: 3 and 5 ask for levels 3, 4 and 5. If nothing playable is left, it
// returns before Begin, and a run already going on keeps its list.
void ROOT_Autoplay::AutoplayLevels(int beginLevelNumber, int endLevelNumber) {
    if (endLevelNumber < beginLevelNumber) return;
    Texts wanted;
    for (int number = beginLevelNumber; number <= endLevelNumber; ++number)
        wanted.push_back(StoryOrder::GetLevelByNumber(number, LevelTypeFlags::Story));
    // Drops the numbers for which the story gave no level.
    std::erase(wanted, "");
    LeaveOutUnknown(wanted);
    if (wanted.empty()) return;
    Begin(std::move(wanted));
    PlayNext();
}

// Gathers the unplayable levels into one line of Results before removing them, so a script can see
// why they were not played.
void ROOT_Autoplay::LeaveOutUnknown(Texts& wanted) {
    std::string unknown;
    for (const std::string& level : wanted)
        if (!IsKnown(level)) unknown += " " + level;
    if (unknown.empty()) return;
    std::erase_if(wanted, [](const std::string& level) { return !IsKnown(level); });
    Results.push_back("Nobody knows how to play" + unknown);
    Tell(Results.back());
}

void ROOT_Autoplay::AutoplayLevels(const std::vector<int>& range) {
    // Only the ends of the list matter, so [7] plays level 7 alone.
    if (!range.empty()) AutoplayLevels(range.front(), range.back());
}

void ROOT_Autoplay::AutoplayOff() {
    // The flag goes down first, so whatever runs while the tasks are being stopped already sees
    // autoplay as off.
    IsAutoplayEnabled = false;
    ForgetAllTasks();
    Managers::TimeManager()->TimeScaleDebugSet(CONSTANTS::NORMAL_GAME_SPEED);
}

ROOT_Objective* ROOT_Autoplay::CurrentSideObjective(const engine::Type& kind) {
    const auto* const core = Mechanics::IGameplayCore::Now();
    ROOT_Objective* const goal = core ? core->CurrentSideObjective() : nullptr;
    // The type has to match exactly; an objective of a class derived from the kind gives none.
    return goal && &goal->GetType() == &kind ? goal : nullptr;
}

// From level to level

/// Not in the middle of loading something else.
Routine ROOT_Autoplay::PlayWhenReady(std::string level) {
    GameFlow& game = *Managers::Flow();
    // The level is taken by value because the routine goes on after its caller has returned. The
    // difficulty is read only after this wait.
    co_await Until([&game] { return !game.IsLoadingScene && !game.StateManager->DuringSetOrPush; });
    game.Play(level, Managers::PlayerProfile()->CurrentDifficulty(), false);
}

void ROOT_Autoplay::PlayNext() {
    // This setting comes before the list: the next level follows from the last one played, and
    // both the range and the repeats are ignored.
    if (AutoplaySettings.playNextLevels) {
        const std::string next = NextKnownLevel(Managers::PlayerProfile()->LastPlayedLevel());
        return next.empty() ? AutoplayOff() : Play(next);
    }
    // With two levels and repeatTimes 1, both are played, the count drops to 0, both are played
    // again, and then it switches off. The list must not be empty here, which AutoplayLevels and
    // GoOnFrom see to.
    if (nextLevel == levels.size()) {
        if (AutoplaySettings.repeatTimes <= 0) {
            Tell("Finished last level from range.");
            return AutoplayOff();
        }
        Tell("Finished one repeat.");
        --AutoplaySettings.repeatTimes;
        nextLevel = 0;
    }
    Play(levels[nextLevel++]);
}

/// Somebody who watches sees that there is one.
void ROOT_Autoplay::SkipLater(const ROOT_Timeline& scene) {
    if (!scene.IsCutscene()) return;
    Tell(engine::Format("Skip timeline {0}", engine::NameOf(scene.type)));
    Extensions::DelayedInvoke(*this, 1, [this] {
        // Looked up anew, since the scene that caused this may have ended during the delay.
        const ROOT_Timeline* const present = PlayedContent::Now().CurrentTimeline();
        if (IsAutoplayEnabled && present && present->IsCutscene())
            Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
    });
}

void ROOT_Autoplay::OnGameplayStarted() {
    // Autoplay also comes here when it joins a level in progress, so the seconds in the result
    // then count from that moment.
    playBegan = engine::Time::Now();
    if (!IsAutoplayEnabled) return;
    // Without a genre that can play, the level would wait for input that nobody gives, so the run
    // ends with a line that says why.
    if (!OfGenre()) {
        Results.push_back("Nobody knows how to play " + PlayedContent::Now().LevelID);
        Tell(Results.back());
        return AutoplayOff();
    }
    constexpr float untilRoomIsThere = 2;
    Extensions::DelayedInvoke(*this, untilRoomIsThere, [this] {
        // During the delay the level may have ended or autoplay been switched off, so everything
        // is tested again.
        if (IsAutoplayEnabled && OfGenre() && PlayedContent::Now().IsPlayingGameplay())
            OfGenre()->OnGameplayStarted();
    });
}

void ROOT_Autoplay::OnGameplayFinished(const std::string& level) {
    // Done even when autoplay is off, as the tasks belong to the level that has just ended.
    ForgetAllTasks();
    if (!IsAutoplayEnabled || !OfGenre()) return;
    const ROOT_ScoreManager& score = *Managers::ScoreManager();
    // The stars are the number of thresholds reached: with 100, 200 and 300, a score of 250 gives
    // 2. The comparison is right even if the two numbers differ in signedness.
    const auto stars = std::ranges::count_if(score.StarsThresholds(), [&score](int threshold) {
        return std::cmp_greater_equal(score.Score(), threshold);
    });
    std::string result = fmt::format("{:<5} {:<6} {} stars {:5} points {:4.0f} s", level,
                                     engine::NameOf(Managers::PlayerProfile()->CurrentDifficulty()), stars,
                                     score.Score(), engine::Time::Now() - playBegan);
    // No star means that the level was lost, so the line adds the score the first star takes.
    if (stars == 0) result += fmt::format(", lost: {} points were needed", score.FirstStarThreshold());
    Results.push_back(result + OfGenre()->Remarks());
    Tell(Results.back());
}

Routine ROOT_Autoplay::GoOnFrom(Ref<ROOT_SummaryPopup> summary) {
    constexpr float moment = 0.5F;
    // Autoplay began without a list, so the level just played becomes a list of one. With
    // nextLevel at 1 it counts as played, and PlayNext either repeats it or stops.
    if (levels.empty()) {
        levels = {PlayedContent::Now().LevelID};
        nextLevel = 1;
    }
    // Escape is tried again after each pause until the popup is closed or gone; it can vanish
    // during a wait, hence the test before each use.
    do {
        co_await RealSeconds(moment);
        if (summary && summary->IsOpen) summary->TryHandlingEscape();
    } while (summary && summary->IsOpen);
    // The next level may begin only from the map, with no scene loading and no state change under
    // way.
    co_await Until([] {
        const GameFlow& game = *Managers::Flow();
        return game.IsDuringMap() && !game.IsLoadingScene && !game.StateManager->DuringSetOrPush;
    });
    if (IsAutoplayEnabled) PlayNext();
}

}  // namespace Root
