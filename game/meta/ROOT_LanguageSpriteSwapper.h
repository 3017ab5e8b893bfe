#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/CONSTANTS.h"

namespace engine {
class Image;
class Sprite;
}  // namespace engine

namespace Root {

/// Changes the picture beside it with the player's language, for pictures that have words in them.
class ROOT_LanguageSpriteSwapper : public engine::Component {
    DESCRIBED(ROOT_LanguageSpriteSwapper, engine::Component)
public:
    struct LanguageSprite {
        RECORD(LanguageSprite)
        CONSTANTS::SupportedLanguages language = CONSTANTS::SupportedLanguages::en;
        engine::Ref<engine::Sprite> sprite;
    };
    std::vector<LanguageSprite> languageSprites;  ///< all others have the picture that the image was made with

    void Created() override;
    void SwapSprite(CONSTANTS::SupportedLanguages language);

private:
    void Validate() const;

    engine::Ref<engine::Image> imageToChange;
    engine::Ref<engine::Sprite> defaultSprite;
};

}  // namespace Root
