#pragma once

#include <vector>

#include "game/Forward.h"
#include "game/minigames/ROOT_BackgroundBasedMinigame.h"

namespace Root {

class ROOT_RotateMinigameElementButton;

/// Pieces are turned until each stands upright, or as it was laid out. Whatever is right stays so.
class ROOT_MinigameRotatePuzzle : public ROOT_BackgroundBasedMinigame {
    DESCRIBED(ROOT_MinigameRotatePuzzle, ROOT_BackgroundBasedMinigame)
public:
    enum class MinigameModes { RotateAndMatchSameAngle, RotateAndMatchCorrectAngles };
    enum class RotationElementTrigger { Click, Drag };

    MinigameModes minigameMode = MinigameModes::RotateAndMatchSameAngle;
    bool randomElementsRotation = false;
    std::vector<Ref<ROOT_RotateMinigameElementButton>> rotationElements;
    std::vector<float> rotationElementsStartAngles;  ///< unless they are left to chance
    RotationElementTrigger rotationElementTrigger = RotationElementTrigger::Click;
    float rotationIncrement = 90;  ///< degrees for each tap
    float rotationSpeed = 0.5F;    ///< seconds that this takes
    float rotationTolerance = 0;

    std::string Name() const override { return "MinigameRotatePuzzle"; }
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonHold(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton& button) override;
    /// For events: looks whether all is right.
    void OnRotateElementComplete();

protected:
    bool CanBePlayed() override;
    void FirstLaunchInitialization() override;
    void EveryLaunchInitialization() override;
    bool SuccessConditionsMet() const override;
    void OnSuccess() override {}

private:
    struct ElementData {
        float zAngle = 0;  ///< as it was laid out
        bool inPosition = false;
    };

    float StartAngle(std::size_t index) const;
    float GoalAngle(std::size_t index, float angle) const;
    bool Fits(std::size_t index, float angle) const;
    void CheckThatItCanBeSolved(std::size_t index) const;
    void OnHold(Vector2 pointer) const;
    void OnUp();

    std::vector<ElementData> _elementsData;
    Ref<ROOT_RotateMinigameElementButton> _currentDraggedElement;
};

}  // namespace Root
