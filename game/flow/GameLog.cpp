/*
 * Writes the game's events into the log by connecting a lambda to each signal that is followed.
 * Follow makes the connections; after that, a signal that fires has its chosen arguments turned
 * into text by AsText, and these go to DebugReports with the type, message and names fixed at the
 * connection. Three events go through log methods of the event manager instead. No state is kept
 * here between events.
 */
#include "game/flow/GameLog.h"

#include "engine/base/ClassName.h"
#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/scene/Object.h"
#include "game/core/DebugReports.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/meta/achievements/ROOT_Achievement.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/timeline/events/TimelineEvent.h"
#include "game/tutorial/ROOT_Tutorial.h"

namespace Root {

using namespace engine;

namespace {

using LogType = DebugReports::LogType;

// How what an event hands over stands in the log.
std::string AsText(const std::string& value) {
    return value;
}
// Overload rules make this the fallback for pointers: one without a fitting overload, a const
// char* included, converts to bool rather than to std::string and would be logged as True or
// False. Such a type needs its own overload, placed above the Log templates so that they find it.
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
    // For a polymorphic class, typeid of the dereferenced event names the actual derived class and
    // not the base. Null is caught first, as there is no object to ask. A name such as Root::A
    // stands in the log as Root.A.
    return event ? text::Replace(engine::ClassName(typeid(*event)), "::", ".") : "";
}
std::string AsText(const ROOT_Tutorial* tutorial) {
    // The tutorial must not be null, nor the achievement below: both are read directly, so their
    // events have to supply one.
    return tutorial->ID();
}
std::string AsText(const ROOT_Achievement* achievement) {
    return achievement->title;
}
template <class T>
std::string AsText(const Subject<T>& subject) {
    // The object alone is enough for a name. For timelines and hidden objects the plain overloads
    // below win over this template, because C++ prefers a non-template on an equal match.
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
    // The message and names are kept as pointers, not copied, so they have to outlive the
    // connection; string literals do.
    event.Connect([type, message, names](const Args&... args) {
        // std::tie only makes references, so no argument is copied here. With an empty sequence
        // nothing is taken from the tuple, hence maybe_unused.
        [[maybe_unused]] const auto all = std::tie(args...);
        // Looked up at each event and not at the connection, so the reports may come later;
        // without them the event is not written.
        if (DebugReports* manager = Managers::Reports())
            manager->SaveLogFile(type, message, names, {AsText(std::get<values>(all))...});
    });
}
template <class... Args>
void Log(Signal<Args...>& event, LogType type, const char* message, const char* names) {
    // The sequence counts the arguments from 0, so an event with two gets 0 and 1, and both are
    // written.
    Log(event, type, message, names, std::index_sequence_for<Args...>());
}

constexpr std::index_sequence<> none;

}  // namespace

// Here a plain Root means the log type and not the namespace, because using enum brings the
// enumerators into scope. Nothing asks for earlier connections, so this is to run once for an
// event manager.
void GameLog::Follow(ROOT_EventManager& events) {
    using enum LogType;
    Log(events.TutorialEventFinished, Gameplay, "Tutorial event finished.", "TutorialId");
    Log(events.GameplayStarted, Gameplay, "GameplayStarted", "LevelID");
    Log(events.GameplayFinished, Gameplay, "GameplayFinished", "LevelID");
    Log(events.CutsceneStarted, Gameplay, "CutsceneStarted", "ContentID");
    Log(events.CutsceneFinished, Gameplay, "CutsceneFinished", "ContentID");
    Log(events.BoosterActivated, Gameplay, "BoosterActivated", "boosterName");
    Log(events.BoosterClaimed, Gameplay, "BoosterClaimed", "boosterName / source");
    Log(events.TimelineStarted, Root, "Timeline started.", "TimelineID");
    Log(events.TimelineEventStarted, Root, "Timeline event started.", "Timeline Event Type");
    Log(events.TimelineFinished, Root, "Timeline finished.", "TimelineID/ Last step skipped");
    Log(events.LevelStateSkipped, Root, "Timeline skipped.", "IsGameplay / Level With Cutscenes");
    Log(events.ContentLoaded, Root, "Content loaded.", "Level ID");
    // The row needs the actor twice, as name and as ID, and Log has no way to ask for the ID. The
    // reference to events is good because the signal is its own member.
    events.AnimationStarted.Connect([&events](const Subject<ROOT_Actor>& actor, const std::string& animation) {
        events.LogDefaultEvent("Actor started playing animation.", "Actor / Actor ID / Animation",
                               {AsText(actor), FUNCTIONS::GetID(actor.target), animation});
    });
    Log(events.AnimationEnded, Default, "Actor ended playing animation:.", "Actor / Animation");
    Log(events.ButtonClick, Root, "Button clicked", "Button");
    Log(events.PopupShow, Root, "Popup show.", "Popup");
    Log(events.PopupHide, Root, "Popup hide.", "Popup");
    Log(events.ReturnToPopupView, Root, "Return to popup view", "Popup");
    // Argument 0 is left out, so that the values match the two names: handed x, 3 and 10, the row
    // takes 3 and 10.
    Log(events.SideObjectiveProgress, Gameplay, "Side objective progress changed.", "Current / Target",
        std::index_sequence<1, 2>());
    Log(events.SideObjectiveComplete, Gameplay, "Side objective complete.", "Success", std::index_sequence<1>());
    Log(events.PathWalkerReachedTarget, Gameplay, "Path Walker reached target: ", "Path Walker / Path Target");
    Log(events.ObjectiveOpened, Gameplay, "Objective opened", "");
    Log(events.CollectiblePurchased, Gameplay, "Collectible purchased", "Name / All collectibles purchased");
    Log(events.CollectibleUnlocked, Gameplay, "Collectible unoked", "Collectible");
    Log(events.MinigameStarted, Gameplay, "MinigameStarted", "Minigame");
    Log(events.CutsceneWatchedFirstTime, Gameplay, "Cutscene watched for the first time without skipping",
        "Level / Level type");
    Log(events.GameCutsceneWatchedFirstTime, Gameplay, "Game cutscene watched for the first time without skipping",
        "Which one");
    Log(events.MenuShown, Root, "Menu shown", "Menu");
    Log(events.SceneTransitionEnded, Root, "Menu Transition ended", "");
    Log(events.ViewShown, Root, "Menu shown", "Beckground");
    Log(events.LocationMarkerStateShown, Gameplay, "Menu shown", "Marker name / State");
    Log(events.UITutorialSequenceFinished, Default, "UI tutorial sequence finished", "sequence ID");
    Log(events.LevelStarted, Default, "Level started", "Level Name");
    // The level stands where other rows have their names. Log fixes those at the connection, while
    // this text is known only when the event comes.
    events.LevelRestarted.Connect(
        [&events](const std::string& level) { events.LogDefaultEvent("Level restarted", level, {}); });
    Log(events.LevelKeepPlayingAfterFail, Default, "Level keep playing after fail", "Level Name");
    Log(events.LevelComplete, Root, "Level complete.", "Level name / First complete");
    Log(events.LevelFailed, Default, "Level failed", "Level Name");
    Log(events.TutorialFinished, Default, "Tutorial finished", "Skipped");
    Log(events.AchievementUnlocked, Default, "Achievement unlocked", "Title");
    Log(events.StoryAchievementUnlocked, Default, "Story achievement unlocked", "Title");
    Log(events.CreditsStarted, Root, "Credits Started", "", none);
    Log(events.CreditsFinished, Root, "Credits Finished", "", none);
    Log(events.ApplicationStarted, Root, "Application started", "");
    Log(events.PlayerProfileSelected, Root, "Player Profile selected", "Name");
    Log(events.PlayingCutsceneIsolated, Default, "Scene played from Scene Preview Popup", "Level Name",
        std::index_sequence<0>());
    Log(events.CutsceneWatched, Default, "Scene watched", "Level name / timeline type / state / last step");
    Log(events.LanguageChanged, Root, "Language changed", "Old / New");
    Log(events.HowToPlayClicked, Root, "How To Play button clikced", "");
    Log(events.LanguageAssetsLoaded, Root, "LanguageAssetsLoaded", "");
    Log(events.LevelFinished, Default, "Level Finished", "Level name");
    // Only argument 0 is written, which gives the single name its single value.
    Log(events.LevelEnded, Default, "Level Ended", "Level ID", std::index_sequence<0>());
    Log(events.DownloadPopupClosed, Root, "Download popup closed", "Type / Connection / Canceled");
    Log(events.SelectableMapEnabled, Default, "Selectable map enabled", "Name");
    Log(events.SelectableMapDisabled, Default, "Selectable map disabled", "Name");
    Log(events.SelectableMapActivated, Default, "Selectable map activated", "Name");
    Log(events.SelectableMapDeactivated, Default, "Selectable map deactivated", "Name");
    // A null object still gets its row, since AsText turns it into an empty text.
    events.TogglableEnabled.Connect(
        [&events](const Object* object) { events.LogLevelEvent("Item enabled: ", AsText(object), {}); });
    Log(events.AutoplayTargetFound, Gameplay, "Autplay target found", "Name");
    Log(events.HiddenObjectFound, Gameplay, "Hidden object found.", "Object");
    Log(events.ControlsUpdated, Root, "Controls Updated", "");
}

}  // namespace Root
