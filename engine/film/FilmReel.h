#pragma once

#include <array>
#include <condition_variable>
#include <filesystem>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/draw/Bitmap.h"

namespace engine {

class FilmFile;
class SoundData;

/// Unpacks a film's pictures on a thread of its own, some ahead of the one that is seen. What is broken in the file
/// is said in one line, and the film ends there.
class FilmReel {
public:
    explicit FilmReel(std::filesystem::path file);
    ~FilmReel();  ///< in the middle of the film too
    FilmReel(const FilmReel&) = delete;
    FilmReel& operator=(const FilmReel&) = delete;

    struct Picture {
        Bitmap pixels;
        double time = 0;  ///< in seconds
    };
    /// The one that is seen at this time, which only goes on; it stays until the next call. None before the first
    /// is ready. A film that is late shows what it has, unless it is waited for.
    const Picture* At(double time, bool waits);
    /// Whether nothing more is seen or heard from then on.
    bool IsOver(double time);
    /// None for a silent film; to be asked for when there is a picture.
    const std::shared_ptr<const SoundData>& Sound() const { return sound; }

private:
    static constexpr std::size_t Ahead = 5;

    void Work();
    /// False when there is a picture that can't be shown.
    bool Unpack(const FilmFile& film);
    /// Where the next picture goes, as soon as there is room; none when the film is left.
    Picture* Next();

    const std::filesystem::path file;
    std::mutex lock;
    std::condition_variable changed;
    std::array<Picture, Ahead> pictures;  ///< in turns
    std::size_t made = 0;                 ///< counts all of the film, and so does `seen`
    std::size_t seen = 0;
    std::shared_ptr<const SoundData> sound;  ///< stands before the first picture
    double end = 0;
    bool isComplete = false;
    bool isLeft = false;
    std::thread thread;
};

}  // namespace engine
