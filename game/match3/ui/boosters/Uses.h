#pragma once

#include "game/Forward.h"

namespace engine {
class Text;
}
namespace Root {
class Button;
}

namespace Match3 {

/// How often a button can still be used: its counter says so, and without any use it is grey. Both may be missing.
void ShowUses(int uses, Root::Button* button, engine::Text* counter);

}  // namespace Match3
