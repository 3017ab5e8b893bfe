#pragma once

#include <string>

#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// The scenes of the story, to be read again. There is none yet.
class ROOT_StoryJournalPopup : public ROOT_Popup {
    DESCRIBED(ROOT_StoryJournalPopup, ROOT_Popup)
public:
    using ROOT_Popup::Open;
    /// At the scenes of this level; an empty id for where the player has got to.
    virtual void Open(const std::string& levelId) { (void)levelId; }
};

}  // namespace Root
