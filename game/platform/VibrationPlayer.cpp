/*
 * Keeps the choice about vibration in the device's preferences and asks it before each vibration.
 */
#include "game/platform/VibrationPlayer.h"

#include "engine/app/App.h"
#include "engine/data/Describe.h"
#include "engine/storage/Preferences.h"

namespace Root {

DESCRIBE(VibrationPlayer) {
    CALLS(Vibrate);
}

namespace {
constexpr const char* key = "VIBRATION";
}

bool VibrationPlayer::VibrationEnabled() {
    return engine::Preferences::GetInt(key) == 1;
}

void VibrationPlayer::ToggleVibration(bool on) {
    // Stored as 1 or 0; VibrationEnabled takes only 1 for yes.
    engine::Preferences::SetInt(key, on);
}

void VibrationPlayer::Vibrate() {
    if (VibrationEnabled()) engine::App::Vibrate(0.4F);
}

}  // namespace Root
