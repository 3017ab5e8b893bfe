#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/minigames/aim/GunScript.h"
#include "game/minigames/aim/ObjectHolder.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Things are thrown into holders on a turning ring: whoever holds the pointer aims, and throws by letting go.
/// Three in one holder that fit a recipe make it once; any other three are lost.
class MinigameAim : public ROOT_Minigame, public IButtonsBasedMinigame {
    DESCRIBED(MinigameAim, ROOT_Minigame)
public:
    engine::Event<> gunShotEvent;
    std::vector<GunScript::Bullet> objectsToShoot;  ///< the first three are thrown
    std::vector<Ref<ObjectToCreate>> whatToCreateObjects;
    std::string title;  ///< of the question when no shot is left
    std::string description;
    bool limitedShots = false;
    int availableShotsCount = 0;
    bool rotateObjectHolders = false;
    bool rotateBaseCircle = true;
    bool showRecipe = true;    ///< holders show what they hold
    float angleToIncreas = 0;  ///< by which the ring turns faster after each full holder
    Ref<ObjectClockWiseRotator> baseCircleTemplate;
    Ref<ObjectClockWiseRotator> baseCircle;
    Ref<Object> shotsLeftObject;
    int speedOfBullets = 0;
    Ref<GunScript> gunScript;
    std::vector<Ref<ObjectHolder>> slotsHolders;
    // For whoever lays out a new ring
    float degreesToRotate = 0;
    float Radius = 0;
    float slotHoldersToSpawn = 0;
    Template<Object> templateForGroupHolder;
    Template<Object> templateForAGun;

    std::string Name() const override { return "MinigameAim"; }
    bool IsDragged() const override { return true; }
    void OnStart(Action onFinish) override;
    void OnMinigameRestart() override;
    void OnMinigameFinish(bool interrupted) override;
    /// A button of the minigame isn't aimed at.
    void OnButtonDown(MinigameElementButton&) override { clickOnMinigameButton = true; }
    void ToggleShotsLeftObjectActivity(bool on) const;

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;

private:
    void Bind();
    void InitializeMinigame();
    void LoadGun();
    void AimAt(Vector2 place);
    void ShootGun();
    void CheckIfReachesTheGoal(ObjectHolder& holder);
    void OnGotGoalEvent();
    void CheckCurrentShotCount();
    void OutOfBulletsEvent();
    void ShowShots() const;
    bool IsOutOfShots() const { return limitedShots && currentShotCount <= 0; }

    std::deque<GunScript::Bullet> bulletsQueue;
    int currentShotCount = 0;
    int objsToMakeCounter = 0;
    float afterRestartDelay = 0;  ///< seconds in which nothing is thrown
    float startingAngle = 0;      ///< the ring's own speed
    bool isBound = false;
    bool completed = false;
    bool readyToShoot = false;
    bool clickOnMinigameButton = false;
};

}  // namespace Root
