/*
 * Packs a text as compressed bytes followed by their MD5 digest, and reverses this from a JSON
 * list of numbers. Both directions report failure by an exception that is caught inside, logged
 * and turned into an empty result. The digests stay in UploadData and DownloadData, where
 * CheckSaveOnDatabase compares them.
 */
#include "game/profile/ZipConverter.h"

#include <stdexcept>

#include "engine/base/Log.h"

namespace Assets::Root::SaveSystem {
namespace {

using engine::Bytes;
using engine::Log;

constexpr std::size_t digestSize = std::tuple_size_v<engine::Md5>;
constexpr std::size_t largest = 64U << 20U;  ///< far more than any save, far less than the memory

Bytes ToBytes(const engine::Json& list) {
    // An MD5 digest has 16 bytes, so a shorter list is refused; otherwise cutting off the digest
    // later would reach before the start.
    if (!list.is_array() || list.size() < digestSize) throw std::runtime_error("It is no list of enough bytes.");
    Bytes bytes;
    for (const engine::Json& item : list) {
        // Accepts whole numbers from 0 to 255; -1, 256 and 1.5 are refused.
        if (!item.is_number_integer() || !std::in_range<std::uint8_t>(item.get<std::int64_t>()))
            throw std::runtime_error("It holds " + item.dump() + ", which is no byte.");
        bytes.push_back(item.get<std::uint8_t>());
    }
    return bytes;
}

}  // namespace

std::optional<Bytes> ZipConverter::ConvertStringToZip(std::string_view text) {
    try {
        // Replaced before the work starts, so a failed call also drops the previous digest.
        UploadData = {{}, std::string(text)};
        std::optional<Bytes> blob = engine::Compress(text);
        if (!blob) throw std::runtime_error("The text can't be compressed.");
        // Taken before the digest is appended, as the reader checks the compressed part alone: 100
        // bytes become 116.
        UploadData->Checksum = engine::Md5Of(*blob);
        blob->insert(blob->end(), UploadData->Checksum.begin(), UploadData->Checksum.end());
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
        // The digest is copied out before the resize cuts it off; 116 bytes leave a body of 100.
        std::copy(body.end() - digestSize, body.end(), DownloadData->Checksum.begin());
        body.resize(body.size() - digestSize);
        if (engine::Md5Of(body) != DownloadData->Checksum)
            throw std::runtime_error("Checksums are not equal. Try log in again.");
        // The limit of 67108864 bytes is for the unpacked text, since a small body can expand to a
        // very large one.
        std::optional<std::string> text = engine::Decompress(body, largest);
        if (!text) throw std::runtime_error("The data can't be decompressed.");
        Log::Info("<color=green>Convert zip to string success</color>");
        return text;
    } catch (const std::exception& failure) {
        Log::Info("<color=red>Convert zip to string failed:\n</color>{}", failure.what());
        return std::nullopt;
    }
}

bool ZipConverter::CheckSaveOnDatabase(const engine::Json& value) {
    // The conversion has to run first, as it sets DownloadData. Without an earlier packing by this
    // object the answer is false.
    return ConvertZipToString(value) && UploadData && UploadData->Checksum == DownloadData->Checksum;
}

}  // namespace Assets::Root::SaveSystem
