#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Root {

enum class ThemeType { LoopAllInOrder = 0, LoopLast = 1, LoopRandomly = 2, DoNotLoop = 3 };

/// The music of a screen or of a part of a level. It is known by its object's name; "SILENT" is silence.
class Theme : public Component {
    DESCRIBED(Theme, Component)
public:
    /// Into its music. What flies has a fade of its own.
    enum class FadeType { FadeOutThenFadeIn = 0, CrossFade = 1, WithoutFade = 2 };

    ThemeType type = ThemeType::LoopAllInOrder;
    FadeType fadeType = FadeType::CrossFade;
    std::vector<Ref<engine::SoundClip>> musicList;
};

}  // namespace Root
