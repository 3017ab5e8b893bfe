/*
 * Turns a tap on a link in a text into the opening of a page: the place of the tap gives the link,
 * and IsPage decides whether it goes on to the app.
 */
#include "game/ui/widgets/TextMeshLinkHandler.h"

#include <algorithm>
#include <array>

#include "engine/app/App.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(TextMeshLinkHandler) {
    FIELDS(textBox);
}

void TextMeshLinkHandler::Created() {
    if (!textBox) textBox = object->Get<engine::Text>();
}

void TextMeshLinkHandler::PointerClicked(const engine::PointerEvent& event) {
    // Without a text box the link is empty, which IsPage refuses.
    const std::string link = textBox ? textBox->LinkAt(event.world) : "";
    if (IsPage(link)) engine::App::OpenAddress(link);
}

bool TextMeshLinkHandler::IsPage(std::string_view link) {
    constexpr std::array<std::string_view, 2> schemes{"https://", "http://"};
    return std::ranges::any_of(schemes, [link](std::string_view scheme) {
        return link.size() > scheme.size() &&
               engine::text::EqualIgnoringCase(link.substr(0, scheme.size()), scheme);
    });
}

}  // namespace Root
