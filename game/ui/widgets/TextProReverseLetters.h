#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "game/Forward.h"

namespace Root {

/// Shows the text beside it back to front, as it was when the object was made.
class TextProReverseLetters : public Component {
    DESCRIBED(TextProReverseLetters, Component)
public:
    Ref<engine::Text> text;

    void Created() override;
};

}  // namespace Root
