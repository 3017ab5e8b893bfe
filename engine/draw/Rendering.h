#pragma once

#include <memory>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Painter.h"
#include "engine/scene/World.h"

namespace engine {

class Camera;

/// Draws the world once a frame, through every camera. On a hidden screen only a picture that is asked for
/// is drawn.
class Rendering : public WorldPart {
public:
    Rendering();
    ~Rendering() override;

    void Draw() override;
    /// What a camera sees, into its target.
    void DrawNow(const Camera& camera);
    /// The screen as it looks now.
    Bitmap Shot();

    int DrawCalls() const { return drawCalls; }  ///< of the last frame

private:
    void DrawAll(const RenderTarget* screen);
    void Look(const Camera& camera, const RenderTarget* target, bool isFirst);

    std::unique_ptr<Painter> painter;
    int drawCalls = 0;
};

}  // namespace engine
