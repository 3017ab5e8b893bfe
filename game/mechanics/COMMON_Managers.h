#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/mechanics/GenreManagers.h"

namespace Common {

/// What holds for the boards of all genres.
class COMMON_MainConfig : public Component {
    DESCRIBED(COMMON_MainConfig, Component)
public:
    static constexpr float usualMaxSizeOfPiece = 1.5F;
    float maxSizeOfPiece = usualMaxSizeOfPiece;  ///< units: pieces of a small board don't grow further

    void Started() override;
};

class COMMON_ConfigManager : public Component {
    DESCRIBED(COMMON_ConfigManager, Component)
public:
    Ref<COMMON_MainConfig> MainConfig;  ///< it comes by itself
};

/// For events that genres share. There is none yet.
class COMMON_EventManager : public Component {
    DESCRIBED(COMMON_EventManager, Component)
};

/// The way to what the genres share among themselves. Each may be absent.
class COMMON_Managers : Mechanics::GenreManagers {
public:
    static Ref<COMMON_ConfigManager> ConfigManager();
    static Ref<COMMON_EventManager> EventManager();
    /// As configured, or the usual one.
    static float MaxSizeOfPiece();
};

}  // namespace Common
