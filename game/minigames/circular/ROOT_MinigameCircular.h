/*
 * Declares the circle game, which keeps one marker and a list of goals made from templates. Both
 * are filled when the game is first found playable and reused in later runs, so Goals is empty
 * before that.
 */
#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/circular/CircularMinigameElements.h"

namespace Root {

/// A marker goes around in a circle. Each thing on its way is to be tapped while the marker is there.
class ROOT_MinigameCircular : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(ROOT_MinigameCircular, ROOT_Minigame)
public:
    struct SpawnElements {
        RECORD(SpawnElements)
        Template<ROOT_CircularMinigameElementMotion> circularElementMotionTemplate;
        std::vector<Template<ROOT_CircularMinigameElementButton>> goalElementTemplates;
    };

    SpawnElements spawnElements;
    Ref<ROOT_MinigameCircularLineDrawer> lineDrawer;
    // Goals and line take this once, when they are made, but the marker takes it at each start. A
    // change in between would send the marker off the line.
    float radius = 1;

    std::string Name() const override { return "MinigameCircular"; }
    void OnStart(Action onFinish) override;
    void OnButtonDown(MinigameElementButton& button) override;
    const std::vector<Ref<ROOT_CircularMinigameElementButton>>& Goals() const { return _goalElementsSpawned; }

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;

private:
    void SpawnObjects();

    Ref<ROOT_CircularMinigameElementMotion> _circularElementSpawned;
    std::vector<Ref<ROOT_CircularMinigameElementButton>> _goalElementsSpawned;
};

}  // namespace Root
