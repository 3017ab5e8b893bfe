#pragma once

#include "game/tutorial/ROOT_Tutorial.h"

namespace Root {

class ROOT_Popup;

/// Points at things inside the popup that its parameter names.
class ROOT_TutorialShowOnPopup : public ROOT_Tutorial {
public:
    bool IsCovered() override { return false; }

protected:
    Object* GetObjectToSelect(const std::string& name) override;
    /// None, with an error, when there is no such popup.
    ROOT_Popup* TargetPopup() const;
};

/// Closes that popup.
class ROOT_ClosePopupTriggerAction : public ROOT_TutorialShowOnPopup {
public:
    void Activate() override;
};

/// Opens that popup, and is over when the player closes one.
class ROOT_TutorialShowPopup : public ROOT_TutorialShowOnPopup {
public:
    void Activate() override;
};

}  // namespace Root
