#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Json.h"

namespace Assets::Root::SaveSystem {

/// Packs a text, such as a save, for a place outside the device, and unpacks it again: compressed, and followed by
/// a digest of the compressed bytes, so that what was damaged on the way is refused. It remembers the last digest
/// in each direction: equal ones mean that a save came back as it was sent.
class ZipConverter {
public:
    using Bytes = std::vector<std::uint8_t>;
    using Checksum = std::array<std::uint8_t, 16>;

    struct Upload {
        Root::SaveSystem::ZipConverter::Checksum Checksum{};
        std::string FileToCompress;
    };
    struct Download {
        Root::SaveSystem::ZipConverter::Checksum Checksum{};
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
