#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/Forward.h"

namespace Root {

/// The sounds of animations, on an actor for itself or on a level's content for all of its actors. Clips are found
/// by their names: "Walk", or "Chef_Walk" for one actor's walk.
class ROOT_ClipSet : public Component {
    DESCRIBED(ROOT_ClipSet, Component)
public:
    using Clip = Ref<engine::SoundClip>;

    std::vector<Clip> clips;
    std::vector<Clip> fanfares;  ///< short pieces of music, for which the rest steps back

    /// Before the first question. Of two clips with one name the later one counts.
    void Init();
    bool TryGetAudio(std::string_view animationName, Clip& audioClip, std::string_view actorName = {}) const;
    bool IsFanfare(const Clip& clip) const;

private:
    OrderedMap<std::string, Clip> clipsByName;
};

}  // namespace Root
