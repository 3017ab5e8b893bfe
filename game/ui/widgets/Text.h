#pragma once

#include "engine/ui/Text.h"

namespace Root {

struct TextSkin;

/// The game's text: it can put on another look.
class Text : public engine::Text {
    DESCRIBED(Text, engine::Text)
public:
    virtual void UISkin(const TextSkin& skin);
    /// From now on the object is as high as the text.
    virtual void FitSize();
};

}  // namespace Root
