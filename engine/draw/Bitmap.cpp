/*
 * Loads pictures through GdkPixbuf into 32-bit pixels, saves them as PNG, cuts off empty borders,
 * and gets and sets single pixels. In memory the colours are multiplied by alpha: Load and Set
 * multiply, SavePng and At divide again. Load puts red in the lowest byte and alpha in the
 * highest, and SavePng and At expect that order, so after SwapRedAndBlue they would take blue for
 * red.
 */
#include "engine/draw/Bitmap.h"

#include <cmath>
#include <functional>
#include <span>

#include <gdk-pixbuf/gdk-pixbuf.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

using PixbufOwner = std::unique_ptr<GdkPixbuf, decltype(&g_object_unref)>;

std::uint32_t Packed(unsigned r, unsigned g, unsigned b, unsigned a) {
    // The parts must be at most 255, or they spill into the next byte. 1, 2, 3, 4 give 0x04030201.
    return r | g << 8U | b << 16U | a << 24U;
}

std::string TakeMessage(GError* error) {
    // The text is copied before the error is freed; g_clear_error accepts a null one.
    std::string text = error ? text::Excerpt(error->message) : "unknown reason";
    g_clear_error(&error);
    return text;
}

}  // namespace

std::optional<Bitmap> Bitmap::Load(const std::filesystem::path& file) {
    GError* error = nullptr;
    const PixbufOwner source(gdk_pixbuf_new_from_file(file.c_str(), &error), g_object_unref);
    if (!source) {
        Log::Error("{}: {}", file.string(), TakeMessage(error));
        return std::nullopt;
    }
    Bitmap bitmap(gdk_pixbuf_get_width(source.get()), gdk_pixbuf_get_height(source.get()));
    const int channels = gdk_pixbuf_get_n_channels(source.get());
    for (int y = 0; y < bitmap.height; ++y) {
        // Rows may be padded at the end, so their starts go by the rowstride, not by width times
        // channels.
        const guint8* from = gdk_pixbuf_read_pixels(source.get()) +
                             static_cast<std::ptrdiff_t>(y) * gdk_pixbuf_get_rowstride(source.get());
        std::uint32_t* to = bitmap.Row(y);
        for (int x = 0; x < bitmap.width; ++x, from += channels) {
            const unsigned a = channels == 4 ? from[3] : 255;
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, which is 100.
            const auto part = [a](unsigned value) { return (value * a + 127) / 255; };
            to[x] = Packed(part(from[0]), part(from[1]), part(from[2]), a);
        }
    }
    return bitmap;
}

bool Bitmap::SavePng(const std::filesystem::path& file) const {
    const PixbufOwner copy(gdk_pixbuf_new(GDK_COLORSPACE_RGB, true, 8, width, height), g_object_unref);
    for (int y = 0; y < height; ++y) {
        guint8* to = gdk_pixbuf_get_pixels(copy.get()) +
                     static_cast<std::ptrdiff_t>(y) * gdk_pixbuf_get_rowstride(copy.get());
        for (int x = 0; x < width; ++x, to += 4) {
            const std::uint32_t pixel = Row(y)[x];
            const unsigned a = pixel >> 24U;
            const auto part = [&](unsigned shift) {
                // Alpha 0 would divide by zero, and a colour above its alpha would pass 255.
                // Rounding loses a little: 200 at alpha 128 is stored as 100 and comes back as
                // 199.
                return static_cast<guint8>(a == 0 ? 0
                                                  : std::min(255U, ((pixel >> shift & 0xFFU) * 255 + a / 2) / a));
            };
            to[0] = part(0);
            to[1] = part(8);
            to[2] = part(16);
            to[3] = static_cast<guint8>(a);
        }
    }
    gchar* bytes = nullptr;
    gsize size = 0;
    GError* error = nullptr;
    // A low compression level trades a larger file for speed. The null ends the list of options.
    if (!gdk_pixbuf_save_to_buffer(copy.get(), &bytes, &size, "png", &error, "compression", "1", nullptr)) {
        Log::Error("{}: {}", file.string(), TakeMessage(error));
        return false;
    }
    const std::unique_ptr<gchar, decltype(&g_free)> owner(bytes, g_free);
    return WriteFile(file, {bytes, size});
}

void Bitmap::SwapRedAndBlue() {
    // Green and alpha stay in place while the other two bytes change places: 0x04030201 becomes
    // 0x04010203.
    for (std::uint32_t& pixel : pixels)
        pixel = (pixel & 0xFF00FF00U) | (pixel & 0xFFU) << 16U | (pixel >> 16U & 0xFFU);
}

Rect Bitmap::Trim(int margin) {
    // The bounds start inside out, so that the first row with a pixel sets them.
    int left = width;
    int right = 0;
    int top = height;
    int bottom = 0;
    for (int y = 0; y < height; ++y) {
        const std::span row(Row(y), static_cast<std::size_t>(width));
        // A pixel counts as empty when its whole number is 0.
        const auto first = std::ranges::find_if(row, std::identity());
        if (first == row.end()) continue;
        const auto last = std::ranges::find_if(row.rbegin(), row.rend(), std::identity());
        left = std::min(left, static_cast<int>(first - row.begin()));
        // One past the last pixel, as bottom is one past the last row.
        right = std::max(right, static_cast<int>(row.rend() - last));
        top = std::min(top, y);
        bottom = y + 1;
    }
    // The limits keep at least one pixel: an empty picture with margin 0 shrinks to its bottom
    // right one. Width and height must be at least 1, or clamp gets its limits in the wrong order.
    left = std::clamp(left - margin, 0, width - 1);
    top = std::clamp(top - margin, 0, height - 1);
    right = std::clamp(right + margin, left + 1, width);
    bottom = std::clamp(bottom + margin, top + 1, height);
    // Rows count from the top, but place counts from the bottom: of 10 rows, top 2 and bottom 6
    // give 4 to 8.
    const Rect place{{static_cast<float>(left), static_cast<float>(height - bottom)},
                     {static_cast<float>(right), static_cast<float>(height - top)}};

    Bitmap kept(right - left, bottom - top);
    for (int y = top; y < bottom; ++y) std::copy_n(Row(y) + left, kept.width, kept.Row(y - top));
    *this = std::move(kept);
    return place;
}

Color Bitmap::At(int x, int y) const {
    const std::uint32_t pixel = Row(y)[x];
    const auto part = [pixel](unsigned shift) { return static_cast<float>(pixel >> shift & 0xFFU) / 255; };
    const float a = part(24);
    // With alpha 0 there is nothing to divide by, so the colour is lost and comes back as zeros.
    return a == 0 ? Color{0, 0, 0, 0} : Color{part(0) / a, part(8) / a, part(16) / a, a};
}

void Bitmap::Set(int x, int y, const Color& color) {
    // Multiplies by alpha, which At undoes up to rounding.
    Row(y)[x] = Color{color.r * color.a, color.g * color.a, color.b * color.a, color.a}.ToBytes();
}

}  // namespace engine
