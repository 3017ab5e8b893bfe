#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace engine {
class Collider;
class Text;
}  // namespace engine

namespace Root {

/// Buttons are tapped one after another: each shows the next one, or all are there with their numbers, or in any
/// order. For each step there is a place that shows whether it was right.
class ROOT_MinigameButtonSequence : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(ROOT_MinigameButtonSequence, ROOT_Minigame)
public:
    enum class MinigameSettingsMode { ClickAndShowNextMode, RequireClickOrder, NoClickOrder };
    struct ButtonInspectorData {
        RECORD(ButtonInspectorData)
        Template<MinigameElementButton> buttonTemplate;
        Ref<Object> buttonSpawn;            ///< where it stands, unless that is left to chance
        Ref<Object> correctClickIconSpawn;  ///< where this step is marked
        engine::Event<> onCorrectClick;
        engine::Event<> onIncorrectClick;
    };

    engine::Event<> onMiss;
    Ref<Object> falseObject;  ///< what events may move when something was wrong
    Ref<Object> minigameBackground;
    std::vector<ButtonInspectorData> buttonsToSpawn;  ///< one for each step
    Vector2 minDistanceFromBorder;
    MinigameSettingsMode minigameMode = MinigameSettingsMode::ClickAndShowNextMode;
    Template<Object> checkMarkTemplate;
    Template<Object> failMarkTemplate;
    Color validButtonToPressColor;
    Color nonValidButtonToPressColor;
    bool randomPositions = true;  ///< within the minigame's own collider
    Ref<engine::Collider> missClickableArea;
    bool missClickOnButtonDown = false;
    std::string onClickTrigger = "OnClick";
    std::string onShowIconTrigger = "ShowIcon";

    std::string Name() const override { return "MinigameButtonSequence"; }
    void OnStart(Action onFinish) override;
    void OnButtonDown(MinigameElementButton& button) override;
    // For events: plays something on all buttons, or on the false object
    void TriggerAnimationOnButtons(const std::string& trigger);
    void ShowFalseWithAnimationName(const std::string& trigger);

protected:
    bool CanBePlayed() override;

private:
    struct ButtonData {
        Ref<MinigameElementButton> Button;
        Ref<engine::Text> _numberIndicator;
        Ref<Object> CorrectCheckmark;
        Ref<Object> FailCheckmark;
    };

    void SpawnObjects();
    void BindMisses();
    void Refresh();
    void PlaceObjectsOnRandomSpots() const;
    void ShowNumbers() const;
    void UnlockNextButton();
    void ShowCorrectClickIcon(bool isCorrect);
    void ShowCheckmark(Object* mark) const;
    Routine HideCheckmarkAfterDelay(Ref<Object> mark) const;

    std::vector<ButtonData> _buttonsData;
    std::size_t _buttonsPressedCount = 0;  ///< the present step
    Running hidingMark;
};

}  // namespace Root
