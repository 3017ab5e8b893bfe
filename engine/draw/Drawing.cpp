/*
 * Paints picture files into bitmaps and keeps the results for SVG files, packed with zlib, in a
 * cache folder. Paint() reads the file, derives the copy's name from its content, part and size,
 * and runs librsvg through PaintSvg() only if no whole copy is found. Other formats go straight to
 * Bitmap::Load() at their own size, without the cache.
 */
#include "engine/draw/Drawing.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <memory>

#include <librsvg/rsvg.h>
#include <zlib.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace engine {
namespace {

// FNV-1a in 64 bits. The cast matters where char is signed: a byte above 127 would otherwise set
// the upper bits as well.
std::uint64_t Hash(std::string_view content) {
    std::uint64_t hash = 0xCBF29CE484222325;
    for (const char byte : content) hash = (hash ^ static_cast<unsigned char>(byte)) * 0x100000001B3;
    return hash;
}

std::filesystem::path CacheFolder() {
    return Folders::Cache() / "art";
}

std::optional<Bitmap> FromCache(const std::filesystem::path& file, int width, int height) {
    const std::optional<std::string> packed = ReadFile(file);
    if (!packed) return std::nullopt;
    Bitmap pixels(width, height);
    const uLong wanted = static_cast<uLong>(width) * static_cast<uLong>(height) * 4;
    uLong size = wanted;
    const int result = uncompress(reinterpret_cast<Bytef*>(pixels.Row(0)), &size,
                                  reinterpret_cast<const Bytef*>(packed->data()), packed->size());
    // A copy counts only if it unpacks to exactly four bytes for each pixel. A damaged one is
    // treated like a missing one.
    if (result != Z_OK || size != wanted) return std::nullopt;
    return pixels;
}

/// What isn't kept, or isn't whole, is painted again the next time. Hundreds of drawings needn't all find that
/// nothing can be written.
void ToCache(const std::filesystem::path& file, const Bitmap& pixels) {
    // Shared by all threads: after one failed write, nothing more is written until the program
    // ends.
    static std::atomic<bool> hasFailed = false;
    if (hasFailed) return;
    const uLong size = static_cast<uLong>(pixels.Width()) * static_cast<uLong>(pixels.Height()) * 4;
    uLong packedSize = compressBound(size);
    std::string packed(packedSize, '\0');
    compress2(reinterpret_cast<Bytef*>(packed.data()), &packedSize, reinterpret_cast<const Bytef*>(pixels.Row(0)),
              size, Z_BEST_SPEED);
    packed.resize(packedSize);
    constexpr bool isFlushed = false;
    if (!WriteFile(file, packed, isFlushed)) hasFailed = true;
}

/// Hides all but the part, which keeps its place. What cuts shapes out is never seen itself, but has to be there,
/// and what is drawn in several places is seen wherever it is used.
std::string StyleThatShows(std::string_view part) {
    if (part.empty()) return {};
    const std::vector<std::string_view> names = text::Split(part, '!');
    std::string style =
        "* { visibility: hidden } defs * { visibility: inherit } clipPath *, mask * { visibility: visible "
        "!important }";
    // For "head!eyes" the first name is made visible and the second hidden. The hiding rule comes
    // later and weighs the same, so it wins for eyes inside head.
    for (std::size_t i = 0; i < names.size(); ++i)
        style += fmt::format(" #{0}, #{0} * {{ visibility: {1} }}", names[i], i == 0 ? "visible" : "hidden");
    return style;
}

}  // namespace

Bitmap Drawing::PaintSvg(const std::string& content) const {
    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(content.data()), content.size(), &error),
        g_object_unref);
    // The pixels start out clear, and cairo draws right into them. Its stride for this format is
    // four bytes times the width, just as the rows lie in the bitmap.
    Bitmap pixels(Width(), Height());
    bool isGood = handle != nullptr;
    if (isGood && !part.empty()) {
        const std::string style = StyleThatShows(part);
        isGood = rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(style.data()),
                                            style.size(), &error);
    }
    if (isGood) {
        const int stride = cairo_format_stride_for_width(CAIRO_FORMAT_ARGB32, Width());
        cairo_surface_t* surface = cairo_image_surface_create_for_data(
            reinterpret_cast<unsigned char*>(pixels.Row(0)), CAIRO_FORMAT_ARGB32, Width(), Height(), stride);
        cairo_t* drawing = cairo_create(surface);
        const RsvgRectangle all{0, 0, static_cast<double>(Width()), static_cast<double>(Height())};
        isGood = rsvg_handle_render_document(handle.get(), drawing, &all, &error);
        cairo_destroy(drawing);
        // The surface is let go before the pixels are changed below, so that cairo has finished
        // with them.
        cairo_surface_destroy(surface);
    }
    if (!isGood) {
        Log::Error("{} can't be painted: {}", file.string(),
                   error ? text::Excerpt(text::Trim(error->message)) : "no reason given");
        g_clear_error(&error);
        return {};
    }
    pixels.SwapRedAndBlue();
    return pixels;
}

int Drawing::Width() const {
    // Rounded, and at least 1, so that a tiny size still gives a bitmap with pixels: 0.3 becomes 1
    // and 63.6 becomes 64.
    return std::max(1, static_cast<int>(std::lround(size.x)));
}
int Drawing::Height() const {
    return std::max(1, static_cast<int>(std::lround(size.y)));
}

std::filesystem::path Drawing::Copy(const std::string& content) const {
    // The name holds no path, so files with the same content share a copy, and a changed file gets
    // a new one. The style is hashed too, which keeps the parts of one file apart. A size of 63.6
    // by 40 ends the name in "-64x40".
    return CacheFolder() / fmt::format("{:016x}-{}x{}", Hash(content + StyleThatShows(part)), Width(), Height());
}

Bitmap Drawing::Paint() const {
    if (file.extension() != ".svg") return Bitmap::Load(file).value_or(Bitmap());
    const std::optional<std::string> content = ReadFile(file);
    if (!content) return {};
    const std::filesystem::path copy = Copy(*content);
    if (std::optional<Bitmap> pixels = FromCache(copy, Width(), Height())) return std::move(*pixels);
    Bitmap pixels = PaintSvg(*content);
    // A failed painting is empty and isn't kept, so the next call tries again.
    if (!pixels.IsEmpty()) ToCache(copy, pixels);
    return pixels;
}

bool Drawing::IsPainted() const {
    std::error_code none;
    // The name depends on the content, so the drawing is read and hashed here as well. A copy that
    // exists may still turn out not to be whole when Paint() unpacks it.
    return std::filesystem::exists(Copy(ReadFile(file).value_or("")), none);
}

void Drawing::ClearOldCopies() {
    constexpr std::chrono::days oldest(60);
    // Age counts from the writing of a copy; reading it doesn't renew it. A missing folder gives
    // an error code and an empty loop.
    const auto limit = std::filesystem::file_time_type::clock::now() - oldest;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(CacheFolder(), error))
        if (entry.last_write_time(error) < limit) std::filesystem::remove(entry, error);
}

}  // namespace engine
