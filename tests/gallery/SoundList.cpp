/*
 * Lists the sounds of a folder as rows that play them, sets the volume of a sound group, and gives
 * clicks on toggles and buttons a sound.
 */
#include "tests/gallery/SoundList.h"

#include <cmath>

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

namespace gallery {

using namespace engine;

DESCRIBE(SoundList) {
    FIELDS(folder, group);
}
DESCRIBE(GroupVolume) {
    FIELDS(group);
    CALLS(Set);
}
DESCRIBE(ClickSounds) {
    FIELDS(click, toggle);
}

void SoundList::Created() {
    // GrowingList::Created adds the first rows at once and takes their number from sounds, so the
    // names are read before it.
    sounds = Assets::List(SoundClip::Place, folder);
    GrowingList::Created();
}

void SoundList::Fill(Object& copy, int number) {
    const std::string& sound = sounds[static_cast<std::size_t>(number)];
    // Shows what follows the last slash. Without one, npos + 1 wraps to 0 and the whole name
    // stays.
    copy.GetBelow<engine::Text>()->Set(sound.substr(sound.rfind('/') + 1));
    copy.GetBelow<Button>()->clicked.Connect(this, [this, sound] { Play(sound); });
}

void SoundList::Play(const std::string& sound) {
    // A second click on the sound that is playing just stops it.
    const bool isSecondClick = voice.IsPlaying() && played == sound;
    voice.Stop(0.2F);
    if (isSecondClick) return;
    played = sound;
    voice = Sound::Play(Assets::Load<SoundClip>(sound), {.group = group});
}

void GroupVolume::Set(float share) {
    // Turns a share into decibels: 1 gives 0 and 0.5 about -6. The lower bound keeps 0 at -80, as
    // its logarithm would be minus infinity.
    Sound::SetGroupVolume(group, 20 * std::log10(std::max(share, 1e-4F)));
}

void ClickSounds::Created() {
    Pointers::Clicked().Connect(this, [this](Object* clicked) {
        // Toggle is asked for first, so an object that has both gets one sound, the toggle's.
        if (clicked->Get<Toggle>())
            Sound::Play(toggle);
        else if (clicked->Get<Button>())
            Sound::Play(click);
    });
}

}  // namespace gallery
