#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace Root {

/// Lets animations and buttons colour the sprite on the same object, also one part of the colour at a time.
class ROOT_SpriteRendererColorModifier : public Component {
    DESCRIBED(ROOT_SpriteRendererColorModifier, Component)
public:
    void Created() override;
    void SetColor(const Color& color);
    void SetAlpha(float value) { SetPart(&Color::a, value); }
    void SetRed(float value) { SetPart(&Color::r, value); }
    void SetGreen(float value) { SetPart(&Color::g, value); }
    void SetBlue(float value) { SetPart(&Color::b, value); }

private:
    void SetPart(float Color::*part, float value);

    Ref<engine::SpriteRenderer> _spriteRenderer;
};

}  // namespace Root
