/*
 * Opens the story popup with translated words, or closes it when the text is empty. The event
 * finishes at once, even if there is no popup.
 */
#include "game/timeline/events/TimelineEventTEXT.h"

#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_StoryTextPopup.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {

void TimelineEventTEXT::Play() {
    ROOT_StoryTextPopup* popup = nullptr;
    ROOT_UIManager* const ui = Managers::UIManager();
    if (ui && ui->TryGetUIElement(popup)) {
        if (_text.empty())
            popup->Close();
        else
            popup->Open((*Managers::LangManager())[_text]);
    }
    Finish();
}

}  // namespace Root
