#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

namespace engine {
class SpriteRenderer;
}

namespace Root {

/// Lets animations and buttons colour the sprite on the same object, also one part of the colour at a time.
class ROOT_SpriteRendererColorModifier : public engine::Component {
    DESCRIBED(ROOT_SpriteRendererColorModifier, engine::Component)
public:
    void Created() override;
    void SetColor(const engine::Color& color);
    void SetAlpha(float value) { SetPart(&engine::Color::a, value); }
    void SetRed(float value) { SetPart(&engine::Color::r, value); }
    void SetGreen(float value) { SetPart(&engine::Color::g, value); }
    void SetBlue(float value) { SetPart(&engine::Color::b, value); }

private:
    void SetPart(float engine::Color::*part, float value);

    engine::Ref<engine::SpriteRenderer> _spriteRenderer;
};

}  // namespace Root
