#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/level/ExternalPanel.h"

namespace Root {

enum class Difficulty;

/// Prepares the briefing before a level. There is none yet: play begins at once.
class ROOT_BriefingManager : public Component {
    DESCRIBED(ROOT_BriefingManager, Component)
public:
    using Action = std::function<void()>;

    std::vector<Ref<ExternalPanel>> CurrentExternalPanels;

    /// One at a time: nothing happens while a briefing is open.
    virtual void OpenBriefingForLevel(const std::string& levelId, Difficulty difficulty, const Action& onPlay,
                                      const Action& onBack = {});
};

}  // namespace Root
