/*
 * Splits a WebM file held in memory into packed pictures and an Ogg file of its sound. The
 * constructor does all the work: the WebM parser reads its bytes from Parser and reports to it
 * what it finds, and OnFrame sends each frame by its track number to the pictures or to
 * SoundPages. The pictures are views into `content`, so they last only as long as the FilmFile,
 * while the sound is copied into a string. `place` is the one reading position, moved both by the
 * parser's reads and by OnFrame.
 */
#include "engine/film/FilmFile.h"

#include <algorithm>
#include <cstring>

#include <ogg/ogg.h>
#include <opus/opus.h>
#include <webm/callback.h>
#include <webm/reader.h>
#include <webm/webm_parser.h>

namespace engine {
namespace {

/// Puts packets of Opus into pages, as sound files have them. Other sound makes a file that can't be played, and
/// that is said then.
class SoundPages {
public:
    explicit SoundPages(std::string& file) : file(file) { ogg_stream_init(&stream, 1); }
    ~SoundPages() { ogg_stream_clear(&stream); }
    SoundPages(const SoundPages&) = delete;
    SoundPages& operator=(const SoundPages&) = delete;

    void Begin(std::string_view head) {
        // The length is given because a view made from the literal alone would end at the first
        // zero. The zeros stand for a vendor name of length 0 and a list of 0 comments.
        constexpr std::string_view noTags("OpusTags\0\0\0\0\0\0\0\0", 16);
        for (const std::string_view header : {head, noTags}) {
            Put(header);
            while (ogg_stream_flush(&stream, &page)) Write();  // each has a page to itself
        }
    }
    void Add(std::string_view packet) {
        constexpr int rate = 48000;  // by which Opus counts, whatever the sound's own
        const int samples = opus_packet_get_nb_samples(reinterpret_cast<const unsigned char*>(packet.data()),
                                                       static_cast<opus_int32>(packet.size()), rate);
        if (samples <= 0) return;
        // A page's position counts the samples up to the end of its last packet, so this packet is
        // added before it is put in. One of 20 ms adds 960. Packets that Opus can't read give a
        // negative count and have been left out above.
        place += samples;
        Put(packet);
        while (ogg_stream_pageout(&stream, &page)) Write();
    }
    // Add writes pages only as they fill up, so the last packets are still in the stream until
    // this is called.
    void End() {
        while (ogg_stream_flush(&stream, &page)) Write();
    }

private:
    void Put(std::string_view bytes) {
        ogg_packet packet{};
        // The struct wants a pointer to mutable bytes, but ogg_stream_packetin only copies them,
        // so the view need not outlast this call.
        packet.packet = reinterpret_cast<unsigned char*>(const_cast<char*>(bytes.data()));
        packet.bytes = static_cast<long>(bytes.size());
        packet.b_o_s = count == 0;
        packet.granulepos = place;
        packet.packetno = count++;
        ogg_stream_packetin(&stream, &packet);
    }
    void Write() {
        file.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
        file.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
    }

    std::string& file;
    ogg_stream_state stream{};
    ogg_page page{};
    ogg_int64_t place = 0;
    ogg_int64_t count = 0;
};

}  // namespace

/// Hears from the parser what the file holds, and hands it the bytes.
class FilmFile::Parser : public webm::Callback, public webm::Reader {
public:
    explicit Parser(FilmFile& film) : film(film), pages(film.sound) {}

    void Run() {
        webm::WebmParser parser;
        film.isWhole = parser.Feed(this, this).completed_ok();
        // Comes after a failed parse too, so that the sound before the break is kept.
        pages.End();
    }

private:
    webm::Status OnInfo(const webm::ElementMetadata&, const webm::Info& info) override {
        // The scale is in nanoseconds: the usual 1,000,000 gives 0.001, so times are then counted
        // in milliseconds.
        unit = static_cast<double>(info.timecode_scale.value()) / 1e9;
        return Done();
    }

    webm::Status OnTrackEntry(const webm::ElementMetadata&, const webm::TrackEntry& track) override {
        const std::string& codec = track.codec_id.value();
        // Zero means that no such track has been found yet. The first picture track in a known
        // codec and the first sound track are taken, and later ones are passed over.
        if (!pictureTrack && (codec == "V_VP9" || codec == "V_VP8")) {
            pictureTrack = track.track_number.value();
            film.isVp8 = codec == "V_VP8";
        } else if (!soundTrack && track.track_type.value() == webm::TrackType::kAudio) {
            soundTrack = track.track_number.value();
            const std::vector<std::uint8_t>& head = track.codec_private.value();
            pages.Begin({reinterpret_cast<const char*>(head.data()), head.size()});
        }
        return Done();
    }

    webm::Status OnClusterBegin(const webm::ElementMetadata&, const webm::Cluster& cluster,
                                webm::Action* action) override {
        clusterTime = cluster.timecode.value();
        *action = webm::Action::kRead;
        return Done();
    }

    webm::Status OnSimpleBlockBegin(const webm::ElementMetadata&, const webm::SimpleBlock& newBlock,
                                    webm::Action* action) override {
        return Begin(newBlock, action);
    }
    webm::Status OnBlockBegin(const webm::ElementMetadata&, const webm::Block& newBlock,
                              webm::Action* action) override {
        return Begin(newBlock, action);
    }
    webm::Status Begin(const webm::Block& newBlock, webm::Action* action) {
        // OnFrame isn't told the track or the time of its frame, so the block is kept for it.
        block = newBlock;
        *action = webm::Action::kRead;
        return Done();
    }

    webm::Status OnFrame(const webm::FrameMetadata&, webm::Reader*, std::uint64_t* left) override {
        // A block's time is relative to its cluster: a cluster at 5000 and a block at 40, with a
        // unit of 0.001, give 5.04 seconds. A frame that reaches beyond the end of the file isn't
        // kept in part.
        const std::string_view bytes = std::string_view(film.content).substr(place, *left);
        if (bytes.size() < *left) return webm::Status(webm::Status::kEndOfFile);
        if (block.track_number == pictureTrack)
            film.pictures.push_back({(static_cast<double>(clusterTime) + block.timecode) * unit, bytes});
        else if (block.track_number == soundTrack)
            pages.Add(bytes);
        // The frame was taken straight from `content` and not through Read, so the position has to
        // be moved here. Frames of other tracks are passed over in the same way.
        place += bytes.size();
        *left = 0;
        return Done();
    }

    webm::Status Read(std::size_t wanted, std::uint8_t* to, std::uint64_t* read) override {
        // Skip moves `place` and works out how much there is, so the start is noted first.
        const std::size_t from = place;
        const webm::Status status = Skip(wanted, read);
        std::memcpy(to, film.content.data() + from, *read);
        return status;
    }
    // With 10 bytes left and 16 wanted, the first call gives 10 and kOkPartial, and the next one
    // gives 0 and kEndOfFile.
    webm::Status Skip(std::uint64_t wanted, std::uint64_t* skipped) override {
        *skipped = std::min<std::uint64_t>(wanted, film.content.size() - place);
        place += *skipped;
        return webm::Status(*skipped == wanted ? webm::Status::kOkCompleted
                            : *skipped > 0     ? webm::Status::kOkPartial
                                               : webm::Status::kEndOfFile);
    }
    std::uint64_t Position() const override { return place; }

    static webm::Status Done() { return webm::Status(webm::Status::kOkCompleted); }

    FilmFile& film;
    SoundPages pages;
    std::size_t place = 0;
    double unit = 1e-3;  ///< of all times, in seconds
    std::uint64_t pictureTrack = 0;
    std::uint64_t soundTrack = 0;
    std::uint64_t clusterTime = 0;
    webm::Block block;
};

FilmFile::FilmFile(std::string newContent) : content(std::move(newContent)) {
    // Runs in the body, when the members that it fills have all been made.
    Parser(*this).Run();
}

}  // namespace engine
