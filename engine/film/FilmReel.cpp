/*
 * Decodes a film on its own thread into a ring of pictures, from which At picks the one to show.
 * `made` counts the finished pictures and `seen` is the number of the one on show; both only grow,
 * and their remainder by Ahead is the place in the ring. The thread sleeps in Next while the ring
 * is full, and At makes room by moving `seen` on. The sound is loaded before the first picture,
 * and `isComplete` is set at the very end, whether the film was good or not.
 */
#include "engine/film/FilmReel.h"

#include <algorithm>
#include <utility>

#include <libyuv.h>
#include <vpx/vp8dx.h>
#include <vpx/vpx_decoder.h>

#include "engine/base/Log.h"
#include "engine/film/FilmFile.h"
#include "engine/sound/SoundData.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

// What goes beyond is a mistake in the file: it would take all memory, or stand still for ever.
constexpr unsigned largest = 4096;   // pixels along a side
constexpr double longestStill = 10;  // seconds

/// The packed pictures of a film, one after another.
class PictureDecoder {
public:
    explicit PictureDecoder(bool isVp8) : kind(isVp8 ? vpx_codec_vp8_dx() : vpx_codec_vp9_dx()) {
        vpx_codec_dec_init(&codec, kind, nullptr, 0);
    }
    ~PictureDecoder() { vpx_codec_destroy(&codec); }
    PictureDecoder(const PictureDecoder&) = delete;
    PictureDecoder& operator=(const PictureDecoder&) = delete;

    /// False for what can't be shown. There may be no image then too: some only help to make later ones.
    bool Decode(std::string_view packed) {
        const auto* const bytes = reinterpret_cast<const std::uint8_t*>(packed.data());
        const auto size = static_cast<unsigned>(packed.size());
        vpx_codec_stream_info_t info{};
        info.sz = sizeof info;
        vpx_codec_peek_stream_info(kind, bytes, size, &info);
        // Checked before decoding, so that the decoder isn't made to take memory for a huge
        // picture. A packet that tells no size leaves zeros here and passes, and the image itself
        // is measured again below.
        if (info.w > largest || info.h > largest) return false;
        if (vpx_codec_decode(&codec, bytes, size, nullptr, 0) != VPX_CODEC_OK) return false;
        vpx_codec_iter_t all = nullptr;
        image = vpx_codec_get_frame(&codec, &all);
        return !image || (image->fmt == VPX_IMG_FMT_I420 && image->d_w <= largest && image->d_h <= largest);
    }
    bool HasImage() const { return image; }

    void Write(Bitmap& pixels) const {
        const auto width = static_cast<int>(image->d_w);
        const auto height = static_cast<int>(image->d_h);
        if (pixels.Width() != width || pixels.Height() != height) pixels = Bitmap(width, height);
        // Full range, BT.709 and BT.601 each need their own conversion, or the colours come out
        // wrong. What libyuv calls ABGR lies in memory as red, green, blue, alpha.
        const auto convert = image->range == VPX_CR_FULL_RANGE ? libyuv::J420ToABGR
                             : image->cs == VPX_CS_BT_709      ? libyuv::H420ToABGR
                                                               : libyuv::I420ToABGR;
        convert(image->planes[0], image->stride[0], image->planes[1], image->stride[1], image->planes[2],
                image->stride[2], reinterpret_cast<std::uint8_t*>(pixels.Row(0)), 4 * width, width, height);
    }

private:
    vpx_codec_iface_t* const kind;
    vpx_codec_ctx_t codec{};
    vpx_image_t* image = nullptr;  ///< the decoder's own, until the next one
};

}  // namespace

// The thread is the last member, so all that Work uses has been made before it starts.
FilmReel::FilmReel(std::filesystem::path newFile) : file(std::move(newFile)), thread([this] { Work(); }) {}

FilmReel::~FilmReel() {
    {
        const std::lock_guard guard(lock);
        // Set under the lock, as otherwise Next could test it, miss the notification and then
        // sleep for good.
        isLeft = true;
    }
    changed.notify_all();
    thread.join();
}

// With pictures at 0.00, 0.04 and 0.08 and a time of 0.09, `seen` goes from 0 to 2 and the one
// between is never shown. A caller who waits is let go once a picture later than `time` is ready,
// which proves that the current one is right, or once no more will come.
const FilmReel::Picture* FilmReel::At(double time, bool waits) {
    std::unique_lock guard(lock);
    while (true) {
        while (seen + 1 < made && pictures[(seen + 1) % Ahead].time <= time) ++seen;
        // Places may have become free, so Next is woken.
        changed.notify_all();
        if (!waits || isComplete || seen + 1 < made) break;
        changed.wait(guard);
    }
    // The picture can be read without the lock, because Next doesn't hand out its place until
    // `seen` has moved on.
    return made > 0 ? &pictures[seen % Ahead] : nullptr;
}

bool FilmReel::IsOver(double time) {
    const std::lock_guard guard(lock);
    return isComplete && time >= end;
}

void FilmReel::Work() {
    try {
        const FilmFile film(ReadFile(file).value_or(""));
        // Set without the lock. Whoever has got a picture from At can read it, since the lock
        // taken to count that picture comes after this.
        if (!film.Sound().empty()) sound = SoundData::Load(film.Sound(), "the sound of " + file.string());
        const bool isGood = Unpack(film) && film.IsWhole() && !film.Pictures().empty();
        if (!isGood) Log::Error("{} can't be played from second {:.2f} on", file.string(), end);
    } catch (...) {
        Log::Exception(file.string());
    }
    // Stands outside the try block, so that a film which threw is complete too and IsOver can
    // become true.
    const std::lock_guard guard(lock);
    isComplete = true;
    changed.notify_all();
}

bool FilmReel::Unpack(const FilmFile& film) {
    PictureDecoder decoder(film.IsVp8());
    double last = 0;
    for (const FilmFile::Picture& one : film.Pictures()) {
        const double still = one.time - std::exchange(last, one.time);
        if (still < 0 || still > longestStill || !decoder.Decode(one.packed)) return false;
        // Its decoding was still needed, because later pictures may build on it.
        if (!decoder.HasImage()) continue;
        Picture* const next = Next();
        if (!next) return true;
        // Done without the lock, as At doesn't look at this place until `made` has counted it.
        decoder.Write(next->pixels);
        next->time = one.time;
        const std::lock_guard guard(lock);
        ++made;
        // Pictures at 1.00 and 1.04 make the end 1.08, unless the sound lasts longer.
        end = one.time + still;  // the last one is seen as long as that before it
        if (sound) end = std::max(end, static_cast<double>(sound->Frames()) / sound->Rate());
        changed.notify_all();
    }
    return true;
}

FilmReel::Picture* FilmReel::Next() {
    std::unique_lock guard(lock);
    // With `seen` at 3 and `made` at 8 the ring is full. When `seen` becomes 4, place 8 % 5 = 3 is
    // free, which held picture 3.
    changed.wait(guard, [this] { return isLeft || made - seen < Ahead; });
    return isLeft ? nullptr : &pictures[made % Ahead];
}

}  // namespace engine
