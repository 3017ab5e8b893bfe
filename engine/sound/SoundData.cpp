/*
 * Unpacks sound files through libsndfile from bytes in memory. SoundData::Load checks a file, then
 * turns it into 16 bit samples or keeps it packed. A SoundReader hides the difference: Read splits
 * a stretch at the sound's end, and ReadInside copies it from the samples or from a window that
 * Unpack moves on with a decoder of its own. Positions count frames of two samples, so offsets
 * into the buffers are doubled.
 */
#include "engine/sound/SoundData.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr int longestUnpacked = 5;  // seconds
constexpr int windowFrames = 2048;  // unpacked at once: a fraction of a millisecond's work
constexpr int framesKept = 2;       // a voice between two frames reads them again in its next stretch
constexpr float loudest = 32768;    // of a short sound's samples

}  // namespace

// Keeps a reference to the bytes and gives libsndfile its own address, so the string must outlive
// the decoder and the decoder must stay where it is.
SoundDecoder::SoundDecoder(const std::string& packed) : packed(packed) {
    SF_VIRTUAL_IO memory{
        [](void* self) { return static_cast<sf_count_t>(static_cast<SoundDecoder*>(self)->packed.size()); },
        [](sf_count_t offset, int whence, void* self) {
            auto& decoder = *static_cast<SoundDecoder*>(self);
            const auto size = static_cast<sf_count_t>(decoder.packed.size());
            const sf_count_t from = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? decoder.place : size;
            // With 1000 bytes, an offset of -100 from the end gives 900. The clamp keeps `place`
            // within the bytes, so what is left for the read callback is never negative.
            return decoder.place = std::clamp<sf_count_t>(from + offset, 0, size);
        },
        [](void* to, sf_count_t count, void* self) {
            auto& decoder = *static_cast<SoundDecoder*>(self);
            count = std::min(count, static_cast<sf_count_t>(decoder.packed.size()) - decoder.place);
            std::memcpy(to, decoder.packed.data() + decoder.place, static_cast<std::size_t>(count));
            decoder.place += count;
            return count;
        },
        nullptr,
        [](void* self) { return static_cast<SoundDecoder*>(self)->place; },
    };
    file = sf_open_virtual(&memory, SFM_READ, &info, this);
}

SoundDecoder::~SoundDecoder() {
    sf_close(file);
}

std::string SoundDecoder::Mistake() const {
    if (!file) return sf_strerror(nullptr);
    // Asked before the next line, which so large a count would pass.
    if (info.frames == SF_COUNT_MAX) return "its end is missing";
    return info.frames > 0 && info.samplerate > 0 ? "" : "it holds no sound";
}

void SoundDecoder::Seek(std::int64_t frame) {
    sf_seek(file, frame, SEEK_SET);
}

int SoundDecoder::Read(float* samples, int frames) {
    const auto channels = static_cast<std::size_t>(info.channels);
    if (channels == 2) return static_cast<int>(sf_readf_float(file, samples, frames));
    unpacked.resize(static_cast<std::size_t>(frames) * channels);
    const auto read = static_cast<std::size_t>(sf_readf_float(file, unpacked.data(), frames));
    for (std::size_t i = 0; i < read; ++i) {
        samples[2 * i] = unpacked[i * channels];
        // Adds 0 for a mono file, whose one channel then goes to both sides. Of six channels the
        // first two are heard.
        samples[2 * i + 1] = unpacked[i * channels + (channels > 1)];
    }
    return static_cast<int>(read);
}

std::shared_ptr<const SoundData> SoundData::Load(std::string packed, std::string_view source) {
    auto data = std::make_shared<SoundData>();
    data->packed = std::move(packed);
    SoundDecoder decoder(data->packed);
    if (const std::string mistake = decoder.Mistake(); !mistake.empty()) {
        Log::Error("{} can't be played: {}", source, mistake);
        return nullptr;
    }
    data->frames = decoder.Frames();
    data->rate = decoder.Rate();
    // At a rate of 44100, up to 220500 frames are unpacked here; one more and the sound stays
    // packed.
    if (data->frames > std::int64_t{longestUnpacked} * data->rate) return data;

    std::vector<float> samples(static_cast<std::size_t>(2 * data->frames));
    decoder.Read(samples.data(), static_cast<int>(data->frames));
    data->samples.resize(samples.size());
    std::ranges::transform(samples, data->samples.begin(), [](float sample) {
        // A sample of 1.0 would become 32768, one more than 16 bits hold, so it ends at 32767;
        // -1.0 fits as -32768.
        return static_cast<std::int16_t>(std::lround(std::clamp(sample * loudest, -loudest, loudest - 1)));
    });
    // Empty packed bytes are also the sign by which SoundReader knows that the samples are
    // unpacked.
    data->packed = {};
    return data;
}

SoundReader::SoundReader(std::shared_ptr<const SoundData> sound) : data(std::move(sound)) {
    if (data->packed.empty()) return;
    // The decoder refers to the bytes inside `data`. That member is declared before it and so is
    // destroyed after it.
    decoder = std::make_unique<SoundDecoder>(data->packed);
    window.resize(2 * (framesKept + windowFrames));
}

// Of a sound with 100 frames, 30 from frame 90 on are 10 from its end, then 20 from the start when
// it loops, or else 20 of silence. `first` must not be negative. Load refuses sounds without
// frames, so the remainder has a divisor.
void SoundReader::Read(std::int64_t first, int count, bool loops, float* samples) {
    while (count > 0) {
        if (loops) first %= data->frames;
        const auto inside = static_cast<int>(std::clamp<std::int64_t>(data->frames - first, 0, count));
        if (inside == 0) {
            std::fill_n(samples, 2 * count, 0.0F);
            return;
        }
        ReadInside(first, inside, samples);
        first += inside;
        samples += 2 * inside;
        count -= inside;
    }
}

void SoundReader::ReadInside(std::int64_t first, int count, float* samples) {
    if (!decoder) {
        std::transform(data->samples.data() + 2 * first, data->samples.data() + 2 * (first + count), samples,
                       [](std::int16_t sample) { return static_cast<float>(sample) / loudest; });
        return;
    }
    while (count > 0) {
        // The window is empty at first, so the first stretch always unpacks.
        if (first < windowStart || first >= windowEnd) Unpack(first);
        const auto ready = static_cast<int>(std::min<std::int64_t>(count, windowEnd - first));
        std::copy_n(window.data() + 2 * (first - windowStart), 2 * ready, samples);
        first += ready;
        samples += 2 * ready;
        count -= ready;
    }
}

void SoundReader::Unpack(std::int64_t from) {
    std::int64_t kept = 0;
    // Going on at the window's end needs no seek, since the decoder has read up to there. After a
    // window from 0 to 2048, frames 2046 and 2047 move to the front and the new one spans 2046 to
    // 4096. A new decoder starting at 0 comes this way too, with nothing to keep.
    if (from == windowEnd) {
        kept = std::min<std::int64_t>(framesKept, windowEnd - windowStart);
        std::copy_n(window.data() + 2 * (windowEnd - kept - windowStart), 2 * kept, window.data());
    } else {
        decoder->Seek(from);
    }
    const int read = decoder->Read(window.data() + 2 * kept, windowFrames);
    std::fill(window.data() + 2 * (kept + read), window.data() + window.size(), 0.0F);  // a file cut short
    windowStart = from - kept;
    // Counts as full even when fewer frames came, so ReadInside moves on through the silence
    // instead of unpacking the same place again.
    windowEnd = from + windowFrames;
}

}  // namespace engine
