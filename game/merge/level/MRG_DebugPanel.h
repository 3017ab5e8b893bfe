#pragma once

#include "game/debug/BaseDebugPanel.h"

namespace engine {
class Toggle;
}  // namespace engine

namespace Merge {

enum class ObjectiveOrderEnum;

/// Says which goals count as reached when a merge level is finished as it stands.
class MRG_DebugPanel : public Mechanics::BaseDebugPanel {
    DESCRIBED(MRG_DebugPanel, Mechanics::BaseDebugPanel)
public:
    std::vector<ObjectiveOrderEnum> WantedObjectives() const;

protected:
    void OnShow() override;
    void InitButtons() override;

private:
    std::vector<std::pair<ObjectiveOrderEnum, engine::Toggle*>> Checkboxes() const;

    Ref<engine::Toggle> mainObjectiveCheckbox;
    Ref<engine::Toggle> side1ObjectiveCheckbox;
    Ref<engine::Toggle> side2ObjectiveCheckbox;
    Ref<engine::Toggle> side3ObjectiveCheckbox;
};

}  // namespace Merge
