#pragma once

#include "game/ui/level/ExternalPanel.h"

namespace Root {

/// Offers the boosters during a level. Each genre derives its own.
class ROOT_BoostersPanel : public ExternalPanel {
    DESCRIBED(ROOT_BoostersPanel, ExternalPanel)
public:
    void Show() override;
    void Hide() override;
};

}  // namespace Root
