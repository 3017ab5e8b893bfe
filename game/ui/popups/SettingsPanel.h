#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/genre/MechanicsEnum.h"

namespace engine {
class Slider;
class Toggle;
}  // namespace engine

namespace Root {

class ROOT_SettingsPopup;

/// How loud the game is, how hard, and what it shows: each player's own choices. What changes much is asked for
/// first, and its toggle goes back until the answer is there.
class SettingsPanel : public Component {
    DESCRIBED(SettingsPanel, Component)
public:
    Ref<engine::Slider> musicSlider;
    Ref<engine::Slider> soundSlider;
    Ref<engine::Toggle> showHintToggle;
    Ref<engine::Toggle> showTutorialsToggle;
    Ref<engine::Toggle> vibrationToggle;  ///< none on devices that can't
    Ref<engine::Toggle> fullscreenToggle;
    Ref<Object> premiumSettingsObject;  ///< more settings of some builds, always shown
    Ref<Object> difficultyContent;
    std::vector<Ref<engine::Toggle>> difficultyToggles;  ///< easy, medium, hard

    /// Once; the popup asks the questions, and closes for those that play the level again.
    void Init(ROOT_SettingsPopup& popup);
    /// As the player has chosen.
    void Refresh();
    void RefreshVolumeSliders();
    void ConfirmChangeTutorialsToggle(bool on);

private:
    /// Asks first, unless the game's configuration says otherwise.
    void Change(engine::Toggle& toggle, bool on, const std::string& what, std::function<void(bool)> apply) const;
    void OnShowTutorialToggleChanged(bool on);
    void OnChangeDifficulty(Difficulty difficulty);

    Ref<ROOT_SettingsPopup> popup;
};

}  // namespace Root
