#include "game/profile/ZipConverter.h"

#include <memory>
#include <stdexcept>

#include <glib.h>
#include <zlib.h>

#include "engine/base/Log.h"

namespace Assets::Root::SaveSystem {
namespace {

using Bytes = ZipConverter::Bytes;
using engine::Log;

constexpr std::size_t digestSize = std::tuple_size_v<ZipConverter::Checksum>;
constexpr std::size_t largest = 64U << 20U;  ///< far more than any save, far less than the memory

ZipConverter::Checksum ComputeChecksum(const Bytes& bytes) {
    const std::unique_ptr<GChecksum, decltype(&g_checksum_free)> md5(g_checksum_new(G_CHECKSUM_MD5),
                                                                     g_checksum_free);
    g_checksum_update(md5.get(), bytes.data(), static_cast<gssize>(bytes.size()));
    ZipConverter::Checksum digest{};
    gsize size = digest.size();
    g_checksum_get_digest(md5.get(), digest.data(), &size);
    return digest;
}

Bytes Compress(std::string_view text) {
    uLongf size = compressBound(text.size());
    Bytes packed(size);
    const auto* const source = reinterpret_cast<const Bytef*>(text.data());
    if (compress2(packed.data(), &size, source, text.size(), Z_BEST_COMPRESSION) != Z_OK)
        throw std::runtime_error("The text can't be compressed.");
    packed.resize(size);
    return packed;
}

std::string Decompress(const Bytes& packed) {
    std::string text(std::max<std::size_t>(packed.size() * 4, 256), '\0');
    while (text.size() <= largest) {
        uLongf size = text.size();
        const int result = uncompress(reinterpret_cast<Bytef*>(text.data()), &size, packed.data(), packed.size());
        if (result != Z_OK && result != Z_BUF_ERROR) break;
        if (result == Z_OK) {
            text.resize(size);
            return text;
        }
        text.resize(text.size() * 4);
    }
    throw std::runtime_error("The data can't be decompressed.");
}

Bytes ToBytes(const engine::Json& list) {
    if (!list.is_array() || list.size() < digestSize) throw std::runtime_error("It is no list of enough bytes.");
    Bytes bytes;
    for (const engine::Json& item : list) {
        if (!item.is_number_integer() || !std::in_range<std::uint8_t>(item.get<std::int64_t>()))
            throw std::runtime_error("It holds " + item.dump() + ", which is no byte.");
        bytes.push_back(item.get<std::uint8_t>());
    }
    return bytes;
}

}  // namespace

std::optional<Bytes> ZipConverter::ConvertStringToZip(std::string_view text) {
    try {
        UploadData = {{}, std::string(text)};
        Bytes blob = Compress(text);
        UploadData->Checksum = ComputeChecksum(blob);
        blob.insert(blob.end(), UploadData->Checksum.begin(), UploadData->Checksum.end());
        Log::Info("<color=green>Convert string to zip success</color>");
        return blob;
    } catch (const std::exception& failure) {
        Log::Info("<color=red>Convert string to zip failed:\n</color>{}", failure.what());
        return std::nullopt;
    }
}

std::optional<std::string> ZipConverter::ConvertZipToString(const engine::Json& value) {
    try {
        DownloadData = {{}, value};
        Bytes body = ToBytes(value);
        std::copy(body.end() - digestSize, body.end(), DownloadData->Checksum.begin());
        body.resize(body.size() - digestSize);
        if (ComputeChecksum(body) != DownloadData->Checksum)
            throw std::runtime_error("Checksums are not equal. Try log in again.");
        std::string text = Decompress(body);
        Log::Info("<color=green>Convert zip to string success</color>");
        return text;
    } catch (const std::exception& failure) {
        Log::Info("<color=red>Convert zip to string failed:\n</color>{}", failure.what());
        return std::nullopt;
    }
}

bool ZipConverter::CheckSaveOnDatabase(const engine::Json& value) {
    return ConvertZipToString(value) && UploadData && UploadData->Checksum == DownloadData->Checksum;
}

}  // namespace Assets::Root::SaveSystem
