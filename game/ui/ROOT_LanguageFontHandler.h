#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

class SkinableText;

/// Gives a text the letters of the player's language, with their own size where one needs it. A handler that stands
/// beside no text is for all of them: they change together, apart from those with a font of their own.
class ROOT_LanguageFontHandler : public Component {
    DESCRIBED(ROOT_LanguageFontHandler, Component)
public:
    struct FontSizeOverride {
        RECORD(FontSizeOverride)
        CONSTANTS::SupportedLanguages language = CONSTANTS::SupportedLanguages::en;
        float fontSize = 32;
        bool isBold = false;
        bool isItalic = false;
    };
    std::vector<FontSizeOverride> fontSizes;
    std::string usualFont = "Noto Sans";  ///< of all texts, for languages without letters of their own

    void Enabled() override;
    virtual void ChangeFont(CONSTANTS::SupportedLanguages language);

private:
    Routine Init();

    Ref<SkinableText> skinableText;
    Ref<engine::Text> text;
    FontSizeOverride original;
    std::string originalFont;
    bool isInitialized = false;
};

}  // namespace Root
