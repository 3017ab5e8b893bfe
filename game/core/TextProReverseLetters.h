#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"

namespace Root {

/// Shows the text beside it back to front, as it was when the object was made.
class TextProReverseLetters : public engine::Component {
    DESCRIBED(TextProReverseLetters, engine::Component)
public:
    engine::Ref<engine::Text> text;

    void Created() override;
};

}  // namespace Root
