#pragma once

#include "engine/data/Asset.h"

namespace Root {

/// Lets the device vibrate, when the player allowed it.
class VibrationPlayer : public engine::DataAsset {
    DESCRIBED(VibrationPlayer, engine::DataAsset)
public:
    static bool VibrationEnabled() { return isEnabled; }
    static void ToggleVibration(bool on) { isEnabled = on; }
    void Vibrate();

private:
    static inline bool isEnabled = false;
};

}  // namespace Root
