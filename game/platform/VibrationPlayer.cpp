#include "game/platform/VibrationPlayer.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(VibrationPlayer) {
    CALLS(Vibrate);
}

void VibrationPlayer::Vibrate() {
    if (isEnabled) engine::App::Vibrate(0.4F);
}

}  // namespace Root
