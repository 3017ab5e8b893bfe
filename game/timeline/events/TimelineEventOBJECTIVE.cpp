/*
 * Opens the level's objectives panel with translated words, or hides the objective when the text
 * is empty. The event finishes either way, also when there is no UI manager, menu or panel.
 */
#include "game/timeline/events/TimelineEventOBJECTIVE.h"

#include "engine/base/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/TimelineParams.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Root {
namespace {

// The pointer to the segments is a switch as well as a value. Null shows the icon background
// without progress and hides the bar. "3" shows the bar at 0 and passes 3 on as its frame, and
// text that is no number passes 0.
void Show(ROOT_ObjectivesUI& panel, const std::string& text, const std::string* segments) {
    if (panel.body) panel.body->Set(text);
    panel.ShowObjectives();
    panel.Open(true);
    SetShown(panel.progressBar, segments);
    SetShown(panel.iconBackgroundProgress, segments);
    SetShown(panel.iconBackgroundNoProgress, !segments);
    if (!segments) return;
    panel.SetProgress(0);
    panel.HandleProgressFrame(static_cast<int>(engine::text::ToInteger(*segments).value_or(0)));
}

}  // namespace

void TimelineEventOBJECTIVE::Play() {
    ROOT_UIManager* const ui = Managers::UIManager();
    ROOT_IngameMenu* const menu = ui ? ui->GameplayMenu() : nullptr;
    if (ROOT_ObjectivesUI* const panel = menu ? menu->ingameBriefing.Get() : nullptr) {
        const TimelineParams params = GetTimelineParams(_params, "");
        if (_text.empty())
            panel->HideObjective();
        else
            Show(*panel, (*Managers::LangManager())[_text], params.Find(CONSTANTS::PROGRESS_FRAME_ID));
    }
    Finish();
}

}  // namespace Root
