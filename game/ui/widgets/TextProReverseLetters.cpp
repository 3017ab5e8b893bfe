/*
 * Reverses the text once, on creation; what is set later stays as it is.
 */
#include "game/ui/widgets/TextProReverseLetters.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace Root {

DESCRIBE(TextProReverseLetters) {}

void TextProReverseLetters::Created() {
    text = object->Get<engine::Text>();
    if (!text) return;
    // Whole characters change places: the bytes of an "ü", reversed singly, would no longer be
    // readable.
    std::u32string letters = engine::text::Decode(text->Get());
    std::ranges::reverse(letters);
    text->Set(engine::text::Encode(letters));
}

}  // namespace Root
