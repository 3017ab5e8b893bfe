#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/ui/ROOT_Popup.h"

namespace engine {
class Slider;
class Toggle;
}  // namespace engine

namespace Root {

/// The pause of the game and its settings. It opens half, with a column of ways to go; the settings take its place,
/// and Back closes them first.
class ROOT_SettingsPopup : public ROOT_Popup {
    DESCRIBED(ROOT_SettingsPopup, ROOT_Popup)
public:
    engine::Ref<engine::Slider> musicSlider;
    engine::Ref<engine::Slider> soundSlider;
    engine::Ref<engine::Toggle> showHintToggle;
    engine::Ref<engine::Toggle> vibrationToggle;
    std::vector<engine::Ref<engine::Toggle>> difficultyToggles;  ///< easy, medium, hard
    engine::Ref<engine::Button> settingsButton;
    engine::Ref<engine::Button> languageButton;
    engine::Ref<engine::Button> mainMenuButton;
    engine::Ref<engine::Button> supportButton;
    engine::Ref<engine::Button> facebookPageButton;
    engine::Ref<engine::Button> quitButton;
    engine::Ref<engine::Object> pauseContent;  ///< the column
    engine::Ref<engine::Object> settingsContent;

    bool IsHalfOpen = false;

    void Started() override;
    /// Half; and once more for the settings.
    void Open() override;
    using ROOT_Popup::Close;
    void Close() override;
    void Return() override;
    bool TryHandlingEscape() override;
    void HalfClose();

    void RefreshVolumeSliders();
    void ConfirmChangeTutorialsToggle(bool on);

private:
    void SetHalfOpen(bool isHalf);
    void RefreshButtons();
    void ShowSettings();
    /// Asks first, unless the game's configuration says otherwise; until then the toggle goes back.
    void Change(engine::Toggle& toggle, bool on, const char* onQuestion, const char* offQuestion,
                std::function<void(bool)> apply);
    void GoToMainMenu();
    void AskToQuit();

    double closedAt = -1;  ///< it doesn't open again in the same moment
};

}  // namespace Root
