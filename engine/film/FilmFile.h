#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A film taken apart: its pictures, still packed, and its sound as a sound file of its own, which is played like
/// any other.
class FilmFile {
public:
    explicit FilmFile(std::string content);
    FilmFile(const FilmFile&) = delete;
    FilmFile& operator=(const FilmFile&) = delete;

    struct Picture {
        double time;  ///< in seconds
        std::string_view packed;
    };
    const std::vector<Picture>& Pictures() const { return pictures; }
    bool IsVp8() const { return isVp8; }
    /// Empty for a silent film.
    const std::string& Sound() const { return sound; }
    /// False for a file that breaks off; what came before can be played.
    bool IsWhole() const { return isWhole; }

private:
    class Parser;

    const std::string content;
    std::vector<Picture> pictures;
    bool isVp8 = false;
    std::string sound;
    bool isWhole = false;
};

}  // namespace engine
