#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

class ROOT_Objective;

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

/// In the briefing too: what there is to reach beside the stars.
class SideGoalPanel : public ExternalPanel {
    DESCRIBED(SideGoalPanel, ExternalPanel)
public:
    Ref<engine::Image> icon;
    Ref<engine::Text> count;  ///< how often, unless once is enough
    Ref<engine::Text> description;

    void SetGoal(const ROOT_Objective& goal);
};

}  // namespace Root
