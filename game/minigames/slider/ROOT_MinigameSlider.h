#pragma once

#include <vector>

#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/slider/ROOT_SliderScript.h"

namespace Root {

class ROOT_GridBuilder;

/// Something is pushed over a board, and slides until it hits an obstacle. It has to come to rest on its target.
class ROOT_MinigameSlider : public ROOT_Minigame {
    DESCRIBED(ROOT_MinigameSlider, ROOT_Minigame)
public:
    engine::Event<Ref<Object>> onSliderMove;
    engine::Event<Ref<Object>> onSliderBump;
    engine::Event<Ref<Object>> onCrushableCrush;  ///< it has stopped at one that breaks
    Ref<ROOT_SliderScript> slider;
    int sliderSpawnPositionIndex = 0;
    Template<Object> targetTemplate;
    int targetPositionIndex = 0;
    // For whoever lays out a new board; in play a cell is a wall as long as its collider is on
    std::vector<Ref<Sprite>> visibleWallsSprites;
    std::vector<int> visibleWallsIndexes;
    std::vector<int> invisibleWallsIndexes;
    Template<ROOT_CrushableObject> crushableObstacleTemplate;
    std::vector<int> crushableObstaclePositionIndexes;
    bool showDebugInfo = true;

    std::string Name() const override { return "MinigameSlider"; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnUpButtonClicked() override { Push(SliderDirection::Up); }
    void OnDownButtonClicked() override { Push(SliderDirection::Down); }
    void OnLeftButtonClicked() override { Push(SliderDirection::Left); }
    void OnRightButtonClicked() override { Push(SliderDirection::Right); }

    /// The obstacle that it has stopped at.
    void CrushActiveObject();
    void ResetAllCrushableObjects();

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;
    Routine AutoplayMinigameRoutine() override;

private:
    static constexpr int CRUSHES_TO_TAKE = 3;

    void LayOut();
    void Push(SliderDirection direction);
    bool FindDestination(SliderDirection direction);
    void MoveToStart();
    void LeaveDirectionsToPads();

    Ref<ROOT_GridBuilder> _grid;
    Ref<Object> _target;
    std::vector<Ref<Object>> _obstacles;
    Ref<ROOT_CrushableObject> _potentialCrushableObstacle;
    Vector2 _destination;
    bool _blockInput = false;
};

}  // namespace Root
