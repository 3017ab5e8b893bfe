#pragma once

#include <string_view>

#include "engine/ui/Pointer.h"
#include "game/Forward.h"

namespace Root {

/// Beside a text that can be hit: whoever taps a link in it, "<link=https://...>", gets to that page. Links of
/// other kinds lead nowhere.
class TextMeshLinkHandler : public Component, public engine::PressListener {
    DESCRIBED(TextMeshLinkHandler, Component)
public:
    void PointerClicked(const engine::PointerEvent& event) override;
    static bool IsPage(std::string_view link);
};

}  // namespace Root
