#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace engine {
class Image;
}  // namespace engine

namespace Root {

/// Changes the picture beside it with the player's language, for pictures that have words in them.
class ROOT_LanguageSpriteSwapper : public Component {
    DESCRIBED(ROOT_LanguageSpriteSwapper, Component)
public:
    struct LanguageSprite {
        RECORD(LanguageSprite)
        CONSTANTS::SupportedLanguages language = CONSTANTS::SupportedLanguages::en;
        Ref<Sprite> sprite;
    };
    std::vector<LanguageSprite> languageSprites;  ///< all others have the picture that the image was made with

    void Created() override;
    void SwapSprite(CONSTANTS::SupportedLanguages language);

private:
    void Validate() const;

    Ref<engine::Image> imageToChange;
    Ref<Sprite> defaultSprite;
};

}  // namespace Root
