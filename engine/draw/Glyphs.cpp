#include "engine/draw/Glyphs.h"

#include <cmath>
#include <unordered_map>

#include <cairo/cairo-ft.h>

#include "engine/draw/Pages.h"

namespace engine {
namespace {

struct KeyHash {
    std::size_t operator()(const Glyphs::Key& key) const {
        std::size_t hash = 0;
        const auto add = [&hash](auto part) {
            hash = (hash ^ std::hash<decltype(part)>()(part)) * 0x9E3779B97F4A7C15ULL;
            hash ^= hash >> 32U;
        };
        add(key.font);
        add(key.glyph);
        add(key.scale);
        add(key.shift);
        add(key.outline);
        add(key.glyphBefore);
        add(key.stepRight);
        return hash;
    }
};

constexpr int usualPages = 4;
int mostPages = usualPages;
std::unordered_map<Glyphs::Key, Glyph, KeyHash> glyphs;  // holds the fonts, so that their addresses stay theirs
Pages pages;
int edition = 1;

/// Paints letters into a bitmap, measured in the font's size.
class Pen {
public:
    Pen(Bitmap& pixels, double left, double top, double scale) {
        cairo_surface_t* const surface = cairo_image_surface_create_for_data(
            reinterpret_cast<unsigned char*>(pixels.Row(0)), CAIRO_FORMAT_ARGB32, pixels.Width(), pixels.Height(),
            pixels.Width() * 4);
        drawing = cairo_create(surface);
        cairo_surface_destroy(surface);
        cairo_translate(drawing, -left, -top);
        cairo_scale(drawing, scale, scale);
        cairo_set_line_join(drawing, CAIRO_LINE_JOIN_ROUND);
        cairo_set_source_rgb(drawing, 1, 1, 1);
    }
    ~Pen() { cairo_destroy(drawing); }
    Pen(const Pen&) = delete;
    Pen& operator=(const Pen&) = delete;

    void Take(PangoFont* font, std::uint32_t wanted, double x, double y) {
        cairo_scaled_font_t* const scaled = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(font));
        cairo_matrix_t matrix;
        cairo_scaled_font_get_font_matrix(scaled, &matrix);
        cairo_font_options_t* const options = cairo_font_options_create();
        cairo_scaled_font_get_font_options(scaled, options);
        cairo_set_font_face(drawing, cairo_scaled_font_get_font_face(scaled));
        cairo_set_font_matrix(drawing, &matrix);
        cairo_set_font_options(drawing, options);
        cairo_font_options_destroy(options);
        glyph = {wanted, x, y};
    }
    void Show() { cairo_show_glyphs(drawing, &glyph, 1); }
    /// Unlike Show between two pixels too.
    void Fill() {
        Trace();
        cairo_fill(drawing);
    }
    void Stroke(double width) {
        Trace();
        cairo_set_line_width(drawing, width);
        cairo_stroke(drawing);
    }
    /// Everything near the letter's edge. A single wide line around a small dot would have holes.
    void Surround(double distance, double pixel) {
        for (; distance > pixel / 2; distance /= 2) Stroke(2 * distance);
    }
    void Erase(bool on) { cairo_set_operator(drawing, on ? CAIRO_OPERATOR_DEST_OUT : CAIRO_OPERATOR_OVER); }

private:
    void Trace() {
        cairo_new_path(drawing);
        cairo_glyph_path(drawing, &glyph, 1);
    }

    cairo_t* drawing;
    cairo_glyph_t glyph{};
};

void PaintOutline(Pen& pen, const Glyphs::Key& key) {
    const double pixel = 1 / static_cast<double>(key.scale);
    pen.Surround(key.outline, pixel);
    // The inside is left to the letter itself, up to a thin seam, so that both can fade together.
    pen.Erase(true);
    pen.Fill();
    pen.Erase(false);
    pen.Stroke(1.5 * pixel);
    if (!key.fontBefore) return;
    const double quarter = pixel / 4;
    pen.Take(key.fontBefore, key.glyphBefore, (key.shift - key.stepRight) * quarter, key.stepUp * quarter);
    pen.Erase(true);
    pen.Fill();
    pen.Surround(key.outline - pixel, pixel);
}

bool HasColors(cairo_scaled_font_t* font) {
    const FT_Face face = cairo_ft_scaled_font_lock_face(font);
    const bool hasColors = face && FT_HAS_COLOR(face);
    cairo_ft_scaled_font_unlock_face(font);
    return hasColors;
}

Glyph Paint(const Glyphs::Key& key) {
    cairo_glyph_t one{key.glyph, 0, 0};
    cairo_text_extents_t extents;
    cairo_scaled_font_t* const font = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(key.font));
    cairo_scaled_font_glyph_extents(font, &one, 1, &extents);
    if (extents.width <= 0 || extents.height <= 0) return {};

    const double scale = key.scale;
    const double shift = key.shift / 4.0;
    const double margin = key.outline * scale + 1;
    const double left = std::floor(extents.x_bearing * scale + shift - margin);
    const double top = std::floor(extents.y_bearing * scale - margin);
    const double right = std::ceil((extents.x_bearing + extents.width) * scale + shift + margin);
    const double bottom = std::ceil((extents.y_bearing + extents.height) * scale + margin);
    const bool hasColors = HasColors(font);
    Bitmap pixels(static_cast<int>(right - left), static_cast<int>(bottom - top));
    {
        Pen pen(pixels, left, top, scale);
        pen.Take(key.font, key.glyph, shift / scale, 0);
        if (key.outline > 0)
            PaintOutline(pen, key);
        else if (hasColors)
            pen.Show();
        else
            pen.Fill();
    }
    pixels.SwapRedAndBlue();
    const auto place = [](double x, double y) { return Vector2{static_cast<float>(x), static_cast<float>(-y)}; };
    return {pages.Add(pixels), {place(left, bottom), place(right, top)}, hasColors};
}

}  // namespace

const Glyph& Glyphs::Get(const Key& key) {
    const auto known = glyphs.find(key);
    if (known != glyphs.end()) return known->second;
    g_object_ref(key.font);
    if (key.fontBefore) g_object_ref(key.fontBefore);
    return glyphs[key] = Paint(key);
}

int Glyphs::Edition() {
    return edition;
}

void Glyphs::MakeRoom() {
    static int lastEdition = 0;
    // What is on the screen right after a new start has to fit in any case.
    if (lastEdition != edition) mostPages = std::max(usualPages, 2 * pages.Count());
    lastEdition = edition;
    if (pages.Count() > mostPages) Close();
}

void Glyphs::Close() {
    for (const auto& [key, glyph] : glyphs) {
        g_object_unref(key.font);
        if (key.fontBefore) g_object_unref(key.fontBefore);
    }
    glyphs.clear();
    pages.Clear();
    ++edition;
}

}  // namespace engine
