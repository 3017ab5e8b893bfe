#include "tests/gallery/SoundList.h"

#include <cmath>

#include "engine/ui/Text.h"

namespace gallery {

using namespace engine;

DESCRIBE(SoundList) {
    FIELDS(view, row, folder, group);
}
DESCRIBE(GroupVolume) {
    FIELDS(group);
    CALLS(Set);
}

void SoundList::Created() {
    sounds = Assets::List(SoundClip::Place, folder);
    AddRows(12);
}

void SoundList::Update() {
    if (shown < sounds.size() && view->Position().y < 0.2F) AddRows(8);
}

void SoundList::AddRows(std::size_t count) {
    for (const std::size_t end = std::min(shown + count, sounds.size()); shown < end; ++shown) {
        Object* const copy = row.Copy(view->content);
        if (!copy) return;
        const std::string& sound = sounds[shown];
        copy->GetBelow<engine::Text>()->Set(sound.substr(sound.rfind('/') + 1));
        copy->GetBelow<Button>()->clicked.Connect(this, [this, sound] {
            voice.Stop(0.2F);
            voice = Sound::Play(Assets::Load<SoundClip>(sound), {.group = group});
        });
    }
}

void GroupVolume::Set(float share) {
    Sound::SetGroupVolume(group, 20 * std::log10(std::max(share, 1e-4F)));
}

}  // namespace gallery
