#pragma once

#include "game/ui/popups/ROOT_ConfirmationPopup.h"

namespace Root {
class ROOT_FinishedObjectivesPanel;
}

namespace Match3 {

/// Asks for another try when a level was lost, and shows which of its goals were reached.
class M3_HardFailPopup : public Root::ROOT_ConfirmationPopup {
    DESCRIBED(M3_HardFailPopup, Root::ROOT_ConfirmationPopup)
public:
    Ref<Root::ROOT_FinishedObjectivesPanel> objectivesPanel;

    void OnViewActivate() override;
};

}  // namespace Match3
