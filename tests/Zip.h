#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include <gtest/gtest.h>
#include <zip.h>

namespace engine {

/// Writes an archive with whatever is put into it, harmful names too. The texts stand in it as they are.
inline void WriteZip(const std::filesystem::path& file,
                     const std::vector<std::pair<std::string, std::string>>& texts) {
    std::filesystem::create_directories(file.parent_path());
    zip_t* const archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    ASSERT_TRUE(archive);
    for (const auto& [name, text] : texts) {
        zip_source_t* const source = zip_source_buffer(archive, text.data(), text.size(), 0);
        const std::int64_t index = zip_file_add(archive, name.c_str(), source, 0);
        ASSERT_GE(index, 0);
        zip_set_file_compression(archive, static_cast<std::uint64_t>(index), ZIP_CM_STORE, 0);
    }
    ASSERT_EQ(zip_close(archive), 0);
}

}  // namespace engine
