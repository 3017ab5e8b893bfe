#pragma once

#include "game/debug/BaseDebugPanel.h"
#include "game/debug/GenreDebugManager.h"

namespace Mechanics {

/// The base of a genre's debug manager, by the class of the genre's panel. What it can do stands in
/// GenreDebugManager.
template <class TDebugPanel = BaseDebugPanel>
class BaseDebugManager : public GenreDebugManager {
public:
    /// None until it has connected itself.
    TDebugPanel* DebugPanel() const { return static_cast<TDebugPanel*>(Panel()); }

protected:
    bool IsOwnPanel(const BaseDebugPanel& panel) const override { return dynamic_cast<const TDebugPanel*>(&panel); }
};

}  // namespace Mechanics
