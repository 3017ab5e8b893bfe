#pragma once

#include "engine/scene/Template.h"
#include "engine/sound/Sound.h"
#include "engine/ui/ScrollView.h"

namespace gallery {

/// All sounds of a folder, one row each. Rows are made when the player comes near them.
class SoundList : public engine::Component {
    DESCRIBED(SoundList, engine::Component)
public:
    engine::Ref<engine::ScrollView> view;
    engine::Template<engine::Object> row;
    std::string folder;
    std::string group = "Sounds";

    void Created() override;
    void Update() override;

private:
    void AddRows(std::size_t count);

    std::vector<std::string> sounds;
    std::size_t shown = 0;
    engine::Voice voice;
};

/// Lets a slider set the volume of a group.
class GroupVolume : public engine::Component {
    DESCRIBED(GroupVolume, engine::Component)
public:
    std::string group;
    void Set(float share);
};

}  // namespace gallery
