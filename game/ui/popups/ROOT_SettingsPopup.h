#pragma once

#include <functional>
#include <string_view>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

class HowToPlayPanel;
class SettingsPanel;
class SideGoalPanel;
class SkinableText;

/// The pause of the game and its settings. It opens half, with a column of ways to go: back to the level, to the
/// map, to the title, out of the game. The settings, or a word on how to play, take the column's place, and Back
/// closes them first. What changes much is asked for.
class ROOT_SettingsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SettingsPopup, ROOT_Popup)
public:
    Ref<Object> pauseContent;  ///< the column
    Ref<engine::Button> continueButton;
    Ref<engine::Button> restartButton;
    Ref<engine::Button> mapButton;
    Ref<engine::Button> mainMenuButton;
    Ref<engine::Button> settingsButton;
    Ref<engine::Button> howToPlayButton;
    Ref<engine::Button> languageButton;
    Ref<engine::Button> creditsButton;
    Ref<engine::Button> supportButton;
    Ref<engine::Button> facebookPageButton;
    Ref<engine::Button> quitButton;
    Ref<engine::Text> versionLabelOnPopup;
    Ref<engine::Text> userIdText;  ///< what the publisher calls the player
    Ref<engine::Button> copyUserIdButton;
    bool isLanguageButtonAllowed = true;

    Ref<SideGoalPanel> sideGoal;  ///< of the level that stands still, as long as it can be reached

    // Either takes the column's place
    Ref<SettingsPanel> settingsContent;
    Ref<HowToPlayPanel> howToPlayPanel;

    bool IsHalfOpen = false;

    void Created() override;
    /// Half; and once more for the settings.
    void Open() override;
    /// The player of this gamepad moves through it, and answers what is asked.
    void Open(int controllerId);
    using ROOT_Popup::Close;
    void Close() override;
    void Return() override;
    bool TryHandlingEscape() override;
    void HalfClose();
    void OnAnimationFinish() override;

    // For scenes
    void OnFullScreenChanged(bool on);
    void OnQuitTouchEnd();  ///< without a question
    void SaveGame();        ///< and says so

    // What others change in the settings
    void RefreshVolumeSliders();
    void ConfirmChangeTutorialsToggle(bool on);

    /// Whoever has opened the popup answers.
    void Ask(std::string_view titleId, std::string_view messageId, std::function<void()> onYes) const;

protected:
    /// Beside the answer that leaves the level; none for no picture.
    virtual Sprite* GetYesSprite() const { return nullptr; }

private:
    void ConnectColumn();
    /// None for the column.
    void ShowDetails(const Object* details);
    void SelectIn(const Object& shown) const;
    void ShowSettings();
    void ShowAllowedButtons();
    void ShowSideGoal() const;

    void OnMapButtonClick();
    void OnRestartButtonClick();
    bool TryKeepingTutorial() const;
    void PlayCredits();
    void GoToMainMenu();
    void AskToQuit();

    void GoHome();

    double closedAt = -1;  ///< it doesn't open again while it goes
    Ref<SkinableText> versionLabel;
    Ref<Object> home;
    int homeIndex = 0;
};

}  // namespace Root
