/*
 * Lets the parts of the game report what happened without knowing who listens. Two macros turn
 * most of the lines into a public Signal and a method that forwards its arguments to Raise.
 * Resources go their own way: what is earned or spent runs through DictionaryEvents keyed by the
 * resource, and a changed amount is told by name and then by id. The signals belong to the hub
 * object, apart from the one for the UI skin, which is static. The macros are undefined after the
 * class, so a new event has to be declared inside it.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"
#include "game/core/DictionaryEvent.h"
#include "game/core/ROOT_ResourcesIds.h"
#include "game/core/Subject.h"

namespace TutorialSystemPrototype {
// TutorialPackageFinished passes only a pointer to it, so the declaration is enough here; it has
// to stand in its own namespace, outside Root.
class TutorialPackageSO;
}  // namespace TutorialSystemPrototype

namespace Root {

// The events carry each of these classes by pointer or inside a Subject, so their headers aren't
// needed here, and a listener that looks into one must include its header itself. Declaring them
// within Root also settles which class is meant: Subject<Button> below is about Root::Button, not
// engine::Button.
class Button;
class HiddenObject;
// LevelRewardsHandling and LevelEnded hand it on as a bare pointer. The hub neither owns it nor
// tests it for null, so its lifetime is a matter between the raiser and the listeners.
class LevelRewardData;
class Menu;
class ROOT_Achievement;
class ROOT_Actor;
class ROOT_Collectible;
class ROOT_HUD;
class ROOT_LocationMarker;
class ROOT_Minigame;
class ROOT_Objective;
class ROOT_PathTarget;
class ROOT_PathWalker;
class ROOT_Popup;
class ROOT_SubView;
class ROOT_Timeline;
class ROOT_Tutorial;
class ROOT_View;
class SelectableMap;
class State;
class TimelineEvent;

/// Declares an event with its arguments, and the operation that raises it.
#define HUB_EVENT(Name, ...) HUB_EVENT_RAISED_BY(On##Name, Name, __VA_ARGS__)
// Used directly where the raiser isn't "On" plus the event's name, as with ButtonClick and
// OnButtonClicked. HUB_EVENT(LevelFinished, std::string) comes out as Signal<std::string>
// LevelFinished with a method OnLevelFinished, and an event without types as Signal<>. The raiser
// is a template that takes anything, so a wrong number or type of arguments is reported from
// inside Raise and not at the call. A bare {} can't be passed, as no type can be deduced from it.
// Types that contain commas survive, because __VA_ARGS__ puts the pieces together again.
#define HUB_EVENT_RAISED_BY(Raiser, Name, ...)       \
    Signal<__VA_ARGS__> Name;                        \
    template <class... Values>                       \
    void Raiser(Values&&... values) {                \
        Name.Raise(std::forward<Values>(values)...); \
    }

/// The one hub through which the parts of the game tell each other what happened. Whoever cares subscribes:
///
///     Managers::EventManager()->LevelStarted.Connect(this, &ROOT_Badge::Hide);
///
/// An event is raised only through its "On" operation. Many are also written to the run's event log: see GameLog.
class ROOT_EventManager : public Component {
    DESCRIBED(ROOT_EventManager, Component)
public:
    using Object = Object;

    /// From here on loaded content refreshes the screen.
    void Init();
    // Goes to the reports as LogType::Gameplay. The names of the values come as one string but the
    // values as a list, and nothing here compares the two.
    void LogLevelEvent(const std::string& message, const std::string& valueNames,
                       const std::vector<std::string>& values);
    void LogRootEvent(const std::string& message, const std::string& valueNames,
                      const std::vector<std::string>& values);
    // Goes to the reports as LogType::Default, for entries that are neither Gameplay nor Root.
    void LogDefaultEvent(const std::string& message, const std::string& valueNames,
                         const std::vector<std::string>& values);

    /// Shared by the whole program: it needs no hub.
    static Signal<>& UISkinChanged();
    // Written by hand, because the macros make a signal for each hub and a raiser that needs an
    // object.
    static void OnUISkinChanged() { UISkinChanged().Raise(); }

    // UI, popups and HUD
    HUB_EVENT_RAISED_BY(OnButtonClicked, ButtonClick, Subject<Button>)
    HUB_EVENT(PopupShow, Subject<ROOT_Popup>)
    HUB_EVENT(PopupHide, Subject<ROOT_Popup>)
    HUB_EVENT_RAISED_BY(OnReturnView, ReturnToPopupView, Subject<ROOT_Popup>)
    HUB_EVENT(ConfirmationPopupSetTop, bool)
    HUB_EVENT(ConfirmationPopupClose)
    HUB_EVENT(SelectableObjectSelect, Object*)
    HUB_EVENT(CollectibleVariantsMenuShow)
    HUB_EVENT(CollectibleVariantsMenuHide)
    HUB_EVENT(HUDsInitialised)
    HUB_EVENT(HUDSelected, Subject<ROOT_HUD>)
    HUB_EVENT(StarReached, std::uint32_t)

    // States and screens
    HUB_EVENT(LevelGameplayClear)
    HUB_EVENT(LevelStateClear)
    HUB_EVENT(MainMenuLoaded)
    HUB_EVENT(MapLoaded)
    HUB_EVENT(MainMapLoaded)
    HUB_EVENT(CollectiblesLoaded)
    HUB_EVENT(StoryAchievementsLoaded)
    HUB_EVENT(PreIntroLoaded)
    HUB_EVENT(PreIntroCleared)
    HUB_EVENT(MainGameStateInit, State*)

    // Application, language, content and score
    HUB_EVENT(DownloadPopupClosed, std::string, std::string, bool)
    HUB_EVENT(ConnectionChanged, bool)
    HUB_EVENT(ApplicationStarted)
    HUB_EVENT(ControlsUpdated)
    HUB_EVENT(LanguageChanged, CONSTANTS::SupportedLanguages, CONSTANTS::SupportedLanguages)
    HUB_EVENT(LanguageAssetsLoaded)
    HUB_EVENT(HowToPlayClicked)
    HUB_EVENT(PlayingCutsceneIsolated, std::string, Subject<ROOT_Timeline>)
    HUB_EVENT(BoosterActivated, std::string)
    HUB_EVENT(BoosterClaimed, std::string, std::string)
    HUB_EVENT(ContentLoaded, std::string)
    HUB_EVENT(RefreshUI)
    HUB_EVENT(ScoreAdded, std::uint32_t, Object*)
    HUB_EVENT(IsCutsceneStandaloneReset)

    // Timelines, actors, objectives and tutorial steps
    HUB_EVENT(TimelineEventStarted, TimelineEvent*)
    HUB_EVENT(AnimationStarted, Subject<ROOT_Actor>, std::string)
    HUB_EVENT(AnimationEnded, Subject<ROOT_Actor>, std::string)
    HUB_EVENT(AnimationMissing, Subject<ROOT_Actor>, std::string)
    HUB_EVENT(TimelineStarted, Subject<ROOT_Timeline>)
    HUB_EVENT(ResourceManagerInitialized)
    HUB_EVENT(TimelineFinished, Subject<ROOT_Timeline>, bool)
    HUB_EVENT(TimelineSkipped, Subject<ROOT_Timeline>)
    HUB_EVENT(LevelStateSkipped, bool, bool)
    HUB_EVENT(CutsceneWatched, std::string, std::string, int, int)
    HUB_EVENT(SideObjectiveProgress, Subject<ROOT_Objective>, int, int)
    HUB_EVENT(SideObjectiveComplete, Subject<ROOT_Objective>, bool)
    HUB_EVENT(TutorialEventFinished, ROOT_Tutorial*)
    HUB_EVENT(HintsToggled, bool)

    // Resources
    HUB_EVENT(ResourceLimitPassed, std::string, std::uint32_t)
    Signal<std::string, int> ResourceChangedName;
    // Raised after ResourceChangedName, and only for names that give a proper id, so a listener
    // that must hear of every change belongs on the name. It is declared without the macro because
    // its raiser is protected, while the macro would make a public one.
    Signal<ROOT_ResourceId, int> ResourceChangedId;
    HUB_EVENT(ResourceEarnedWithDebug, std::string, std::uint32_t)
    HUB_EVENT(ResourceSpendWithDebug, std::string, std::uint32_t)
    HUB_EVENT(ResourcesChangedWithDebug)
    HUB_EVENT(TimeChangedWithDebug)
    HUB_EVENT(ResourceCountersControllerInitialised)
    // Heard by the resource's name; what follows are the amount, the kind of source and the source.
    DictionaryEvent<std::string, std::uint32_t, std::string, std::string> ResourceEarned;
    DictionaryEvent<std::string, std::uint32_t, std::string, std::string> ResourceSpend;
    // The same with a tag of the resource, once for each.
    DictionaryEvent<std::string, std::string, std::uint32_t, std::string, std::string> ResourceWithTagEarned;
    // The key is the resource here too. The tag arrives as the first value, so a listener that
    // cares for one tag has to compare it itself.
    DictionaryEvent<std::string, std::string, std::uint32_t, std::string, std::string> ResourceWithTagSpend;
    // The change is unsigned, and the choice of event tells its direction: 5 spent is 5 on
    // ResourceSpend, not -5 here. A negative int given as the change would wrap round, so that -5
    // reaches the listeners as 4294967291.
    void OnResourceEarned(const std::string& resource, std::uint32_t change, const std::string& sourceType,
                          const std::string& source) {
        ResourceEarned.Invoke(resource, change, sourceType, source);
    }
    void OnResourceSpend(const std::string& resource, std::uint32_t change, const std::string& sourceType,
                         const std::string& source) {
        ResourceSpend.Invoke(resource, change, sourceType, source);
    }
    // Raises the tagged event alone. For something earned with two tags, three calls are needed if
    // all listeners are to hear of it: one of OnResourceEarned and one of this for each tag.
    void OnResourceWithTagEarned(const std::string& resource, const std::string& tag, std::uint32_t change,
                                 const std::string& sourceType, const std::string& source) {
        // Four of the five arguments are strings, so two that are swapped still compile; a tag in
        // the resource's place would be taken as the key.
        ResourceWithTagEarned.Invoke(resource, tag, change, sourceType, source);
    }
    // As with earning, ResourceSpend isn't raised from here and needs a call of its own.
    void OnResourceWithTagSpend(const std::string& resource, const std::string& tag, std::uint32_t change,
                                const std::string& sourceType, const std::string& source) {
        ResourceWithTagSpend.Invoke(resource, tag, change, sourceType, source);
    }
    /// By its name, and by its id if it has one.
    void OnResourceChanged(const std::string& resourceName, int value);

    // Level
    HUB_EVENT(LevelRewardsHandling, LevelRewardData*, bool)
    HUB_EVENT(LevelStarted, std::string)
    HUB_EVENT(LevelRestarted, std::string)
    HUB_EVENT(LevelKeepPlayingAfterFail, std::string)
    HUB_EVENT(LevelFinished, std::string)
    HUB_EVENT(LevelEnded, std::string, LevelRewardData*)
    HUB_EVENT(LevelForcedCompleted, std::string)
    HUB_EVENT(LevelComplete, std::string, bool)
    HUB_EVENT(LevelFailed, std::string)
    HUB_EVENT(LevelSoftFailed, std::string)
    HUB_EVENT(LevelsCompletedByDebug, std::string)
    HUB_EVENT(LevelUnlockedAnimationEnd, std::string)
    HUB_EVENT(GameplayInitialised)
    HUB_EVENT(GameplayCoreCleared)

    // Popup stack, briefing and summary
    HUB_EVENT(PopupOpened, Subject<ROOT_Popup>)
    HUB_EVENT(PopupClosed, Subject<ROOT_Popup>)
    HUB_EVENT(FirstInteractivePopupOpened, Subject<ROOT_Popup>)
    HUB_EVENT(LastInteractivePopupClosed, Subject<ROOT_Popup>)
    HUB_EVENT(BriefingPopupOpen, std::string)
    HUB_EVENT(BriefingStartButtonClicked)
    HUB_EVENT(SummaryPopupOpen, std::string)
    HUB_EVENT(SummaryPopupClosed)

    // Gameplay, cutscenes, collectibles and minigames
    HUB_EVENT(PrepareGameplayStarted)
    HUB_EVENT_RAISED_BY(OnGamePlayStarted, GameplayStarted, std::string)
    HUB_EVENT(GameplayFinished, std::string)
    HUB_EVENT(CutsceneStarted, std::string)
    HUB_EVENT(CutsceneFinished, std::string)
    HUB_EVENT(PathWalkerReachedTarget, Subject<ROOT_PathWalker>, Subject<ROOT_PathTarget>)
    HUB_EVENT(CollectiblePurchased, Subject<ROOT_Collectible>, std::string)
    HUB_EVENT(CollectibleVariantPurchased, Subject<ROOT_Collectible>, std::string, std::uint32_t)
    HUB_EVENT(CollectibleUnlocked, std::string)
    HUB_EVENT_RAISED_BY(OnObjectiveOpen, ObjectiveOpened)
    HUB_EVENT_RAISED_BY(OnMinigameStart, MinigameStarted, Subject<ROOT_Minigame>)
    HUB_EVENT_RAISED_BY(OnMinigameFinish, MinigameFinished, Subject<ROOT_Minigame>)
    Signal<std::string, std::string> CutsceneWatchedFirstTime;
    // Separate from the signal above because a Signal has one fixed list of arguments, and a game
    // cutscene has no level type to give.
    Signal<std::string> GameCutsceneWatchedFirstTime;
    // The number of arguments decides which signal is raised: two strings mean a level's cutscene,
    // one string a game cutscene. Leaving out the type therefore still compiles, but tells the
    // listeners of GameCutsceneWatchedFirstTime instead.
    void OnCutsceneWatchedFirstTime(const std::string& levelName, const std::string& levelType) {
        CutsceneWatchedFirstTime.Raise(levelName, levelType);
    }
    void OnCutsceneWatchedFirstTime(const std::string& gameCutsceneName) {
        GameCutsceneWatchedFirstTime.Raise(gameCutsceneName);
    }

    // Menus, views, tutorials, achievements and credits
    HUB_EVENT(MenuShown, Subject<Menu>)
    HUB_EVENT(SceneTransitionEnded)
    HUB_EVENT(ViewShown, Subject<ROOT_View>)
    HUB_EVENT(SubViewShown, Subject<ROOT_SubView>)
    HUB_EVENT(LocationMarkerStateShown, Subject<ROOT_LocationMarker>, std::string)
    HUB_EVENT(UITutorialSequenceFinished, std::string)
    HUB_EVENT(TutorialFinished, bool)
    HUB_EVENT(NewDay, bool)
    HUB_EVENT(UIInitialized)
    HUB_EVENT(AchievementUnlocked, ROOT_Achievement*)
    HUB_EVENT(StoryAchievementUnlocked, std::string)
    HUB_EVENT(AchievementReset, ROOT_Achievement*)
    HUB_EVENT(CreditsStarted, bool, bool)
    HUB_EVENT(CreditsFinished, bool)

    // Profiles, map selection, tutorial packages and navbar
    HUB_EVENT(PlayerProfileSelected, std::string)
    HUB_EVENT(PlayerProfileChanged)
    HUB_EVENT(PrePrefsCleared)
    HUB_EVENT(PostPrefsCleared)
    HUB_EVENT(SelectableMapEnabled, Subject<SelectableMap>)
    HUB_EVENT(SelectableMapDisabled, Subject<SelectableMap>)
    HUB_EVENT(SelectableMapActivated, Subject<SelectableMap>)
    HUB_EVENT(SelectableMapDeactivated, Subject<SelectableMap>)
    HUB_EVENT(TogglableEnabled, Object*)
    HUB_EVENT(AutoplayTargetFound, Object*)
    HUB_EVENT(TutorialClickForced, Object*)
    HUB_EVENT(TutorialPackageTriggered, std::string)
    HUB_EVENT(TutorialPackageFinished, TutorialSystemPrototype::TutorialPackageSO*)
    HUB_EVENT(UserOptToWatchAd, std::function<void()>, std::string)
    HUB_EVENT(NavbarScoreAnimationEnd, std::string)
    HUB_EVENT(NavbarSideLevelButtonOpened, std::string)
    HUB_EVENT(LevelButtonClicked, std::string)

    // Screen, time, upgrades, notifications and other
    HUB_EVENT_RAISED_BY(OnScreenSizeChanged, ScreenSizeChange)
    HUB_EVENT(TimeRefreshed)
    HUB_EVENT(AllEventsFinished)
    HUB_EVENT(EpisodeChanged, std::string)
    HUB_EVENT(LogOut, std::function<void()>, std::function<void()>)
    HUB_EVENT(NavigationButtonsToggled, Object*, Object*)
    HUB_EVENT_RAISED_BY(OnCurrentScreenChanged, CurrentScreenChange, Object*, Object*)
    HUB_EVENT(HiddenObjectFound, Subject<HiddenObject>)
    HUB_EVENT(ClockFinished)
    HUB_EVENT(AllPoliciesAccepted)
    HUB_EVENT(GamePaused)
    HUB_EVENT(ChangeUpgradeStage, int, int, std::string, std::string)
    HUB_EVENT(ShopUpgradePurchase, std::string, std::string, std::uint32_t, std::uint32_t)
    HUB_EVENT(UpgradeItemOnLocation, std::string, bool)
    HUB_EVENT(MetagameShare, std::string)
    HUB_EVENT(NotificationAdded, std::string)
    HUB_EVENT(NotificationRemoved, std::string)
    HUB_EVENT(LeftBumper1Down, int)
    HUB_EVENT(RightBumper1Down, int)

protected:
    // OnResourceChanged calls this after it has raised the event by name, so an override can
    // change only what happens by id. It must call OnResourceChangedId or this base method itself,
    // or the listeners of ResourceChangedId hear nothing.
    virtual void TryToFireResourceChangedId(const std::string& resourceName, int value);
    // Doesn't look at the id: TryToFireResourceChangedId has done that before. A derived class
    // that calls this directly should first ask ROOT_ResourcesIds::IsProperResourceId.
    void OnResourceChangedId(ROOT_ResourceId id, int value) { ResourceChangedId.Raise(id, value); }
};

#undef HUB_EVENT
#undef HUB_EVENT_RAISED_BY

}  // namespace Root
