#include "engine/draw/Glyphs.h"

#include <cmath>
#include <unordered_map>

#include "engine/draw/Pages.h"

namespace engine {
namespace {

struct Key {
    PangoFont* font;
    std::uint32_t glyph;
    float scale;
    float outline;
    bool operator==(const Key&) const = default;
};

struct KeyHash {
    std::size_t operator()(const Key& key) const {
        std::size_t hash = std::hash<void*>()(key.font);
        for (const std::size_t part : {std::hash<std::uint32_t>()(key.glyph), std::hash<float>()(key.scale),
                                       std::hash<float>()(key.outline)})
            hash = (hash ^ part) * 0x9E3779B97F4A7C15ULL;
        return hash;
    }
};

constexpr int mostPages = 4;
std::unordered_map<Key, Glyph, KeyHash> glyphs;  // holds the fonts, so that their addresses stay theirs
Pages pages;
int edition = 1;

Glyph Paint(const Key& key) {
    cairo_scaled_font_t* const font = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(key.font));
    cairo_glyph_t one{key.glyph, 0, 0};
    cairo_text_extents_t extents;
    cairo_scaled_font_glyph_extents(font, &one, 1, &extents);
    if (extents.width <= 0 || extents.height <= 0) return {};

    const double margin = key.outline + 1 / key.scale;
    const double left = std::floor((extents.x_bearing - margin) * key.scale);
    const double top = std::floor((extents.y_bearing - margin) * key.scale);
    const double right = std::ceil((extents.x_bearing + extents.width + margin) * key.scale);
    const double bottom = std::ceil((extents.y_bearing + extents.height + margin) * key.scale);
    Bitmap pixels(static_cast<int>(right - left), static_cast<int>(bottom - top));

    cairo_surface_t* const surface =
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(pixels.Row(0)), CAIRO_FORMAT_ARGB32,
                                            pixels.Width(), pixels.Height(), pixels.Width() * 4);
    cairo_t* const drawing = cairo_create(surface);
    cairo_translate(drawing, -left, -top);
    cairo_scale(drawing, key.scale, key.scale);
    cairo_matrix_t matrix;
    cairo_scaled_font_get_font_matrix(font, &matrix);
    cairo_font_options_t* const options = cairo_font_options_create();
    cairo_scaled_font_get_font_options(font, options);
    cairo_set_font_face(drawing, cairo_scaled_font_get_font_face(font));
    cairo_set_font_matrix(drawing, &matrix);
    cairo_set_font_options(drawing, options);
    cairo_set_source_rgb(drawing, 1, 1, 1);
    if (key.outline > 0) {
        cairo_glyph_path(drawing, &one, 1);
        cairo_set_line_width(drawing, 2.0 * key.outline);
        cairo_set_line_join(drawing, CAIRO_LINE_JOIN_ROUND);
        cairo_stroke_preserve(drawing);
        cairo_fill(drawing);
    } else {
        cairo_show_glyphs(drawing, &one, 1);
    }
    cairo_font_options_destroy(options);
    cairo_destroy(drawing);
    cairo_surface_destroy(surface);
    pixels.SwapRedAndBlue();

    const auto place = [&](double x, double y) {
        return Vector2{static_cast<float>(x / key.scale), static_cast<float>(-y / key.scale)};
    };
    return {pages.Add(pixels), {place(left, bottom), place(right, top)}};
}

}  // namespace

const Glyph& Glyphs::Get(PangoFont* font, std::uint32_t glyph, float scale, float outline) {
    const Key key{font, glyph, scale, outline};
    const auto known = glyphs.find(key);
    if (known != glyphs.end()) return known->second;
    if (pages.Count() > mostPages) Close();
    g_object_ref(font);
    return glyphs[key] = Paint(key);
}

int Glyphs::Edition() {
    return edition;
}

void Glyphs::Close() {
    for (const auto& [key, glyph] : glyphs) g_object_unref(key.font);
    glyphs.clear();
    pages.Clear();
    ++edition;
}

}  // namespace engine
