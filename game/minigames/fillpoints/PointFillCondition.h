#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/Sprite.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace Root {

/// What it takes to fill a point while something is held over it.
class PointFillCondition : public Component {
    DESCRIBED(PointFillCondition, Component)
public:
    virtual bool Filled() const { return true; }
    virtual float Progress() const { return 1; }  ///< from 0 to 1
    virtual bool FillPossible() const { return true; }
    virtual void OnPointerEnter() {}
    virtual void OnPointerDown() {}  ///< it may have been lifted from somewhere else
    virtual void OnUpdate(Vector2 pointer) = 0;
    virtual void OnPointerExit() {}
    virtual void FirstLaunchInit() {}
    virtual void Clear() {}
    /// Empty again.
    virtual void Refresh() = 0;
    virtual void Fill() = 0;
};

/// Time.
class ROOT_TimePassedCondition : public PointFillCondition {
    DESCRIBED(ROOT_TimePassedCondition, PointFillCondition)
public:
    float requiredPointingTime = 0;

    bool Filled() const override { return finished; }
    float Progress() const override;
    bool FillPossible() const override { return currentPointingTime >= requiredPointingTime; }
    void OnUpdate(Vector2 pointer) override;
    void Refresh() override;
    void Fill() override;

private:
    float currentPointingTime = 0;
    bool finished = false;
};

/// A brush goes over the picture beside it and changes that, pixel by pixel, until enough is done.
class SpriteModConditionBase : public PointFillCondition {
    DESCRIBED(SpriteModConditionBase, PointFillCondition)
public:
    Ref<Sprite> brush;  ///< the redder, the stronger
    float requiredPercent = 0.9F;
    float brushSize = 0.8F;  ///< its side, as a share of the picture's smaller one
    float minBrushValue = 0.1F;

    void Created() override;
    void Destroyed() override;
    bool Filled() const override { return finished; }
    float Progress() const override;
    bool FillPossible() const override { return ColorProgress() >= requiredPercent; }
    void OnPointerEnter() override { lastPointer = std::nullopt; }
    void OnPointerDown() override { lastPointer = std::nullopt; }
    void OnUpdate(Vector2 pointer) override;
    void Refresh() override;
    void Fill() override;

protected:
    /// Whether the brush brings the picture in; otherwise it wipes it away.
    virtual bool IsRevealing() const = 0;

private:
    float ColorProgress() const;
    void StrokeAt(Vector2 pixel, int length);
    void ShowAll(std::uint8_t share);
    void Show(int x, int y, std::uint8_t share);

    Ref<engine::SpriteRenderer> spriteRenderer;
    Ref<Sprite> originalSprite;
    std::unique_ptr<Sprite> copy;
    engine::Bitmap shown;
    std::vector<std::uint8_t> shares;  ///< how much of each pixel is seen
    std::int64_t originalAlphaSum = 0;
    std::int64_t currentAlphaSum = 0;
    std::optional<Vector2> lastPointer;  ///< a quick hand leaves no gaps
    bool finished = false;
};

class ROOT_SpriteHiddenCondition : public SpriteModConditionBase {
    DESCRIBED(ROOT_SpriteHiddenCondition, SpriteModConditionBase)
protected:
    bool IsRevealing() const override { return false; }
};

class ROOT_SpriteRevealedCondition : public SpriteModConditionBase {
    DESCRIBED(ROOT_SpriteRevealedCondition, SpriteModConditionBase)
protected:
    bool IsRevealing() const override { return true; }
};

}  // namespace Root
