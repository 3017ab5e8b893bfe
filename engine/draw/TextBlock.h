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

/// The letters of a text, apart from what it says.
struct TextStyle {
    std::string font = "Noto Sans";  ///< a family; characters that it lacks come from others
    float size = 32;                 ///< in pixels of a screen that is 1024 high
    bool bold = false;
    bool italic = false;
    Color color{0x3A / 255.0F, 0x25 / 255.0F, 0x30 / 255.0F, 1};
    Color lowerColor{0, 0, 0, 0};  ///< colour at the foot of each line, when it isn't clear
    float outline = 0;             ///< width around the letters
    Color outlineColor;
    Vector2 shadow;  ///< where the shadow falls; none for 0
    Color shadowColor{0, 0, 0, 0.35F};
    float lineSpacing = 1;
    TextAlign align = TextAlign::Center;

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// A text that is laid out and can be measured and drawn: every script, line breaks, and the tags
///     <color=#FFC857> or <color=red>, <size=40>, <b>, <i>, <link=id>, <nobr>
/// Measures are in pixels of a screen that is 1024 high, from the upper left of the text, y down to -height.
/// Nothing is worked out before it is asked for, nor twice.
class TextBlock {
public:
    TextBlock();
    ~TextBlock();
    TextBlock(TextBlock&&) noexcept;
    TextBlock& operator=(TextBlock&&) noexcept;

    /// Wraps at the width; 0 for no limit. Setting the same again costs nothing.
    void Set(std::string_view text, const TextStyle& style, float width);
    /// Without its tags.
    const std::string& PlainText() const;

    Vector2 Size() const;
    int LineCount() const;
    /// How large the text wants to be with this wrap width, whatever it has now.
    static Vector2 PreferredSize(std::string_view text, const TextStyle& style, float width = 0);
    /// The greatest size from least to the style's own with which the text fits into the room.
    static float FittingSize(std::string_view text, TextStyle style, Vector2 room, float least);

    /// The box of each character, in the order of the text.
    std::vector<Rect> Characters() const;
    /// The character before which a caret would stand after a click there.
    int CharacterAt(Vector2 point) const;
    /// Where a caret before this character stands: a line without width.
    Rect Caret(int character) const;
    /// The id of the link under the point; empty for none.
    std::string LinkAt(Vector2 point) const;

    /// Draws with the text's upper left corner at the transform's origin. The transforms, one for each
    /// character about its middle, may be left out.
    void Draw(Painter& painter, const Affine& toWorld, const Paint& paint,
              const std::vector<Affine>& perCharacter = {}) const;

private:
    struct Layout;
    std::unique_ptr<Layout> layout;
};

}  // namespace engine
