/*
 * Finds the sprite renderer once, at creation, and writes colours straight into it. Without one,
 * the setters do nothing.
 */
#include "game/scenery/ROOT_SpriteRendererColorModifier.h"

#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(ROOT_SpriteRendererColorModifier) {
    CALLS(SetColor, SetAlpha, SetRed, SetGreen, SetBlue);
}

void ROOT_SpriteRendererColorModifier::Created() {
    _spriteRenderer = object->Get<engine::SpriteRenderer>();
}

void ROOT_SpriteRendererColorModifier::SetColor(const Color& color) {
    if (_spriteRenderer) _spriteRenderer->color = color;
}

// The pointer to member chooses the channel, so the four setters share one null check and the
// other channels keep their values.
void ROOT_SpriteRendererColorModifier::SetPart(float Color::*part, float value) {
    if (_spriteRenderer) _spriteRenderer->color.*part = value;
}

}  // namespace Root
