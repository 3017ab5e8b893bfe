/*
 * Sets the header's text first and then opens the popup through the inherited Open.
 */
#include "game/timeline/ROOT_StoryTextPopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ROOT_StoryTextPopup) {}

void ROOT_StoryTextPopup::Open(const std::string& text) {
    header->Set(text);
    Open();
}

}  // namespace Root
