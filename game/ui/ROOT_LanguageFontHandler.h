#pragma once

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

namespace Root {

/// A text whose letters depend on the language. It will give them their sizes; nothing does so yet.
class ROOT_LanguageFontHandler : public engine::Component {
    DESCRIBED(ROOT_LanguageFontHandler, engine::Component)
public:
    virtual void ChangeFont(CONSTANTS::SupportedLanguages language) { (void)language; }
};

}  // namespace Root
