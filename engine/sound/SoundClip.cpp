#include "engine/sound/SoundClip.h"

#include "engine/data/Describe.h"
#include "engine/sound/SoundData.h"
#include "engine/storage/Files.h"

namespace engine {

DESCRIBE(SoundClip) {}

std::unique_ptr<SoundClip> SoundClip::FromData(std::shared_ptr<const SoundData> data) {
    auto clip = std::make_unique<SoundClip>();
    clip->data = std::move(data);
    return clip;
}

bool SoundClip::Load(const std::filesystem::path& file) {
    unread = file;
    return true;
}

const std::shared_ptr<const SoundData>& SoundClip::Data() const {
    if (const std::filesystem::path file = std::exchange(unread, {}); !file.empty())
        data = SoundData::Load(ReadFile(file).value_or(""), file.string());
    return data;
}

float SoundClip::Length() const {
    return Data() ? static_cast<float>(data->Frames()) / static_cast<float>(data->Rate()) : 0;
}

}  // namespace engine
