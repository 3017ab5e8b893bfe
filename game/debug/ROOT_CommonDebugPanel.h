#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class Button;
class DropDown;
class Text;
class TextField;
class Toggle;
}  // namespace engine

namespace Root {

class ROOT_LevelDebugPanel;
class SkinableButton;

/// The developers' tools that are there on every screen: rows of buttons, and above them one button for each marked
/// row that shows and hides it. While something loads only that first row can be used. Beside the panel lies at
/// most one debug popup, which goes with it, and short answers stand in a box for a few seconds.
///
/// A new tool is a component that derives DebugPanelButton; the panel finds it by itself.
///
/// Its code stands in four files: the panel, its rows, what is typed into them, and the debug profiles.
class ROOT_CommonDebugPanel : public Component {
    DESCRIBED(ROOT_CommonDebugPanel, Component)
public:
    using Action = std::function<void()>;
    using Button = Ref<engine::Button>;
    using Field = Ref<engine::TextField>;
    using Checkbox = Ref<engine::Toggle>;

    // The rows
    float mobilePanelHeight = 60;
    float mobileSpacing = 20;
    bool mobileAddTopPadding = true;
    Template<SkinableButton> debugButton;
    Ref<ROOT_LevelDebugPanel> timelineDebugPanel;  ///< "Timeline (T)" shows and hides it
    Color panelOnColor;
    Color panelOffColor;

    virtual void Init();
    void Show();
    void Hide();
    void Toggle();
    void Enabled() override { SetSavesDropdown(); }
    void Update() override;

    /// In place of the one that is open; the action fills it. None only closes that one.
    void OpenDebugPopup(Object* popup, const Action& onOpen = {});
    /// Another mode of the game may do something else by a button.
    static void ChangeButtonListener(engine::Button* button, Action onClick);
    SkinableButton* TimelineDebugPanelButton() const { return timelineDebugPanelButton; }
    Object* ChangeResourcesDebugPopup() const { return changeResourcesDebugPopup; }
    /// Whoever asks starts it; later texts wait for their turn.
    Routine ShowOutputTextCoroutine(std::string text, float seconds);

    // Debug profiles: named copies of the players' saves
    /// With those that are there now.
    void SetSavesDropdown();
    void ClearSaveInpuFields();

protected:
    virtual void AddBunchOfResources();
    virtual void OnShow() {}
    virtual void OnHide() { DeactivateOpenedDebugPopup(); }

    /// A panel may do without any of its buttons.
    void AddButtonWithListener(engine::Button* button, Action onClick, const Action& initAction = {});

private:
    void InitDebugPanelsButtons();
    SkinableButton* AddPanelButton(const std::string& label);
    void SetupPanelButton(engine::Button* button, Object* panel);
    void AdjustSpacingAndScale(float height, float spacing, bool addTopPadding);
    void SetButtonsState(bool newButtonState) const;
    void DeactivateOpenedDebugPopup();
    void BindTimeAndScreens();
    void BindPlayer();
    void BindPopups();

    // What is typed
    void BindLevelsAndAutoplay();
    void OnCompleteLevelButtonClick();
    bool TryGetValidatedIDFromLevelInput(std::string& level);
    void OnDebugPlayButtonClick();
    void OnAutoplayClick();
    void OnAutoplayLevelsTargetValueChange(const std::string& target);
    void ResetSpecificAchievement();
    void ShowOutputText(const std::string& text, float seconds);

    void OnSaveProfileButtonClick();
    void OnLoadProfileButtonClick();
    void OnLoadMainProfileButtonClick();
    void TellOfChosenProfile();

    Button timescaleZeroButton, timescaleHalfButton, timescaleOneButton, timescaleDoubbleButton;
    Button mainMenuButton, mapMenuButton, journalButton, introButton, outroButton, creditsButton;
    Button completeLevelsButton, debugPlayButton, disableAllTutorials;
    Field targetLevelName;
    Checkbox markIntroOutroAsWatched;
    Ref<engine::DropDown> typeToCompleteDropdown;
    Button autoplayButton, stopAutoplayButton;
    Field autoplayLevelsTarget, autoplayGameSpeed, autoplayRepeatLevels;
    Checkbox autoplayPlayNextLevels, autoplayUpgradeItems, autoplayDoSideObjective, autoplayDoCritter;
    Button openLogButton, toggleOnlineButton, testPushNotification;
    Button toggleAddResourcePanelButton, addBunchOfResources;
    Button toggleRandomCollectiblesObjectsButton, toggleUpgradesPanelButton, toggleTutorialsPanelButton;
    Button toggleAchievementsPanelButton, toggleStoryAchievementsPanelButton;
    Button resetAllAchievementsButton, resetSpecificAchievementButton;
    Field achievementIDInputField;
    Button saveProfileButton, loadProfileButton, loadMainProfileButton;
    Field profileNameInputField, profileDescriptionInputField;
    Ref<engine::DropDown> profileSavesDropdown;
    Ref<Object> outputPanel;
    Ref<engine::Text> outputText;
    Ref<Object> changeResourcesDebugPopup;
    Ref<Object> collectiblesDebugPopup;
    Ref<Object> upgradesDebugPopup;
    Ref<Object> achievementsDebugPopup;
    Ref<Object> storyAchievementsDebugPopup;
    Ref<Object> tutorialsDebugPopup;

    std::vector<Button> _buttons;  ///< all but those that show the rows
    Ref<Object> _debugPanelsButtons;
    Ref<SkinableButton> timelineDebugPanelButton;
    Ref<Object> _openedDebugPopup;
};

}  // namespace Root
