#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Json.h"
#include "engine/storage/Packing.h"

namespace Assets::Root::SaveSystem {

/// Packs a text, such as a save, for a place outside the device, and unpacks it again: compressed, and followed by
/// a digest of the compressed bytes, so that what was damaged on the way is refused. It remembers the last digest
/// in each direction: equal ones mean that a save came back as it was sent.
class ZipConverter {
public:
    using Bytes = engine::Bytes;

    struct Upload {
        engine::Md5 Checksum{};
        std::string FileToCompress;
    };
    struct Download {
        engine::Md5 Checksum{};
        engine::Json ObjectToDecompress;
    };
    std::optional<Upload> UploadData;
    std::optional<Download> DownloadData;

    // None, after a log line, when it can't be done
    std::optional<Bytes> ConvertStringToZip(std::string_view text);
    /// From a list of numbers, as documents store bytes.
    std::optional<std::string> ConvertZipToString(const engine::Json& value);

    /// Whether it is what was packed last.
    bool CheckSaveOnDatabase(const engine::Json& value);
};

}  // namespace Assets::Root::SaveSystem
