#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/MechanicsEnum.h"
#include "game/ui/ROOT_Popup.h"

namespace engine {
class Slider;
class Sprite;
class Toggle;
}  // namespace engine

namespace Root {

class HowToPlayPanel;

/// The pause of the game and its settings. It opens half, with a column of ways to go: back to the level, to the
/// map, to the title, out of the game. The settings, or a word on how to play, take the column's place, and Back
/// closes them first. What changes much is asked for.
class ROOT_SettingsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SettingsPopup, ROOT_Popup)
public:
    engine::Ref<engine::Object> pauseContent;  ///< the column
    engine::Ref<engine::Button> continueButton;
    engine::Ref<engine::Button> restartButton;
    engine::Ref<engine::Button> mapButton;
    engine::Ref<engine::Button> mainMenuButton;
    engine::Ref<engine::Button> settingsButton;
    engine::Ref<engine::Button> howToPlayButton;
    engine::Ref<engine::Button> languageButton;
    engine::Ref<engine::Button> creditsButton;
    engine::Ref<engine::Button> supportButton;
    engine::Ref<engine::Button> facebookPageButton;
    engine::Ref<engine::Button> quitButton;
    engine::Ref<engine::Text> versionLabelOnPopup;
    bool isLanguageButtonAllowed = true;

    engine::Ref<engine::Object> settingsContent;
    engine::Ref<engine::Slider> musicSlider;
    engine::Ref<engine::Slider> soundSlider;
    engine::Ref<engine::Toggle> showHintToggle;
    engine::Ref<engine::Toggle> showTutorialsToggle;
    engine::Ref<engine::Toggle> vibrationToggle;
    engine::Ref<engine::Toggle> fullscreenToggle;
    engine::Ref<engine::Object> difficultyContent;
    std::vector<engine::Ref<engine::Toggle>> difficultyToggles;  ///< easy, medium, hard

    engine::Ref<HowToPlayPanel> howToPlayPanel;

    bool IsHalfOpen = false;

    void Created() override;
    /// Half; and once more for the settings.
    void Open() override;
    /// The player of this gamepad answers what is asked.
    void Open(int controllerId);
    using ROOT_Popup::Close;
    void Close() override;
    void Return() override;
    bool TryHandlingEscape() override;
    void HalfClose();
    void OnAnimationFinish() override;

    void RefreshVolumeSliders();
    void OnShowTutorialToggleChanged(bool on);
    void ConfirmChangeTutorialsToggle(bool on);
    /// Leaves the level for the map. One that isn't finished is lost.
    virtual void OnConfirmMapButton(bool levelFinished);

protected:
    /// Beside the answer that leaves the level; none for no picture.
    virtual engine::Sprite* GetYesSprite() const { return nullptr; }

private:
    void ConnectColumn();
    void ConnectSettings();
    /// None for the column.
    void ShowDetails(const engine::Object* details);
    void SelectIn(const engine::Object& shown) const;
    void ShowSettings();
    void RefreshButtons();

    void Ask(std::string_view titleId, std::string_view messageId, std::function<void()> onYes,
             engine::Sprite* yesSprite = nullptr) const;
    /// Asks first, unless the game's configuration says otherwise; until then the toggle goes back.
    void Change(engine::Toggle& toggle, bool on, const std::string& what, std::function<void(bool)> apply) const;
    void OnChangeDifficulty(Difficulty difficulty);

    void OnMapButtonClick();
    void OnRestartButtonClick();
    bool TryKeepingTutorial() const;
    void PlayCredits();
    void GoToMainMenu();
    void AskToQuit();

    void GoHome();

    double closedAt = -1;  ///< it doesn't open again while it goes
    engine::Ref<engine::Object> home;
    int homeIndex = 0;
};

}  // namespace Root
