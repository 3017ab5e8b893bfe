#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <sndfile.h>

namespace engine {

/// Unpacks the content of a sound file from any place on. Samples are pairs of left and right.
class SoundDecoder {
public:
    explicit SoundDecoder(const std::string& packed);
    ~SoundDecoder();
    SoundDecoder(const SoundDecoder&) = delete;
    SoundDecoder& operator=(const SoundDecoder&) = delete;

    /// Empty when the file can be played.
    std::string Mistake() const;
    std::int64_t Frames() const { return info.frames; }
    int Rate() const { return info.samplerate; }

    void Seek(std::int64_t frame);
    /// How many frames there were, at most as many as wanted.
    int Read(float* samples, int frames);

private:
    const std::string& packed;
    sf_count_t place = 0;  ///< in the packed bytes
    SF_INFO info{};
    SNDFILE* file;
    std::vector<float> unpacked;  ///< as many channels as the file has
};

/// What a sound file holds. Short sounds are unpacked once; long ones stay packed, a tenth of the size, and
/// each voice unpacks them while it plays.
class SoundData {
public:
    /// None, after a log line, when the file is no good.
    static std::shared_ptr<const SoundData> Load(std::string packed, std::string_view source);

    std::int64_t Frames() const { return frames; }
    int Rate() const { return rate; }

private:
    friend class SoundReader;

    std::int64_t frames = 0;
    int rate = 0;
    std::string packed;
    std::vector<std::int16_t> samples;  ///< half as large as what is played
};

/// One voice's way through a sound.
class SoundReader {
public:
    explicit SoundReader(std::shared_ptr<const SoundData> data);

    const SoundData& Data() const { return *data; }
    /// A stretch from any frame on. Beyond the end there is silence, or the start again.
    void Read(std::int64_t first, int count, bool loops, float* samples);

private:
    void ReadInside(std::int64_t first, int count, float* samples);
    void Unpack(std::int64_t from);

    std::shared_ptr<const SoundData> data;
    std::unique_ptr<SoundDecoder> decoder;  ///< none for a short sound
    std::vector<float> window;              ///< what was unpacked last
    std::int64_t windowStart = 0;
    std::int64_t windowEnd = 0;
};

}  // namespace engine
