/*
 * Wraps zlib's one-shot calls for packing a text and unpacking it, and GLib's checksum for a
 * digest. Packing reserves the worst case and trims afterwards; unpacking guesses a size and grows
 * until the text fits or the caller's limit is reached.
 */
#include "engine/storage/Packing.h"

#include <algorithm>
#include <memory>

#include <glib.h>
#include <zlib.h>

namespace engine {

std::optional<Bytes> Compress(std::string_view text) {
    uLongf size = compressBound(text.size());
    Bytes packed(size);
    const auto* const source = reinterpret_cast<const Bytef*>(text.data());
    if (compress2(packed.data(), &size, source, text.size(), Z_BEST_COMPRESSION) != Z_OK) return std::nullopt;
    packed.resize(size);
    return packed;
}

// The unpacked size isn't known beforehand. With 1000 packed bytes the tries have room for 4000,
// 16000 and 64000 bytes, each cut to the limit, and each starts from the beginning.
std::optional<std::string> Decompress(std::span<const std::uint8_t> packed, std::size_t largest) {
    std::string text(std::min(std::max<std::size_t>(packed.size() * 4, 256), largest), '\0');
    while (true) {
        uLongf size = text.size();
        const int result = uncompress(reinterpret_cast<Bytef*>(text.data()), &size, packed.data(), packed.size());
        if (result == Z_OK) {
            text.resize(size);
            return text;
        }
        // Only lack of room is worth another try, and at the limit even that ends the loop.
        if (result != Z_BUF_ERROR || text.size() == largest) return std::nullopt;
        text.resize(std::min(text.size() * 4, largest));
    }
}

Md5 Md5Of(std::span<const std::uint8_t> bytes) {
    const std::unique_ptr<GChecksum, decltype(&g_checksum_free)> sum(g_checksum_new(G_CHECKSUM_MD5),
                                                                     g_checksum_free);
    g_checksum_update(sum.get(), bytes.data(), static_cast<gssize>(bytes.size()));
    Md5 digest{};
    // Goes in as the room available and comes back as the bytes written.
    gsize size = digest.size();
    g_checksum_get_digest(sum.get(), digest.data(), &size);
    return digest;
}

}  // namespace engine
