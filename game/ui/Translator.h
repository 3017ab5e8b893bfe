#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// Shows the text whose id stands in the text beside it, in the player's language. A static one reads the id once;
/// a dynamic one whenever code writes another.
class Translator : public Component {
    DESCRIBED(Translator, Component)
public:
    enum class Type { Static = 0, Dynamic = 1 };
    Type type = Type::Static;

    void Created() override;
    void Enabled() override;
    void Update() override;
    void Translate(bool usePreviousText);

private:
    bool CheckIfTextWasModified() const;

    Ref<engine::Text> text;
    std::string lastTranslatedText;     ///< the id
    std::string lastTranslationResult;  ///< what was shown for it
    bool isTranslated = false;
};

}  // namespace Root
