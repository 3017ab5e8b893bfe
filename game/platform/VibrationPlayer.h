#pragma once

#include "engine/data/Asset.h"

namespace Root {

/// Lets the device vibrate, when the player allowed it. The device remembers that, whoever plays.
class VibrationPlayer : public engine::DataAsset {
    DESCRIBED(VibrationPlayer, engine::DataAsset)
public:
    static bool VibrationEnabled();
    static void ToggleVibration(bool on);
    void Vibrate();
};

}  // namespace Root
