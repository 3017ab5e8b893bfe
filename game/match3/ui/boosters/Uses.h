#pragma once

#include "game/Forward.h"

namespace engine {
class Object;
class Text;
}  // namespace engine
namespace Root {
class Button;
}

namespace Match3 {

/// How often a button can still be used: its counter says so, and without any use it is grey. Both may be missing.
void ShowUses(int uses, Root::Button* button, engine::Text* counter);

// What is left of an aid that the level itself gives. The HUD has a button of the same name for it in each layout.
int UsesLeft(const engine::Object& button, int atFirst);
void KeepUsesLeft(const engine::Object& button, int uses);

}  // namespace Match3
