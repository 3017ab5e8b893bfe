/*
 * Paints letters and their outlines once for each key and keeps them on texture pages. Get() looks
 * into a small table of recent letters, then into the map, and paints what neither has with cairo.
 * MakeRoom() throws everything away when the pages have become too many, and Close() raises the
 * edition, so that holders of old pieces can tell that they are outdated. The tables are shared
 * without a lock, so calls must not overlap.
 */
#include "engine/draw/Glyphs.h"

#include <bit>
#include <cmath>
#include <unordered_map>

#include <cairo/cairo-ft.h>

#include "engine/draw/Pages.h"

namespace engine {
namespace {

struct KeyHash {
    // What isn't mixed in, such as stepUp, merely lets some keys share a hash; the comparison of
    // keys still tells them apart.
    std::size_t operator()(const Glyphs::Key& key) const {
        const auto bits = [](float value) { return std::uint64_t{std::bit_cast<std::uint32_t>(value)}; };
        const std::uint64_t letter =
            reinterpret_cast<std::uintptr_t>(key.font) + (std::uint64_t{key.glyph} << 2U | key.shift % 4U);
        const std::uint64_t before =
            std::uint64_t{key.glyphBefore} << 16U ^ static_cast<std::uint64_t>(key.stepRight);
        const std::uint64_t all =
            (letter * 0x9E3779B97F4A7C15ULL ^ bits(key.scale) << 32U ^ bits(key.outline) ^ before) *
            0x9E3779B97F4A7C15ULL;
        // Multiplying carries bits only upwards. Folding the upper half down lets them count in
        // the lowest ten, which pick the place among the 1024 recent ones.
        return all ^ all >> 32U;
    }
};

constexpr int usualPages = 4;
int mostPages = usualPages;
std::unordered_map<Glyphs::Key, Glyph, KeyHash> glyphs;  // holds the fonts, so that their addresses stay theirs
// The entries of an unordered_map stay where they are when it grows, so these pointers hold until
// the map is cleared.
std::array<const std::pair<const Glyphs::Key, Glyph>*, 1024> recent{};  // of them, found at once by their hash
Pages glyphPages;
int edition = 1;

/// Whole pixels around a letter's place on the line: x to the right, y down, as cairo counts.
struct Area {
    int left;
    int top;
    int width;
    int height;
    Area Wider(int by) const { return {left - by, top - by, width + 2 * by, height + 2 * by}; }
};

bool HasColors(cairo_scaled_font_t* font) {
    // Locking may give null for a font that isn't FreeType's. The answer is worked out before the
    // unlock, after which the face must not be used.
    const FT_Face face = cairo_ft_scaled_font_lock_face(font);
    const bool hasColors = face && FT_HAS_COLOR(face);
    cairo_ft_scaled_font_unlock_face(font);
    return hasColors;
}

void Draw(PangoFont* from, unsigned long glyph, float scale, int right, int down, const Area& area,
          cairo_format_t format, void* pixels) {
    cairo_surface_t* const surface =
        cairo_image_surface_create_for_data(static_cast<unsigned char*>(pixels), format, area.width, area.height,
                                            cairo_format_stride_for_width(format, area.width));
    cairo_t* const drawing = cairo_create(surface);
    // Right and down count quarters of a pixel: a shift of 3 moves the letter by 0.75. Taking off
    // the area's corner puts that corner at the first pixel.
    cairo_translate(drawing, right / 4.0 - area.left, down / 4.0 - area.top);
    cairo_scale(drawing, scale, scale);
    cairo_set_source_rgb(drawing, 1, 1, 1);
    cairo_scaled_font_t* const font = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(from));
    cairo_matrix_t matrix;
    cairo_scaled_font_get_font_matrix(font, &matrix);
    static cairo_font_options_t* const options = cairo_font_options_create();
    cairo_scaled_font_get_font_options(font, options);
    cairo_set_font_face(drawing, cairo_scaled_font_get_font_face(font));
    cairo_set_font_matrix(drawing, &matrix);
    cairo_set_font_options(drawing, options);
    const cairo_glyph_t one{glyph, 0, 0};
    if (HasColors(font)) {
        cairo_show_glyphs(drawing, &one, 1);
    } else {
        cairo_glyph_path(drawing, &one, 1);  // unlike a shown glyph it may lie between two pixels
        cairo_fill(drawing);
    }
    cairo_destroy(drawing);
    cairo_surface_destroy(surface);
}

/// How much of each pixel something covers.
using Shares = std::vector<std::uint8_t>;

Shares Cover(PangoFont* font, unsigned long glyph, float scale, int right, int down, const Area& area) {
    // One byte for each pixel and no padding, so the area's width has to be a multiple of four to
    // match cairo's stride.
    Shares shares(static_cast<std::size_t>(area.width * area.height));
    Draw(font, glyph, scale, right, down, area, CAIRO_FORMAT_A8, shares.data());
    return shares;
}

/// Spreads to all sides. The edges of the area have to be empty that far, or cut off later.
void Grow(Shares& shares, int width, float distance) {
    constexpr float most = 8;  // two small steps are quicker than a large one
    for (; distance > 0; distance -= most) {
        const float step = std::min(distance, most);
        const int reach = static_cast<int>(std::ceil(step));
        // Read from a copy, or what has just grown would grow again in the same step.
        const Shares before = shares;
        for (int y = -reach; y <= reach; ++y)
            for (int x = -reach; x <= reach; ++x) {
                // Full strength up to the step's length, then fading over one pixel: for a step of
                // 2 the offset (2, 0) counts fully and (2, 1) about 0.76.
                const float strength = Clamp01(step + 1 - std::hypot(static_cast<float>(x), static_cast<float>(y)));
                const auto factor = static_cast<std::uint16_t>(strength * 256);
                // The whole buffer is shifted as one run, so what leaves a row on one side enters
                // the neighbouring row on the other. That is why the edges have to be empty.
                const std::ptrdiff_t shift = y * width + x;
                const auto count = static_cast<std::ptrdiff_t>(shares.size()) - std::abs(shift);
                const std::uint8_t* const from = before.data() + std::max<std::ptrdiff_t>(-shift, 0);
                std::uint8_t* const to = shares.data() + std::max<std::ptrdiff_t>(shift, 0);
                for (std::ptrdiff_t i = 0; factor > 0 && i < count; ++i) {
                    // At most 255 * 256 = 65280, which still fits into 16 bits.
                    const auto product = static_cast<std::uint16_t>(from[i] * factor);  // short: many at a time
                    to[i] = std::max(to[i], static_cast<std::uint8_t>(product >> 8U));
                }
            }
    }
}

void TakeAway(Shares& from, const Shares& shares) {
    // Takes away in proportion: 200 less a share of 51 leaves 200 * 204 / 255 = 160.
    for (std::size_t i = 0; i < from.size(); ++i)
        from[i] = static_cast<std::uint8_t>(from[i] * (255 - shares[i]) / 255);
}

/// Without the pixels at its edge.
Shares Inside(const Shares& shares, int width) {
    Shares inside(shares.size());
    const auto row = static_cast<std::size_t>(width);
    // The least of a pixel and its four neighbours takes one pixel off the shape. The first and
    // last rows lack a neighbour and stay 0.
    for (std::size_t i = row; i + row < shares.size(); ++i)
        inside[i] = std::min({shares[i - row], shares[i - 1], shares[i], shares[i + 1], shares[i + row]});
    return inside;
}

Bitmap PaintOutline(const Glyphs::Key& key, const Area& area) {
    const float distance = key.outline * key.scale;
    const int edge = static_cast<int>(std::ceil(distance)) + 1;
    Area wide = area.Wider(edge);
    // Rounds up, so 41 becomes 44. The extra columns are left out when the rows are copied at the
    // end.
    wide.width = (wide.width + 3) / 4 * 4;  // as cairo wants it
    Shares shares = Cover(key.font, key.glyph, key.scale, key.shift, 0, wide);
    // The inside is left to the letter itself, up to a thin seam, so that both can fade together.
    const Shares inside = Inside(shares, wide.width);
    Grow(shares, wide.width, distance);
    TakeAway(shares, inside);
    if (key.fontBefore) {
        // The letter before lies stepRight quarters of a pixel to the left and stepUp quarters
        // lower. Its shape, grown a little less than the outline, is taken away so that this
        // outline doesn't cover it. At a distance of 1.5 or less the plain letter is taken away.
        Shares before =
            Cover(key.fontBefore, key.glyphBefore, key.scale, key.shift - key.stepRight, key.stepUp, wide);
        Grow(before, wide.width, distance - 1.5F);
        TakeAway(shares, before);
    }
    Bitmap pixels(area.width, area.height);
    // Copies the middle without the extra edge. The factor repeats the share in all four bytes,
    // which is white already multiplied by its opacity: 0x80 becomes 0x80808080.
    for (int y = 0; y < area.height; ++y)
        std::transform(shares.data() + (y + edge) * wide.width + edge,
                       shares.data() + (y + edge) * wide.width + edge + area.width, pixels.Row(y),
                       [](std::uint8_t share) { return share * 0x01010101U; });
    return pixels;
}

Glyph PaintGlyph(const Glyphs::Key& key) {
    cairo_scaled_font_t* const font = pango_cairo_font_get_scaled_font(PANGO_CAIRO_FONT(key.font));
    const cairo_glyph_t one{key.glyph, 0, 0};
    cairo_text_extents_t extents;
    cairo_scaled_font_glyph_extents(font, &one, 1, &extents);
    // Letters without ink, such as a space, give an empty glyph, which is kept like the others.
    if (extents.width <= 0 || extents.height <= 0) return {};

    const auto whole = [&key](double length) { return static_cast<int>(std::floor(length * key.scale)); };
    // The extra pixels make up for rounding down, and for the shift in the width: a letter from
    // 1.9 that is 5.9 wide and shifted by 0.75 ends at 8.55, and the area reaches from 1 to 9.
    const Area letter{whole(extents.x_bearing), whole(extents.y_bearing), whole(extents.width) + 3,
                      whole(extents.height) + 2};
    const Area area = letter.Wider(static_cast<int>(std::ceil(key.outline * key.scale)) + 1);
    Bitmap pixels(area.width, area.height);
    if (key.outline > 0) {
        pixels = PaintOutline(key, area);
    } else {
        Draw(key.font, key.glyph, key.scale, key.shift, 0, area, CAIRO_FORMAT_ARGB32, pixels.Row(0));
        pixels.SwapRedAndBlue();
    }
    // The lower left corner with y upwards: a top of -12 and a height of 15 end 3 pixels below the
    // line, so y is -3.
    const Vector2 corner{static_cast<float>(area.left), static_cast<float>(-area.top - area.height)};
    const Rect inked = pixels.Trim(1);
    const TexturePart part = glyphPages.Add(pixels);
    const TexturePiece soft{part.area, {corner + inked.min, corner + inked.max}};
    // One pixel as a share of the size. For 10 by 20 pixels the inner piece goes from (0.1, 0.05)
    // to (0.9, 0.95), which leaves off the margin that Trim() kept; the soft piece includes it.
    const Vector2 edge = Vector2{1, 1} / inked.Size();
    const Rect inner{edge, Vector2{1, 1} - edge};
    return {part.texture, {soft.area.Part(inner), soft.rect.Part(inner)}, soft, HasColors(font)};
}

}  // namespace

const Glyph& Glyphs::Get(const Key& key) {
    auto& last = recent[KeyHash()(key) % recent.size()];
    if (last && last->first == key) return last->second;
    auto known = glyphs.find(key);
    if (known == glyphs.end()) {
        // Each key in the map holds a reference to its fonts, given back in Close().
        g_object_ref(key.font);
        if (key.fontBefore) g_object_ref(key.fontBefore);
        known = glyphs.emplace(key, PaintGlyph(key)).first;
    }
    last = &*known;
    return known->second;
}

int Glyphs::Edition() {
    return edition;
}

void Glyphs::MakeRoom() {
    // The first call after a new start measures the pages filled since and allows twice as many,
    // but at least four: 3 pages allow 6, and 1 allows 4. That call can't close them again, as no
    // count exceeds its own double.
    static int lastEdition = 0;
    // What is on the screen right after a new start has to fit in any case.
    if (lastEdition != edition) mostPages = std::max(usualPages, 2 * glyphPages.Count());
    lastEdition = edition;
    if (glyphPages.Count() > mostPages) Close();
}

void Glyphs::Close() {
    for (const auto& [key, glyph] : glyphs) {
        g_object_unref(key.font);
        if (key.fontBefore) g_object_unref(key.fontBefore);
    }
    // These point into the map, so they are emptied along with it. References that Get() has
    // returned end here too.
    recent = {};
    glyphs.clear();
    glyphPages.Clear();
    ++edition;
}

}  // namespace engine
