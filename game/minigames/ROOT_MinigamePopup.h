#pragma once

#include <string>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/ui/input/InputActions.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class CameraPicture;
class Drawable;
class Image;
class Slider;
}  // namespace engine

namespace Root {

class ROOT_ClickCallback;
class ROOT_Minigame;

/// The frame around every minigame: a picture of what its camera sees, the title, the time with its stars, and
/// buttons that a kind may use. It stays open as long as the minigame runs, and whoever closes it ends the run.
class ROOT_MinigamePopup : public ROOT_Popup {
    DESCRIBED(ROOT_MinigamePopup, ROOT_Popup)
public:
    enum class PopupType { Popup500x500, Popup1000x750, Popup1500x1000, Popup1024x768 };
    /// A mark on the slider, or a thing that is won in place of a star.
    struct SpecialCurrencyData {
        RECORD(SpecialCurrencyData)
        Ref<engine::Image> image;
        Ref<engine::Image> background;
        Ref<engine::Image> frame;
        Ref<Animator> animator;
    };
    struct StarData : SpecialCurrencyData {
        RECORD(StarData)
        Ref<Object> starObject;
        float progress = 0;  ///< where it stands on the slider, from 0 to 1
    };

    std::vector<StarData> starsData;
    std::vector<SpecialCurrencyData> specialCurrenciesData;
    std::vector<Ref<engine::Drawable>> frameObjects;
    PopupType type = PopupType::Popup1024x768;  ///< other sizes have no camera to show them
    std::vector<Ref<Object>> starsObjects;      ///< what belongs to the time
    Ref<engine::Slider> progressSlider;
    Ref<engine::Button> upButton;
    Ref<engine::Button> downButton;
    Ref<engine::Button> rightButton;
    Ref<engine::Button> leftButton;
    Ref<engine::Button> rotateRightButton;
    Ref<engine::Button> rotateLeftButton;
    Ref<engine::Button> restartButton;
    Ref<engine::Button> playButton;
    Ref<engine::Button> hintButton;
    Ref<Object> bottomPanel;
    Ref<Object> bottomPanelContainer;
    Ref<Object> counter;
    Ref<engine::Text> counterText;
    Ref<engine::CameraPicture> picture;
    Ref<engine::Text> hintLine;  ///< what to do, where no time needs the place
    engine::Event<> onStarLost;
    engine::Event<> onWon;

    ROOT_Minigame* CurrentMinigame() const;

    bool ClearBeforeLoad() const override { return true; }
    bool TakesInput() const override { return false; }  // the minigame does
    /// Only a gamepad's button that leads back leaves a minigame; Escape asks about what lies around it.
    bool TryHandlingEscape() override;
    void Started() override;
    void LateUpdate() override;

    using ROOT_Popup::Close;
    using ROOT_Popup::Open;
    void Open(ROOT_Minigame& minigame);
    /// A minigame that still runs ends, as left.
    void Close() override;
    void Close(bool instant) override;
    /// The minigame has ended; another one may have come in its place.
    void Leave(const ROOT_Minigame& minigame);

    bool TryGetStarData(std::size_t index, const StarData*& data) const;
    bool HasEnoughStarsData(std::size_t stars) const;
    bool TryGetSpecialCurrencyData(std::size_t index, const SpecialCurrencyData*& data) const;

    /// So many stars are in use; the others stay out of sight.
    void ShowStars(std::size_t count);
    void ToggleScoreObject(bool on) const;
    void ToggleFrame(bool on) const;
    void ToggleStars(bool on) const;
    void ToggleSpecialCurrency(bool on) const;
    void TogglePads(bool on) const;
    void ToggleRotationPads(bool on) const;
    static void Toggle(const Ref<engine::Button>& button, bool on);
    void ChangeInteractableHintButton(bool on) const;
    void SetCounterActive(bool on) const;
    void SetCounterText(const std::string& text) const;

    /// A touch of what the picture shows, at a place of the minigame's world.
    void Touch(ActionButtonEventType eventType, Vector2 place);
    /// Nobody hears how a touch ends while another popup lies above.
    void EndTouch();
    /// What the finger went down on, until it is lifted.
    const ROOT_ClickCallback* Touched() const { return touched; }

private:
    void Bind(const Ref<engine::Button>& button, void (ROOT_Minigame::*operation)());
    void OpenHint();
    void ShowWords(const ROOT_Minigame& minigame) const;

    Ref<ROOT_Minigame> _currentMinigame;
    Ref<ROOT_ClickCallback> touched;  ///< from the press on
    std::size_t starsInUse = 0;
};

}  // namespace Root
