#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/core/ROOT_ResourcesIds.h"
#include "game/ui/Menu.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace Root {

class ROOT_Achievement;
class ROOT_CollectibleSceneButton;
class ROOT_NotificationHandler;

/// What lies over every map: the ways to the title, the settings, the achievements, the journal and the
/// collectibles, each with a badge when there is something new, the name of the episode, and what the player owns.
/// Any of them may be missing.
class ROOT_MapMenu : public Menu {
    DESCRIBED(ROOT_MapMenu, Menu)
public:
    Ref<engine::Button> backButton;      ///< to the title
    Ref<engine::Button> mainMenuButton;  ///< opens the settings
    Ref<engine::Button> returnButton;    ///< from a sub-map to its hub
    Ref<engine::Button> achievementsButton;
    Ref<engine::Button> storyAchievementsButton;
    Ref<engine::Button> storyJournalButton;
    std::vector<Ref<ROOT_CollectibleSceneButton>> collectibleSceneButtons;
    Ref<engine::Text> episodeTitleText;
    Ref<engine::Button> episodeButton;  ///< to the page of the episode
    Ref<ROOT_NotificationHandler> chapterNotification;
    Ref<ROOT_NotificationHandler> achievementsNotification;  ///< none: the button's own
    Ref<Object> multiplayerAdds;
    Ref<Object> plusMinusSwitchIcon;
    Ref<Object> buttonsGroup;           ///< takes the buttons of other games
    Ref<Object> tutorialObjectsParent;  ///< where tutorials look for what they show
    std::vector<std::string> additionalResourcesToShow;

    Root::ROOT_NotificationHandler* ChapterNotification() const { return chapterNotification; }
    Object* ButtonsGroup() const { return buttonsGroup; }
    Object* TutorialObjectsParent() const { return tutorialObjectsParent; }
    /// The counters that the map shows.
    virtual ROOT_ResourcesIdsBitMap ResourcesToShow() const { return resourcesToShow; }
    virtual void SetResourcesToShow(ROOT_ResourcesIdsBitMap resources) { resourcesToShow = resources; }

    void Created() override;
    void Started() override;
    void Init() override;
    bool IsReadyToInit() const override;
    void Enable() override;
    void Disable(const std::function<void()>& onFinish = {}) override;
    void HandleLeftBumper() override { TurnPages(-1); }
    void HandleRightBumper() override { TurnPages(1); }

    virtual void OnMainMenuButtonClick();
    /// Leaves a sub-map for its hub.
    void OpenMapMenu();
    /// Shows the buttons that lead somewhere now.
    virtual void ActivateObjects();
    virtual void DisableAllButtons();
    /// The episode of the page that is seen, or else of the level that comes next.
    virtual void UpdateEpisodeLabels();
    void RefreshCurrentEpisode();

    virtual void HandleNotifications();
    void HandleAchievementNotification();
    void HandleStoryAchievementNotification();
    /// Whether a stage was reached that the player hasn't looked at.
    static bool AnyAchievementsIsNotWatched(const std::vector<Ref<ROOT_Achievement>>& achievements);

private:
    static void TurnPages(int by);
    static Routine ReturnToHub();
    void ToggleAchievements();
    void InitCollectibles();
    void ShowCounters() const;

    ROOT_ResourcesIdsBitMap resourcesToShow;
};

}  // namespace Root
