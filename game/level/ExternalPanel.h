#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Text;
}

namespace Root {

/// A panel that a genre shows beside the level or its briefing.
class ExternalPanel : public Component {
    DESCRIBED(ExternalPanel, Component)
public:
    virtual void Show() {}
    virtual void Hide() {}
};

/// In the briefing: what the level is about, and the player's best score in it.
class ScorePanel : public ExternalPanel {
    DESCRIBED(ScorePanel, ExternalPanel)
public:
    Ref<engine::Text> levelDescriptionText;
    Ref<engine::Text> levelScoreText;

    /// By its id: the text translates itself.
    void SetLevelDescriptionText(const std::string& textId);
    void SetLevelScoreText(const std::string& score);
};

/// The same for a level that is only told.
class ROOT_LevelDescriptionPanel : public ExternalPanel {
    DESCRIBED(ROOT_LevelDescriptionPanel, ExternalPanel)
public:
    Ref<engine::Text> levelDescription;

    void SetText(const std::string& textId);
};

}  // namespace Root
