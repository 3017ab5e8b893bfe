#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

struct zip;

namespace engine {

/// A zip archive from outside, which is believed nothing: names that lead out of its folder, sizes that fill the
/// disk and damaged bytes are exceptions that say what is wrong.
class Archive {
public:
    explicit Archive(const std::filesystem::path& file);

    /// One number for all names, sizes and check sums in it, as tools/make-bundles writes it down.
    const std::string& Sum() const { return sum; }
    /// Whether the folder holds all its files, in their sizes.
    bool IsIn(const std::filesystem::path& folder) const;
    void Unpack(const std::filesystem::path& folder) const;

private:
    struct Entry {
        std::string name;
        std::uint64_t size;
        std::uint64_t index;
    };
    struct Close {
        void operator()(zip* archive) const;
    };

    void List();
    void Write(const Entry& entry, const std::filesystem::path& file) const;

    std::unique_ptr<zip, Close> archive;
    std::vector<Entry> entries;
    std::string sum;
};

}  // namespace engine
