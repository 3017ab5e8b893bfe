#include "game/minigames/elements/FirstMove.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"

namespace Root {

DESCRIBE(FirstMove) {}

void FirstMove::Update() {
    if (engine::Input::Main().press.wentDown || engine::Input::Of("Action Right").wentDown)
        object->SetActive(false);
}

}  // namespace Root
