#pragma once

#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/ROOT_BackgroundBasedMinigame.h"
#include "game/minigames/trace/ROOT_TraceSpline.h"

namespace Root {

/// One of the shapes that may have to be drawn, and what draws it.
class ROOT_TraceShape : public Component {
    DESCRIBED(ROOT_TraceShape, Component)
public:
    Ref<ROOT_TracePainter> painter;
    Ref<ROOT_TraceSpline> spline;
    bool paintInOrder = false;
    bool markStartingPoint = false;
    float emptyAllowedPercent = 0;  ///< as much may be left out, when the order doesn't matter
};

/// A shape has to be drawn over, by a thing that lies ready or by the finger itself. Each run chooses any of
/// several.
class ROOT_MinigameTrace : public ROOT_BackgroundBasedMinigame {
    DESCRIBED(ROOT_MinigameTrace, ROOT_BackgroundBasedMinigame)
public:
    bool useFingerToDraw = false;
    float fingerPaintingRange = 0.5F;
    bool resetProgressOnPartialDraw = false;  ///< it has to be drawn in one go
    bool allowOutOfShape = false;
    bool clearOnSuccess = false;
    float maxOutsidePercent = 0.5F;
    std::vector<Ref<ROOT_TraceShape>> shapesData;
    engine::Event<> onVictory;
    engine::Event<> onShapeAreaLeft;
    engine::Event<Ref<Object>> onPainterPicked;

    std::string Name() const override { return "MinigameTrace"; }
    void OnButtonDown(MinigameElementButton& button) override;
    void OnButtonHold(MinigameElementButton& button) override;
    void OnButtonUp(MinigameElementButton&) override { OnUp(); }
    void OnMinigameRestart() override;
    void Clear() override;
    bool IsPainterInShape() const { return spline && spline->IsPainterInside(); }

protected:
    bool CanBePlayed() override;
    void FirstLaunchInitialization() override;
    void EveryLaunchInitialization() override;
    bool SuccessConditionsMet() const override;
    void OnSuccess() override;

private:
    static constexpr float CAMERA_PADDING = 0.1F;

    bool IsValid(const ROOT_TraceShape* shape, std::size_t index) const;
    ROOT_TracePainter& FingerPainter();
    void HideShapes() const;
    void RedrawShape() const;
    void ResetShape();
    void OnHold(Vector2 pointer);
    void OnUp();
    void Drop();

    std::vector<Ref<ROOT_TraceShape>> validShapes;
    Ref<ROOT_TraceShape> shape;  ///< that of this run
    Ref<ROOT_TraceSpline> spline;
    Ref<ROOT_TracePainter> painter;
    Ref<ROOT_TracePainter> fingerPainter;
    Vector3 painterHome;
    bool painterInHand = false;
};

}  // namespace Root
