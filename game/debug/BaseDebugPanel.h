#pragma once

#include "game/debug/ROOT_DebugPanel.h"

namespace Mechanics {

struct MechanicsModel;

/// The sheet with a genre's tools for the level that is played. It waits out of sight until both are there, its
/// genre's debug manager and the level's own sheet, and lays itself on that one.
class BaseDebugPanel : public Root::ROOT_DebugPanel {
    DESCRIBED(BaseDebugPanel, Root::ROOT_DebugPanel)
public:
    void Created() override;

private:
    static Routine Connect(Ref<BaseDebugPanel> panel);
    MechanicsModel& Model() const;
};

}  // namespace Mechanics
