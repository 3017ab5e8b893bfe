/*
 * Reads sound files late and mostly beside the game. Load only notes the path; the first IsReady
 * hands it to a thread, while Data without that reads it on the spot. Both take the path out of
 * `unread`, so one Load leads to one read.
 */
#include "engine/sound/SoundClip.h"

#include <deque>

#include "engine/data/Describe.h"
#include "engine/draw/Screen.h"
#include "engine/sound/SoundData.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

// Clips in the order of loading. ReadAhead stays at the front one until it is ready, so it starts
// one read at a time.
std::deque<Ref<SoundClip>> unheard;

std::shared_ptr<const SoundData> Read(const std::filesystem::path& file) {
    return SoundData::Load(ReadFile(file).value_or(""), file.string());
}

}  // namespace

DESCRIBE(SoundClip) {}

std::unique_ptr<SoundClip> SoundClip::FromData(std::shared_ptr<const SoundData> data) {
    auto clip = std::make_unique<SoundClip>();
    clip->data = std::move(data);
    return clip;
}

bool SoundClip::Load(const std::filesystem::path& file) {
    unread = file;
    unheard.emplace_back(this);
    return true;
}

void SoundClip::ReadAhead() {
    while (!unheard.empty() && (!unheard.front() || unheard.front()->IsReady())) unheard.pop_front();
}

bool SoundClip::IsReady() const {
    if (const std::filesystem::path file = std::exchange(unread, {}); !file.empty())
        reading = std::async(std::launch::async, Read, file);
    // Without a window nobody sees the wait, and each run is the same.
    return !reading.valid() || Screen::IsHidden() ||
           reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

const std::shared_ptr<const SoundData>& SoundClip::Data() const {
    if (const std::filesystem::path file = std::exchange(unread, {}); !file.empty()) data = Read(file);
    // get() waits for the thread and leaves the future invalid, so later calls go straight to the
    // kept data.
    if (reading.valid()) data = reading.get();
    return data;
}

float SoundClip::Length() const {
    return Data() ? static_cast<float>(data->Frames()) / static_cast<float>(data->Rate()) : 0;
}

}  // namespace engine
