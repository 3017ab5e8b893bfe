#pragma once

#include <cstdint>

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/draw/RenderTarget.h"
#include "engine/scene/Component.h"

namespace engine {

/// Looks at the world. All cameras on the screen share one view, so that what they draw fits together:
/// moving one moves all. A camera with a target draws into that picture, from its own object's place.
///
/// Screen points are pixels from the lower left; viewport points are shares of the screen or the target.
class Camera : public Component {
    DESCRIBED(Camera, Component)
public:
    int order = 0;                      ///< later ones draw over earlier ones
    std::uint32_t layers = 0xFFFFFFFF;  ///< a bit for each layer of objects that it sees
    Color background{0, 0, 0, 1};       ///< the first one, and one with a target, begin with it
    bool isMain = false;                ///< gives the shared view its first place and height

    /// From the middle of the view up, in units; 5.12 shows a scene that is 1024 pixels high.
    float HalfHeight() const;
    void SetHalfHeight(float units);
    Vector2 Center() const;
    void SetCenter(Vector2 center);
    Rect View() const;

    Vector2 ScreenToWorld(Vector2 point) const;
    Vector2 WorldToScreen(Vector2 point) const;
    Vector2 ViewportToWorld(Vector2 point) const;
    Vector2 WorldToViewport(Vector2 point) const;

    /// Draws into the picture from now on; none for the screen. The picture stays with its owner.
    void SetTarget(RenderTarget* newTarget);
    RenderTarget* Target() const { return target; }
    /// Draws into its target at this very moment.
    void DrawNow();

    /// The one marked as main, else the first; none without a camera.
    static Camera* Main();
    /// The view that all cameras on the screen share.
    static Rect ScreenView();

    void Created() override;

private:
    static Rect ViewOf(Vector2 center, float halfHeight, Vector2 pixels);
    Vector2 Pixels() const;

    struct ScreenEye {
        Vector2 center;
        float halfHeight = 5.12F;
    };
    static ScreenEye screen;

    float halfHeight = 5.12F;
    Ref<RenderTarget> target;
};

}  // namespace engine
