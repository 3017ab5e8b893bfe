#include "engine/draw/TextBlock.h"

#include <cmath>

#include <pango/pangocairo.h>

#include "engine/base/Text.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextMarkup.h"

namespace engine {
namespace {

constexpr float unit = PANGO_SCALE;
constexpr float greatestSize = 1000;

std::string defaultFont = "Noto Sans";

PangoContext* Context() {
    static PangoContext* const context = [] {
        PangoContext* made = pango_font_map_create_context(pango_cairo_font_map_get_default());
        // Letters keep their shapes and distances at every size of the screen.
        cairo_font_options_t* options = cairo_font_options_create();
        cairo_font_options_set_hint_style(options, CAIRO_HINT_STYLE_NONE);
        cairo_font_options_set_hint_metrics(options, CAIRO_HINT_METRICS_OFF);
        cairo_font_options_set_antialias(options, CAIRO_ANTIALIAS_GRAY);
        pango_cairo_context_set_font_options(made, options);
        cairo_font_options_destroy(options);
        pango_context_set_round_glyph_positions(made, false);
        return made;
    }();
    return context;
}

PangoFontDescription* Describe(const TextStyle& style) {
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, style.font.empty() ? defaultFont.c_str() : style.font.c_str());
    pango_font_description_set_absolute_size(font, std::clamp(style.size, 1.0F, greatestSize) * unit);
    if (style.bold) pango_font_description_set_weight(font, PANGO_WEIGHT_BOLD);
    if (style.italic) pango_font_description_set_style(font, PANGO_STYLE_ITALIC);
    return font;
}

PangoAttrList* AttributesOf(const TextMarkup& text) {
    PangoAttrList* const attributes = pango_attr_list_new();
    for (const TextMarkup::Span& span : text.spans) {
        PangoAttribute* attribute = nullptr;
        switch (span.tag) {
            case TextMarkup::Tag::Size: {
                const float size = std::min(text::ToFloat(span.value).value_or(1), greatestSize);
                attribute = pango_attr_size_new_absolute(static_cast<int>(size * unit));
                break;
            }
            case TextMarkup::Tag::Bold: attribute = pango_attr_weight_new(PANGO_WEIGHT_BOLD); break;
            case TextMarkup::Tag::Italic: attribute = pango_attr_style_new(PANGO_STYLE_ITALIC); break;
            case TextMarkup::Tag::NoBreak: attribute = pango_attr_allow_breaks_new(false); break;
            case TextMarkup::Tag::Color:
            case TextMarkup::Tag::Link: continue;
        }
        attribute->start_index = static_cast<guint>(span.begin);
        attribute->end_index = static_cast<guint>(span.end);
        pango_attr_list_insert(attributes, attribute);
    }
    return attributes;
}

Rect FromPango(const PangoRectangle& box) {
    const auto length = [](int value) { return static_cast<float>(value) / unit; };
    return {{length(box.x), -length(box.y + box.height)}, {length(box.x + box.width), -length(box.y)}};
}

/// Sizes grow in steps of a quarter, so that a text that swells doesn't paint its letters in every frame.
float StepOf(float scale) {
    return std::exp2(std::ceil(std::log2(std::max(scale, 0.05F)) * 4 - 0.01F) / 4);
}

}  // namespace

struct TextBlock::Layout {
    struct Letter {
        Vector2 at;  ///< its place on the line
        PangoFont* font;
        std::uint32_t glyph;
        int character;
        std::optional<Color> color;
        float top;  ///< of its line
        float height;
    };
    /// A painted letter in its place, for one size of the screen.
    struct Quad {
        Rect rect;
        TexturePart part;
        std::size_t letter;
    };

    std::string source;
    TextStyle style;
    float width = -1;
    TextMarkup markup{""};
    PangoLayout* pango = pango_layout_new(Context());
    std::vector<Letter> letters;
    std::vector<Quad> fills;
    std::vector<Quad> outlines;
    float paintedScale = 0;
    int edition = 0;

    ~Layout() { g_object_unref(pango); }

    void Arrange();
    void Collect();
    void Paint(float scale);
    int ByteOf(int character) const {
        const char* start = markup.plain.c_str();
        const int count = static_cast<int>(text::Length(markup.plain));
        return static_cast<int>(g_utf8_offset_to_pointer(start, std::clamp(character, 0, count)) - start);
    }
    int CharacterOf(int byte) const {
        return static_cast<int>(g_utf8_pointer_to_offset(markup.plain.c_str(), markup.plain.c_str() + byte));
    }
};

void TextBlock::Layout::Arrange() {
    markup = TextMarkup(style.hasTags ? source : "");
    if (!style.hasTags) markup.plain = text::Valid(source);
    letters.clear();
    paintedScale = 0;

    PangoFontDescription* const font = Describe(style);
    pango_layout_set_font_description(pango, font);
    pango_font_description_free(font);
    PangoAttrList* const attributes = AttributesOf(markup);
    pango_layout_set_attributes(pango, attributes);
    pango_attr_list_unref(attributes);
    pango_layout_set_text(pango, markup.plain.data(), static_cast<int>(markup.plain.size()));
    constexpr float slack = 0.1F;  // rounding mustn't break the last word off a text in a box of its own width
    pango_layout_set_width(pango, width > 0 ? static_cast<int>((std::min(width, 1e5F) + slack) * unit) : -1);
    pango_layout_set_wrap(pango, PANGO_WRAP_WORD_CHAR);
    pango_layout_set_justify(pango, style.align == TextAlign::Justified);
    pango_layout_set_line_spacing(pango, style.lineSpacing == 1 ? 0 : std::max(style.lineSpacing, 0.1F));
    constexpr PangoAlignment alignments[] = {PANGO_ALIGN_LEFT, PANGO_ALIGN_CENTER, PANGO_ALIGN_RIGHT,
                                             PANGO_ALIGN_LEFT};
    pango_layout_set_alignment(pango, alignments[static_cast<int>(style.align)]);
}

void TextBlock::Layout::Collect() {
    const auto colorAt = [this](std::size_t byte) {
        std::optional<Color> color;
        for (const TextMarkup::Span& span : markup.spans)
            if (span.tag == TextMarkup::Tag::Color && span.begin <= byte && byte < span.end)
                color = Color::Parse(span.value);
        return color;
    };
    PangoLayoutIter* const place = pango_layout_get_iter(pango);
    do {
        const PangoGlyphItem* run = pango_layout_iter_get_run_readonly(place);
        if (!run) continue;  // the end of a line
        PangoRectangle box;
        pango_layout_iter_get_run_extents(place, nullptr, &box);
        PangoRectangle line;
        pango_layout_iter_get_line_extents(place, nullptr, &line);
        const float baseline = static_cast<float>(pango_layout_iter_get_baseline(place)) / unit;
        float x = static_cast<float>(box.x) / unit;
        for (int i = 0; i < run->glyphs->num_glyphs; ++i) {
            const PangoGlyphInfo& glyph = run->glyphs->glyphs[i];
            const int byte = run->item->offset + run->glyphs->log_clusters[i];
            if (glyph.glyph != PANGO_GLYPH_EMPTY && !(glyph.glyph & PANGO_GLYPH_UNKNOWN_FLAG)) {
                const Vector2 at{x + static_cast<float>(glyph.geometry.x_offset) / unit,
                                 -baseline - static_cast<float>(glyph.geometry.y_offset) / unit};
                letters.push_back({at, run->item->analysis.font, glyph.glyph, CharacterOf(byte),
                                   colorAt(static_cast<std::size_t>(byte)), -static_cast<float>(line.y) / unit,
                                   static_cast<float>(line.height) / unit});
            }
            x += static_cast<float>(glyph.geometry.width) / unit;
        }
    } while (pango_layout_iter_next_run(place));
    pango_layout_iter_free(place);
}

void TextBlock::Layout::Paint(float scale) {
    if (scale == paintedScale && edition == Glyphs::Edition()) return;
    if (letters.empty()) Collect();
    const auto paint = [&](std::vector<Quad>& quads, float outline) {
        quads.clear();
        for (std::size_t i = 0; i < letters.size(); ++i) {
            const Letter& letter = letters[i];
            const Glyph& glyph = Glyphs::Get(letter.font, letter.glyph, scale, outline);
            if (glyph.part.texture)
                quads.push_back({{letter.at + glyph.rect.min, letter.at + glyph.rect.max}, glyph.part, i});
        }
    };
    do {  // painting may fill the pages, and then the first letters are gone
        edition = Glyphs::Edition();
        paint(fills, 0);
        if (style.outline > 0) paint(outlines, style.outline);
    } while (edition != Glyphs::Edition());
    paintedScale = scale;
}

TextBlock::TextBlock() : layout(std::make_unique<Layout>()) {}
TextBlock::~TextBlock() = default;

void TextBlock::Set(std::string_view text, const TextStyle& style, float width) {
    if (layout->source == text && layout->width == width && layout->style == style) return;
    layout->source = text;
    layout->style = style;
    layout->width = width;
    layout->Arrange();
}

const std::string& TextBlock::PlainText() const {
    return layout->markup.plain;
}

Vector2 TextBlock::Size() const {
    PangoRectangle box;
    pango_layout_get_extents(layout->pango, nullptr, &box);
    return {static_cast<float>(box.width) / unit, static_cast<float>(box.height) / unit};
}

int TextBlock::LineCount() const {
    return pango_layout_get_line_count(layout->pango);
}

std::vector<Rect> TextBlock::Characters() const {
    std::vector<Rect> boxes;
    const std::string& plain = layout->markup.plain;
    for (const char* at = plain.c_str(); at < plain.c_str() + plain.size(); at = g_utf8_next_char(at)) {
        PangoRectangle box;
        pango_layout_index_to_pos(layout->pango, static_cast<int>(at - plain.c_str()), &box);
        if (box.width < 0) box = {box.x + box.width, box.y, -box.width, box.height};
        boxes.push_back(FromPango(box));
    }
    return boxes;
}

int TextBlock::CharacterAt(Vector2 point) const {
    int byte = 0;
    int trailing = 0;
    pango_layout_xy_to_index(layout->pango, static_cast<int>(point.x * unit), static_cast<int>(-point.y * unit),
                             &byte, &trailing);
    return layout->CharacterOf(byte) + trailing;
}

Rect TextBlock::Caret(int character) const {
    PangoRectangle box;
    pango_layout_get_cursor_pos(layout->pango, layout->ByteOf(character), &box, nullptr);
    return FromPango(box);
}

std::string TextBlock::LinkAt(Vector2 point) const {
    int byte = 0;
    int trailing = 0;
    if (!pango_layout_xy_to_index(layout->pango, static_cast<int>(point.x * unit),
                                  static_cast<int>(-point.y * unit), &byte, &trailing))
        return {};
    for (const TextMarkup::Span& span : layout->markup.spans)
        if (span.tag == TextMarkup::Tag::Link && static_cast<int>(span.begin) <= byte &&
            byte < static_cast<int>(span.end))
            return span.value;
    return {};
}

void TextBlock::Draw(Painter& painter, const Affine& toWorld, const Paint& paint,
                     const std::vector<Affine>& perCharacter) const {
    const float pixels = toWorld.up.Length() * painter.PixelsPerUnit();  // that one of ours takes on the screen
    if (pixels <= 0) return;
    layout->Paint(StepOf(pixels));
    const TextStyle& style = layout->style;

    const auto draw = [&](const std::vector<Layout::Quad>& quads, Vector2 shift, const Color* flat) {
        Paint letterPaint = paint;
        for (const Layout::Quad& quad : quads) {
            const Layout::Letter& letter = layout->letters[quad.letter];
            Affine place = toWorld;
            place.origin = toWorld.Point(shift);
            if (const auto which = static_cast<std::size_t>(letter.character); which < perCharacter.size()) {
                const Affine middle{{1, 0}, {0, 1}, quad.rect.Center()};
                place = place * middle * perCharacter[which] * Affine{{1, 0}, {0, 1}, -middle.origin};
            }
            const Color upper = flat ? *flat : letter.color.value_or(paint.tint);
            letterPaint.tint = upper.WithAlpha(upper.a * (flat || letter.color ? paint.tint.a : 1));
            if (flat || letter.color || style.lowerColor.a == 0) {
                painter.Draw(quad.part, quad.rect, place, letterPaint);
                continue;
            }
            const auto colorAt = [&](float y) {
                const Color lower = style.lowerColor.WithAlpha(style.lowerColor.a * paint.tint.a);
                return Lerp(letterPaint.tint, lower, Clamp01((letter.top - y) / letter.height));
            };
            const Color foot = colorAt(quad.rect.min.y);
            letterPaint.tint = colorAt(quad.rect.max.y);
            painter.Draw(quad.part, quad.rect, place, letterPaint, foot);
            letterPaint.tint = upper;
        }
    };
    const std::vector<Layout::Quad>& widest = style.outline > 0 ? layout->outlines : layout->fills;
    if (style.shadow != Vector2{}) draw(widest, style.shadow, &style.shadowColor);
    if (style.outline > 0) draw(layout->outlines, {}, &style.outlineColor);
    draw(layout->fills, {}, nullptr);
}

float TextBlock::FittingSize(std::string_view text, TextStyle style, Vector2 room, float least) {
    TextBlock block;
    const auto fits = [&](float size) {
        style.size = size;
        block.Set(text, style, room.x);
        const Vector2 taken = block.Size();
        return taken.x <= room.x + 0.5F && taken.y <= room.y + 0.5F;
    };
    float high = style.size;
    if (fits(high) || least >= high) return high;
    float low = least;
    while (high - low > 0.5F) {
        const float middle = (low + high) / 2;
        (fits(middle) ? low : high) = middle;
    }
    return low;
}

void TextBlock::SetDefaults(std::string_view font, std::string_view language) {
    defaultFont = font;
    pango_context_set_language(Context(), pango_language_from_string(std::string(language).c_str()));
    pango_context_changed(Context());
}

}  // namespace engine
