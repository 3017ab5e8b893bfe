#include "engine/sound/SoundClip.h"

#include "engine/data/Describe.h"
#include "engine/sound/SoundData.h"
#include "engine/storage/Files.h"

namespace engine {

DESCRIBE(SoundClip) {}

float SoundClip::Length() const {
    return static_cast<float>(data->Frames()) / static_cast<float>(data->Rate());
}

bool SoundClip::Load(const std::filesystem::path& file) {
    data = SoundData::Load(ReadFile(file).value_or(""), file.string());
    return data != nullptr;
}

}  // namespace engine
