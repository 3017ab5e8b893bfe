#pragma once

#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

struct SpeechVisuals {
    RECORD(SpeechVisuals)
    std::string name;
    Ref<Sprite> sprite;
};

/// The pictures that an actor can say in place of words.
class ROOT_SpeechVisualizer : public Component {
    DESCRIBED(ROOT_SpeechVisualizer, Component)
public:
    std::vector<SpeechVisuals> speechVisuals;

    /// The first one of this name; none for an unknown one.
    Ref<Sprite> GetSpeechVisualSprite(const std::string& name) const;
};

}  // namespace Root
