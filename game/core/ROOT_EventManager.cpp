#include "game/core/ROOT_EventManager.h"

#include "engine/base/ClassName.h"
#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelineEvent.h"
#include "game/tutorial/ROOT_Tutorial.h"

namespace Root {

using namespace engine;

LOCATED_AS(EventManager, ROOT_EventManager)
DESCRIBE(ROOT_EventManager) {}

namespace {

using LogType = ROOT_DebugManager::LogType;

// How what an event hands over stands in the log.
std::string AsText(const std::string& value) {
    return value;
}
std::string AsText(bool value) {
    return value ? "True" : "False";
}
std::string AsText(int value) {
    return std::to_string(value);
}
std::string AsText(CONSTANTS::SupportedLanguages value) {
    return std::string(NameOf(value));
}
std::string AsText(const Object* object) {
    return object ? object->Name() : "";
}
std::string AsText(const TimelineEvent* event) {
    return event ? text::Replace(engine::ClassName(typeid(*event)), "::", ".") : "";
}
std::string AsText(const ROOT_Tutorial* tutorial) {
    return tutorial->ID();
}
template <class T>
std::string AsText(const Subject<T>& subject) {
    return AsText(subject.object);
}
std::string AsText(const Subject<ROOT_Timeline>& timeline) {
    return FUNCTIONS::GetID(timeline.target);
}
std::string AsText(const Subject<HiddenObject>& found) {
    return AsText(found.object) + " (HiddenObject)";
}

/// Subscribes a writer for one event. `Values` are the numbers of the arguments that the row takes.
template <std::size_t... values, class... Args>
void Log(Signal<Args...>& event, LogType type, const char* message, const char* names,
         std::index_sequence<values...>) {
    event.Connect([type, message, names](const Args&... args) {
        [[maybe_unused]] const auto all = std::tie(args...);
        if (ROOT_DebugManager* manager = Managers::DebugManager())
            manager->SaveLogFile(type, message, names, {AsText(std::get<values>(all))...});
    });
}
template <class... Args>
void Log(Signal<Args...>& event, LogType type, const char* message, const char* names) {
    Log(event, type, message, names, std::index_sequence_for<Args...>());
}

constexpr std::index_sequence<> none;

}  // namespace

void ROOT_EventManager::Init() {
    using enum LogType;
    Log(TutorialEventFinished, Gameplay, "Tutorial event finished.", "TutorialId");
    Log(GameplayStarted, Gameplay, "GameplayStarted", "LevelID");
    Log(GameplayFinished, Gameplay, "GameplayFinished", "LevelID");
    Log(CutsceneStarted, Gameplay, "CutsceneStarted", "ContentID");
    Log(CutsceneFinished, Gameplay, "CutsceneFinished", "ContentID");
    Log(BoosterActivated, Gameplay, "BoosterActivated", "boosterName");
    Log(BoosterClaimed, Gameplay, "BoosterClaimed", "boosterName / source");
    Log(TimelineStarted, Root, "Timeline started.", "TimelineID");
    Log(TimelineEventStarted, Root, "Timeline event started.", "Timeline Event Type");
    Log(TimelineFinished, Root, "Timeline finished.", "TimelineID/ Last step skipped");
    Log(LevelStateSkipped, Root, "Timeline skipped.", "IsGameplay / Level With Cutscenes");
    Log(ContentLoaded, Root, "Content loaded.", "Level ID");
    ContentLoaded.Connect([this](const std::string&) { OnRefreshUI(); });
    AnimationStarted.Connect([this](const Subject<ROOT_Actor>& actor, const std::string& animation) {
        LogDefaultEvent("Actor started playing animation.", "Actor / Actor ID / Animation",
                        {AsText(actor), FUNCTIONS::GetID(actor.target), animation});
    });
    Log(AnimationEnded, Default, "Actor ended playing animation:.", "Actor / Animation");
    Log(ButtonClick, Root, "Button clicked", "Button");
    Log(PopupShow, Root, "Popup show.", "Popup");
    Log(PopupHide, Root, "Popup hide.", "Popup");
    Log(ReturnToPopupView, Root, "Return to popup view", "Popup");
    Log(SideObjectiveProgress, Gameplay, "Side objective progress changed.", "Current / Target",
        std::index_sequence<1, 2>());
    Log(SideObjectiveComplete, Gameplay, "Side objective complete.", "Success", std::index_sequence<1>());
    Log(PathWalkerReachedTarget, Gameplay, "Path Walker reached target: ", "Path Walker / Path Target");
    Log(ObjectiveOpened, Gameplay, "Objective opened", "");
    Log(CollectibleUnlocked, Gameplay, "Collectible unoked", "Collectible");
    Log(MinigameStarted, Gameplay, "MinigameStarted", "Minigame");
    Log(CutsceneWatchedFirstTime, Gameplay, "Cutscene watched for the first time without skipping",
        "Level / Level type");
    Log(GameCutsceneWatchedFirstTime, Gameplay, "Game cutscene watched for the first time without skipping",
        "Which one");
    Log(MenuShown, Root, "Menu shown", "Menu");
    Log(SceneTransitionEnded, Root, "Menu Transition ended", "");
    Log(ViewShown, Root, "Menu shown", "Beckground");
    Log(LocationMarkerStateShown, Gameplay, "Menu shown", "Marker name / State");
    Log(UITutorialSequenceFinished, Default, "UI tutorial sequence finished", "sequence ID");
    Log(LevelStarted, Default, "Level started", "Level Name");
    LevelRestarted.Connect([this](const std::string& level) { LogDefaultEvent("Level restarted", level, {}); });
    Log(LevelKeepPlayingAfterFail, Default, "Level keep playing after fail", "Level Name");
    Log(LevelComplete, Root, "Level complete.", "Level name / First complete");
    Log(LevelFailed, Default, "Level failed", "Level Name");
    Log(TutorialFinished, Default, "Tutorial finished", "Skipped");
    Log(StoryAchievementUnlocked, Default, "Story achievement unlocked", "Title");
    Log(CreditsStarted, Root, "Credits Started", "", none);
    Log(CreditsFinished, Root, "Credits Finished", "", none);
    Log(ApplicationStarted, Root, "Application started", "");
    Log(PlayerProfileSelected, Root, "Player Profile selected", "Name");
    Log(PlayingCutsceneIsolated, Default, "Scene played from Scene Preview Popup", "Level Name",
        std::index_sequence<0>());
    Log(CutsceneWatched, Default, "Scene watched", "Level name / timeline type / state / last step");
    Log(LanguageChanged, Root, "Language changed", "Old / New");
    Log(HowToPlayClicked, Root, "How To Play button clikced", "");
    Log(LanguageAssetsLoaded, Root, "LanguageAssetsLoaded", "");
    Log(LevelFinished, Default, "Level Finished", "Level name");
    Log(LevelEnded, Default, "Level Ended", "Level ID", std::index_sequence<0>());
    Log(DownloadPopupClosed, Root, "Download popup closed", "Type / Connection / Canceled");
    Log(SelectableMapEnabled, Default, "Selectable map enabled", "Name");
    Log(SelectableMapDisabled, Default, "Selectable map disabled", "Name");
    Log(SelectableMapActivated, Default, "Selectable map activated", "Name");
    Log(SelectableMapDeactivated, Default, "Selectable map deactivated", "Name");
    TogglableEnabled.Connect([this](const Object* object) { LogLevelEvent("Item enabled: ", AsText(object), {}); });
    Log(AutoplayTargetFound, Gameplay, "Autplay target found", "Name");
    Log(HiddenObjectFound, Gameplay, "Hidden object found.", "Object");
    Log(TutorialClickForced, Gameplay, "Tutorial click forced", "Name");
    Log(ControlsUpdated, Root, "Controls Updated", "");
}

void ROOT_EventManager::LogLevelEvent(const std::string& message, const std::string& valueNames,
                                      const std::vector<std::string>& values) {
    if (ROOT_DebugManager* manager = Managers::DebugManager())
        manager->SaveLogFile(LogType::Gameplay, message, valueNames, values);
}

void ROOT_EventManager::LogRootEvent(const std::string& message, const std::string& valueNames,
                                     const std::vector<std::string>& values) {
    if (ROOT_DebugManager* manager = Managers::DebugManager())
        manager->SaveLogFile(LogType::Root, message, valueNames, values);
}

void ROOT_EventManager::LogDefaultEvent(const std::string& message, const std::string& valueNames,
                                        const std::vector<std::string>& values) {
    if (ROOT_DebugManager* manager = Managers::DebugManager())
        manager->SaveLogFile(LogType::Default, message, valueNames, values);
}

Signal<>& ROOT_EventManager::UISkinChanged() {
    static Signal<> changed;
    return changed;
}

void ROOT_EventManager::OnResourceChanged(const std::string& resourceName, int value) {
    ResourceChangedName.Raise(resourceName, value);
    TryToFireResourceChangedId(resourceName, value);
}

void ROOT_EventManager::TryToFireResourceChangedId(const std::string& resourceName, int value) {
    const ROOT_ResourceId id = ROOT_ResourcesIds::ResourceNameToId(resourceName);
    if (ROOT_ResourcesIds::IsProperResourceId(id)) OnResourceChangedId(id, value);
}

}  // namespace Root
