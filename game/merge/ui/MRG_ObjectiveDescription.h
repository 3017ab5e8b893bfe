#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Group;
class Image;
class Slider;
class Text;
}  // namespace engine

namespace Merge {

class MRG_HudObjective;

/// The panel that tells what a goal asks for. It opens beside the goal that was clicked, and all of them share it.
class MRG_ObjectiveDescription : public Component {
    DESCRIBED(MRG_ObjectiveDescription, Component)
public:
    Ref<engine::Text> Description;
    float Offset = 0;  ///< between the goal and the panel
    Ref<engine::Image> Icon;
    Ref<engine::Text> ProgressText;
    Ref<engine::Slider> Slider;

    std::string LastObjectiveName;  ///< the object of the goal that it told of last
    bool Toggle = true;             ///< while it is hidden

    void Created() override;
    void Init();
    /// Another goal than the one that it tells of changes nothing.
    void Refresh(const MRG_HudObjective& hudObjective);
    /// Opens it for a goal, and closes it when it was open for that one.
    void ToggleObjectiveDescription(const MRG_HudObjective& hudObjective);
    void ShowPanel() { SetVisible(true); }
    void HidePanel() { SetVisible(false); }

private:
    void SetVisible(bool visible);
    void SetPosition(const MRG_HudObjective& hudObjective);
    void SetProgress(const MRG_HudObjective& hudObjective);

    Ref<engine::Group> canvasGroup;
};

}  // namespace Merge
