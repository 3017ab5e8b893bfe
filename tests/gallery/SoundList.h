#pragma once

#include "engine/sound/Sound.h"
#include "tests/gallery/GrowingList.h"

namespace gallery {

/// All sounds of a folder, to be played.
class SoundList : public GrowingList {
    DESCRIBED(SoundList, GrowingList)
public:
    std::string folder;
    std::string group = "Sounds";

    void Created() override;
    void Disabled() override { voice.Stop(0.3F); }

protected:
    int RowCount() const override { return static_cast<int>(sounds.size()); }
    void Fill(engine::Object& copy, int number) override;

private:
    void Play(const std::string& sound);

    std::vector<std::string> sounds;
    std::string played;
    engine::Voice voice;
};

/// Lets a slider set the volume of a group.
class GroupVolume : public engine::Component {
    DESCRIBED(GroupVolume, engine::Component)
public:
    std::string group;
    void Set(float share);
};

/// Every button clicks.
class ClickSounds : public engine::Component {
    DESCRIBED(ClickSounds, engine::Component)
public:
    engine::Ref<engine::SoundClip> click;
    engine::Ref<engine::SoundClip> toggle;
    void Created() override;
};

}  // namespace gallery
