#pragma once

#include <vector>

#include "engine/base/Curve.h"
#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_BackgroundBasedMinigame.h"

namespace Root {

class ROOT_FillingPointer;
class ROOT_PointToFill;

/// Something is held over one point after another until all are full. Helpers can show the way to the nearest ones.
class ROOT_MinigameFillPoints : public ROOT_BackgroundBasedMinigame {
    DESCRIBED(ROOT_MinigameFillPoints, ROOT_BackgroundBasedMinigame)
public:
    struct HelperData {
        RECORD(HelperData)
        Ref<Object> helper;  ///< its upper side turns to the point
        engine::Event<float> onHelperMoved;
    };

    bool useDragToPoint = true;  ///< it has to be picked up; otherwise it is where the finger is
    Ref<ROOT_FillingPointer> fillingPointer;
    std::vector<Ref<ROOT_PointToFill>> pointsToFill;
    float maxOutsidePercent = 0.5F;
    bool useHelpers = false;
    engine::Curve helpersDistanceToValueFunction;
    std::vector<HelperData> helpersData;

    std::string Name() const override { return "MinigameFillPoints"; }
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonHold(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton&) override { OnUp(); }
    void OnMinigameRestart() override;
    void Clear() override;
    void SetNewPos(Vector2 place);

protected:
    bool CanBePlayed() override;
    void FirstLaunchInitialization() override;
    void EveryLaunchInitialization() override;
    bool SuccessConditionsMet() const override;
    void OnSuccess() override { pointerInHand = false; }
    void OnInternalUpdate(float seconds) override;

private:
    static constexpr float CAMERA_PADDING = 0.1F;

    void OnHold(Vector2 pointer);
    void OnUp();
    void UpdateHelpers(Vector2 place);

    Vector3 pointerOriginalPosition;
    bool pointerInHand = false;
    std::int64_t lastHeld = -1;  ///< the frame
};

}  // namespace Root
