/*
 * Opens a zip archive with libzip, checks its list of files and unpacks them into a folder. The
 * constructor runs List, which applies the limits, collects the entries and forms the sum, so
 * Unpack and IsIn work only on names and sizes that passed. Write then holds the unpacked bytes
 * against the listed size. Each refusal is an exception with the reason as its text.
 */
#include "engine/storage/Archive.h"

#include <algorithm>
#include <array>
#include <fstream>
#include <stdexcept>

#include <fmt/format.h>
#include <zip.h>

#include "engine/storage/Folders.h"
#include "engine/storage/Packing.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

constexpr std::uint64_t largest = 4'000'000'000;  // all of it, unpacked
constexpr std::int64_t mostFiles = 100'000;

[[noreturn]] void Refuse(const std::string& why) {
    throw std::runtime_error(why);
}

}  // namespace

void Archive::Close::operator()(zip* archive) const {
    zip_discard(archive);
}

Archive::Archive(const fs::path& file) {
    int code = 0;
    archive.reset(zip_open(file.c_str(), ZIP_RDONLY, &code));
    if (!archive) {
        zip_error_t error;
        zip_error_init_with_code(&error, code);
        // The text belongs to the error object, so it is copied before zip_error_fini frees it.
        const std::string why = zip_error_strerror(&error);
        zip_error_fini(&error);
        Refuse(why);
    }
    List();
}

void Archive::List() {
    const std::int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > mostFiles) Refuse("it has too many files");
    std::string all;
    std::uint64_t whole = 0;
    for (std::int64_t i = 0; i < count; ++i) {
        zip_stat_t found;
        constexpr auto needed = ZIP_STAT_NAME | ZIP_STAT_SIZE | ZIP_STAT_CRC;
        const auto index = static_cast<std::uint64_t>(i);
        // A call that succeeds may still leave fields unfilled; `valid` tells which ones can be
        // read.
        if (zip_stat_index(archive.get(), index, 0, &found) != 0 || (found.valid & needed) != needed)
            Refuse(fmt::format("file {} in it has no name or size", i));
        const std::string name = found.name;
        if (!IsInside(name)) Refuse(fmt::format("'{}' would leave its folder", name));
        // The single size is tested before it is added, so the sum can't overflow. Two files of
        // 3,000,000,000 bytes each pass the first test, and the second file fails the other.
        if (found.size > largest || (whole += found.size) > largest) Refuse("it is too large");
        all += fmt::format("{} {} {}\n", name, found.size, found.crc);
        // Folders end with a slash. They count for the sum but get no entry; Write makes the
        // folders that files need.
        if (!name.ends_with('/')) entries.push_back({name, found.size, index});
    }
    const Md5 digest = Md5Of({reinterpret_cast<const std::uint8_t*>(all.data()), all.size()});
    // Two digits for each byte, so 10 becomes `0a` and the sum always has 32 characters.
    for (const std::uint8_t byte : digest) sum += fmt::format("{:02x}", byte);
}

bool Archive::IsIn(const fs::path& folder) const {
    return std::ranges::all_of(entries, [&folder](const Entry& entry) {
        std::error_code missing;
        return fs::file_size(folder / entry.name, missing) == entry.size && !missing;
    });
}

void Archive::Unpack(const fs::path& folder) const {
    fs::create_directories(folder);
    for (const Entry& entry : entries) Write(entry, folder / entry.name);
}

void Archive::Write(const Entry& entry, const fs::path& file) const {
    fs::create_directories(file.parent_path());
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> source(zip_fopen_index(archive.get(), entry.index, 0),
                                                                    &zip_fclose);
    std::ofstream target(file, std::ios::binary);
    std::array<char, 1 << 16> bytes{};
    // Starts at 1 to enter the loop; -1 stands for an entry that can't be opened and is refused
    // below.
    std::int64_t count = source ? 1 : -1;
    std::uint64_t written = 0;
    // A file of 5 bytes takes two reads: one gives 5, the next gives 0, or -1 when the check sum
    // is wrong. An entry that yields more than its listed size stops the loop after one buffer too
    // many at most.
    while (count > 0 && written <= entry.size) {  // it ends with a look at the check sum
        count = zip_fread(source.get(), bytes.data(), bytes.size());
        if (count > 0) target.write(bytes.data(), count);
        written += static_cast<std::uint64_t>(std::max<std::int64_t>(count, 0));
    }
    if (count != 0 || written != entry.size) Refuse(fmt::format("'{}' in it is damaged", entry.name));
    // A stream that failed once stays failed, so this also tells of the writes in the loop.
    if (!target.flush()) Refuse(fmt::format("{} can't be written", file.string()));
}

}  // namespace engine
