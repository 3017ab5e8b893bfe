#pragma once

#include <optional>

#include "engine/draw/Drawable.h"
#include "engine/draw/TextBlock.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Pointer.h"

namespace engine {

enum class TextPlace { Top, Middle, Bottom };

/// Shows a text in its object's rectangle. Its style stands beside it in the file: "Text": { "text": "Play",
/// "size": 40, "bold": true }. The letters have the drawable's colour.
class Text : public Drawable, public TextStyle, public LayoutElement, public PointerTarget {
    DESCRIBED(Text, Drawable)
public:
    bool wraps = true;
    float leastSize = 0;    ///< shrinks down to this size to fit; 0 for never
    bool ellipsis = false;  ///< stands for what doesn't fit
    TextPlace place = TextPlace::Middle;
    bool isHit = false;
    std::vector<Affine> characters;  ///< moves each about its middle: for arcs and waves

    Text();
    const std::string& Get() const { return text; }
    void Set(std::string_view newText);

    /// The laid out text, for links and carets, and where its upper left corner is in the object's space.
    const TextBlock& Block() const;
    Vector2 BlockOrigin() const;
    std::string LinkAt(Vector2 worldPoint) const;

    void Draw(Painter& painter) override;
    Rect WorldBounds() const override;
    Vector2 PreferredSize(float width) const override;
    void Watch(LayoutMark& mark) const override;
    bool IsHitAt(Vector2 worldPoint) const override;

private:
    const TextBlock& Block(float pixel) const;
    Vector2 BlockOrigin(float pixel) const;

    std::string text;
    mutable TextBlock block;
    mutable std::optional<TextBlock> unwrapped;  ///< measured for layouts, which ask again and again
};

}  // namespace engine
