#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Rect.h"

namespace engine {

class Painter;
struct Paint;

enum class TextAlign { Left, Center, Right, Justified };

/// The letters of a text, apart from what it says and from its colour.
struct TextStyle {
    std::string font;  ///< a family; empty for the default one. Missing characters come from others
    float size = 32;   ///< in pixels of a screen that is 1024 high
    bool bold = false;
    bool italic = false;
    TextAlign align = TextAlign::Center;
    float lineSpacing = 1;
    float outline = 0;  ///< width around the letters
    Color outlineColor{0.31F, 0.18F, 0.15F, 1};
    Vector2 shadow;  ///< where it falls, also from the outline; none for 0
    Color shadowColor{0.07F, 0.14F, 0.2F, 0.35F};
    Color lowerColor{0, 0, 0, 0};  ///< to which each line runs down from its colour, unless clear
    bool runsAcross = false;       ///< the text runs there from left to right instead, letter by letter
    float runOffset = 0;           ///< so much later, as a share of the way
    bool hasTags = true;           ///< false for what players write: all of it is shown as it stands

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// The room for a text, and what happens when it is too small.
struct TextRoom {
    Vector2 size;  ///< 0 for no limit
    bool wraps = true;
    float leastSize = 0;    ///< the letters shrink down to this size, with their outlines; 0 for never
    bool ellipsis = false;  ///< stands for what still doesn't fit, else that runs over

    friend bool operator==(const TextRoom&, const TextRoom&) = default;
};

/// A text that is laid out and can be measured and drawn, in every script. It understands the tags
///     <color=#FFC857> <size=40> <b> <i> <link=id> <nobr>
/// each with its closing one; what isn't a tag of these is shown as it stands.
///
/// Places are in pixels of a screen that is 1024 high, from the text's upper left corner: y goes up, so the
/// text lies between 0 and -height. Nothing is worked out before it is asked for, nor twice.
class TextBlock {
public:
    TextBlock();
    ~TextBlock();
    TextBlock(const TextBlock&) = delete;
    TextBlock& operator=(const TextBlock&) = delete;

    /// Setting the same again costs nothing.
    void Set(std::string_view text, const TextStyle& style, const TextRoom& room = {});
    const std::string& PlainText() const;  ///< without its tags

    /// What the letters take: narrower than the wrap width, where lines are short.
    Vector2 Size() const;
    int LineCount() const;

    /// The box of each character, in the order of the text.
    const std::vector<Rect>& Characters() const;
    /// The character before which a caret stands after a click there.
    int CharacterAt(Vector2 point) const;
    /// Where the caret before this character stands: a line without width.
    Rect Caret(int character) const;
    /// Where that caret gets with one step to the left (-1) or to the right (1), over whole signs.
    int CaretBeside(int character, int direction) const;
    /// The characters of a text before which a caret may stand, and its end: a flag is one sign of two characters.
    static std::vector<int> CaretPlaces(std::string_view text);
    /// The id of the link under the point; empty for none.
    std::string LinkAt(Vector2 point) const;

    /// The colour is that of letters without one of their own; the paint holds for the whole text. The
    /// transforms, one for each character and about the middle of its box, may be left out.
    void Draw(Painter& painter, const Affine& toWorld, const Color& color, const Paint& paint,
              const std::vector<Affine>& perCharacter = {}) const;

    /// For texts that name no font. The language decides between the forms that scripts share.
    static void SetDefaults(std::string_view font, std::string_view language);
    static int DefaultsEdition();  ///< changes with them

private:
    struct Layout;
    Layout& Arranged() const;
    Layout& Measured() const;  ///< with its size and its letters, and perhaps nothing more

    std::unique_ptr<Layout> layout;
};

}  // namespace engine
