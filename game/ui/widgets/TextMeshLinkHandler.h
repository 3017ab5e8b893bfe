#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"
#include "game/Forward.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

/// On what can be hit: whoever taps a link in the text, "<link=https://...>", gets to that page. Links of other
/// kinds lead nowhere.
class TextMeshLinkHandler : public Component, public engine::PressListener {
    DESCRIBED(TextMeshLinkHandler, Component)
public:
    Ref<engine::Text> textBox;  ///< none: the one on its object

    void Created() override;
    void PointerClicked(const engine::PointerEvent& event) override;
    static bool IsPage(std::string_view link);
};

}  // namespace Root
