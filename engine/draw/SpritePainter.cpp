#include "engine/draw/SpritePainter.h"

#include <chrono>
#include <cmath>
#include <condition_variable>
#include <list>
#include <mutex>
#include <thread>
#include <unordered_set>

#include <librsvg/rsvg.h>
#include <zlib.h>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/draw/Pages.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace engine {
namespace {

struct Job {
    Ref<Sprite> sprite;
    std::filesystem::path file;
    Vector2 size;      ///< in pixels of this screen
    std::string part;  ///< of the drawing; empty for all of it
    Bitmap pixels;
    enum { Waiting, Begun, Done } state = Waiting;
};

/// Threads that paint one job after another. Jobs are handed over in the order in which they came, so that
/// pages look the same in each run.
class Workshop {
public:
    Workshop() {
        const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2U, 6U) - 1;
        for (unsigned i = 0; i < count; ++i)
            threads.emplace_back([this](const std::stop_token& stop) { Work(stop); });
    }
    ~Workshop() {
        for (std::jthread& thread : threads) thread.request_stop();
    }

    void Add(Job job) {
        const std::lock_guard guard(lock);
        jobs.push_back(std::move(job));
        changed.notify_all();
    }
    /// The next one, if it is done; none also when there is nothing to wait for.
    std::optional<Job> Take(bool waits) {
        std::unique_lock guard(lock);
        if (waits) changed.wait(guard, [this] { return jobs.empty() || jobs.front().state == Job::Done; });
        if (jobs.empty() || jobs.front().state != Job::Done) return std::nullopt;
        Job job = std::move(jobs.front());
        jobs.pop_front();
        return job;
    }
    /// Drops what nobody has begun, and says how much that was.
    int Clear() {
        const std::lock_guard guard(lock);
        return static_cast<int>(std::erase_if(jobs, [](const Job& job) { return job.state == Job::Waiting; }));
    }
    int Count() {
        const std::lock_guard guard(lock);
        return static_cast<int>(jobs.size());
    }

private:
    void Work(const std::stop_token& stop) {
        std::unique_lock guard(lock);
        const auto next = [this] { return std::ranges::find(jobs, Job::Waiting, &Job::state); };
        while (changed.wait(guard, stop, [&] { return next() != jobs.end(); })) {
            Job& job = *next();
            job.state = Job::Begun;
            guard.unlock();
            try {
                job.pixels = SpritePainter::Paint(job.file, job.size, job.part);
            } catch (...) {
                Log::Exception(job.file.string());
            }
            guard.lock();
            job.state = Job::Done;
            changed.notify_all();
        }
    }

    std::mutex lock;
    std::condition_variable_any changed;
    std::list<Job> jobs;  // each stays in its place while a thread works on it
    std::vector<std::jthread> threads;
};

std::unique_ptr<Workshop> workshop;
Pages pages(8);                       // good for pictures shown at an eighth of their size
std::unordered_set<Sprite*> sprites;  ///< all that come from files
float paintedFor = 0;                 ///< the screen's height
float lastHeight = 0;                 ///< in the frame before
int steadyFrames = 0;

/// In pixels of this screen. Weaker graphics cards take no larger textures than this.
Vector2 PaintedSize(const Sprite& sprite) {
    constexpr float most = 4096;
    const Vector2 size = sprite.Size();
    return size * std::min(paintedFor / 1024, most / std::max(size.x, size.y));
}

/// A window that is being drawn larger changes in every frame. Only what it comes to is worth painting for.
bool HasNewSize() {
    const float height = Screen::Size().y;
    steadyFrames = std::exchange(lastHeight, height) == height ? steadyFrames + 1 : 0;
    constexpr int enough = 15;
    constexpr float noticeable = 0.05F;
    return std::abs(height / paintedFor - 1) > noticeable && (Screen::IsHidden() || steadyFrames >= enough);
}

std::uint64_t Hash(std::string_view content) {
    std::uint64_t hash = 0xCBF29CE484222325;
    for (const char byte : content) hash = (hash ^ static_cast<unsigned char>(byte)) * 0x100000001B3;
    return hash;
}

std::filesystem::path CacheFolder() {
    return Folders::Cache() / "art";
}

/// Copies for screens and pictures of the past would pile up. Those still in use are soon painted again.
void ClearOldCache() {
    constexpr std::chrono::days oldest(60);
    const auto limit = std::filesystem::file_time_type::clock::now() - oldest;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(CacheFolder(), error))
        if (entry.last_write_time(error) < limit) std::filesystem::remove(entry, error);
}

std::optional<Bitmap> FromCache(const std::filesystem::path& file, int width, int height) {
    const std::optional<std::string> packed = ReadFile(file);
    if (!packed) return std::nullopt;
    Bitmap pixels(width, height);
    const uLong wanted = static_cast<uLong>(width) * static_cast<uLong>(height) * 4;
    uLong size = wanted;
    const int result = uncompress(reinterpret_cast<Bytef*>(pixels.Row(0)), &size,
                                  reinterpret_cast<const Bytef*>(packed->data()), packed->size());
    if (result != Z_OK || size != wanted) return std::nullopt;
    return pixels;
}

void ToCache(const std::filesystem::path& file, const Bitmap& pixels) {
    const uLong size = static_cast<uLong>(pixels.Width()) * static_cast<uLong>(pixels.Height()) * 4;
    uLong packedSize = compressBound(size);
    std::string packed(packedSize, '\0');
    compress2(reinterpret_cast<Bytef*>(packed.data()), &packedSize, reinterpret_cast<const Bytef*>(pixels.Row(0)),
              size, Z_BEST_SPEED);
    packed.resize(packedSize);
    WriteFile(file, packed);
}

/// Hides all but the part, which keeps its place. What cuts shapes out is never seen itself, but has to be there.
std::string StyleThatShows(std::string_view part) {
    const std::vector<std::string_view> names = text::Split(part, '!');
    std::string style = "* { visibility: hidden } clipPath *, mask * { visibility: visible !important }";
    for (std::size_t i = 0; i < names.size(); ++i)
        style += fmt::format(" #{0}, #{0} * {{ visibility: {1} }}", names[i], i == 0 ? "visible" : "hidden");
    return style;
}

Bitmap PaintSvg(const std::string& content, const std::filesystem::path& file, int width, int height,
                std::string_view part) {
    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(content.data()), content.size(), &error),
        g_object_unref);
    Bitmap pixels(width, height);
    bool isGood = handle != nullptr;
    if (isGood && !part.empty()) {
        const std::string style = StyleThatShows(part);
        isGood = rsvg_handle_set_stylesheet(handle.get(), reinterpret_cast<const guint8*>(style.data()),
                                            style.size(), &error);
    }
    if (isGood) {
        const int stride = cairo_format_stride_for_width(CAIRO_FORMAT_ARGB32, width);
        cairo_surface_t* surface = cairo_image_surface_create_for_data(
            reinterpret_cast<unsigned char*>(pixels.Row(0)), CAIRO_FORMAT_ARGB32, width, height, stride);
        cairo_t* drawing = cairo_create(surface);
        const RsvgRectangle all{0, 0, static_cast<double>(width), static_cast<double>(height)};
        isGood = rsvg_handle_render_document(handle.get(), drawing, &all, &error);
        cairo_destroy(drawing);
        cairo_surface_destroy(surface);
    }
    if (!isGood) {
        Log::Error("{} can't be painted: {}", file.string(),
                   error ? text::Excerpt(text::Trim(error->message)) : "no reason given");
        g_clear_error(&error);
        return {};
    }
    pixels.SwapRedAndBlue();
    return pixels;
}

}  // namespace

Bitmap SpritePainter::Paint(const std::filesystem::path& file, Vector2 size, std::string_view part) {
    if (file.extension() != ".svg") return Bitmap::Load(file).value_or(Bitmap());
    const std::optional<std::string> content = ReadFile(file);
    if (!content) return {};
    const int width = std::max(1, static_cast<int>(std::lround(size.x)));
    const int height = std::max(1, static_cast<int>(std::lround(size.y)));
    const auto cached =
        CacheFolder() / fmt::format("{:016x}-{}x{}", Hash(*content + std::string(part)), width, height);
    if (std::optional<Bitmap> pixels = FromCache(cached, width, height)) return std::move(*pixels);
    Bitmap pixels = PaintSvg(*content, file, width, height, part);
    if (!pixels.IsEmpty()) ToCache(cached, pixels);
    return pixels;
}

void SpritePainter::Request(Sprite& sprite) {
    sprites.insert(&sprite);
    if (!Screen::IsOpen()) return;
    if (workshop)
        Enqueue(sprite);
    else
        PaintAll();
}

void SpritePainter::Enqueue(Sprite& sprite) {
    workshop->Add({sprite, sprite.file, PaintedSize(sprite), std::string(sprite.DrawnPart()), {}});
    Assets::ChangeUnderway(1);
}

void SpritePainter::PaintAll() {
    if (workshop) {
        Assets::ChangeUnderway(-workshop->Clear());
    } else {
        ClearOldCache();
        workshop = std::make_unique<Workshop>();
    }
    paintedFor = Screen::Size().y;
    std::vector<Sprite*> all(sprites.begin(), sprites.end());
    std::ranges::sort(all, {}, &Sprite::Path);  // the same in each run
    for (Sprite* sprite : all) Enqueue(*sprite);
}

void SpritePainter::Forget(Sprite& sprite) {
    if (sprites.erase(&sprite)) pages.Remove(sprite.part);
    sprite.part = {};
}

void SpritePainter::Advance() {
    if (!Screen::IsOpen() || (!workshop && sprites.empty())) return;
    if (!workshop || HasNewSize()) PaintAll();
    constexpr int enough = 2'000'000;  // pixels in a frame: more would be felt
    for (int sent = 0; Screen::IsHidden() || sent < enough;) {
        const std::optional<Job> job = workshop->Take(Screen::IsHidden());
        if (!job) break;
        Assets::ChangeUnderway(-1);
        Sprite* const sprite = job->sprite;
        const bool isWanted = sprite && sprites.contains(sprite) && job->size == PaintedSize(*sprite);
        if (!isWanted || job->pixels.IsEmpty()) continue;
        pages.Remove(sprite->part);
        sprite->part = pages.Add(job->pixels);
        sent += job->pixels.Width() * job->pixels.Height();
    }
    pages.MakeCopies();
}

void SpritePainter::Close() {
    if (!workshop) return;
    Assets::ChangeUnderway(-workshop->Count());
    workshop.reset();
    for (Sprite* sprite : sprites) sprite->part = {};
    pages.Clear();
}

}  // namespace engine
