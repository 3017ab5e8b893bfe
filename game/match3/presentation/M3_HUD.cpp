/*
 * Wires the hint button when gameplay starts and hands the level's objectives to the widgets by
 * position.
 */
#include "game/match3/presentation/M3_HUD.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/level/ROOT_ObjectivesUI.h"
#include "game/match3/level/M3_HintManager.h"
#include "game/match3/level/M3_Managers.h"
#include "game/match3/level/M3_Objective.h"

namespace Match3 {

DESCRIBE(M3_HUD) {
    FIELDS(hintButton, defaultObjectivesUI);
}

/// Its size goes by its own anchors.
void M3_HUD::OnGameplayStart() {
    OriginalWidth = OriginalHeight = 0;
    if (!hintButton) return;
    // Without this a second start of gameplay would add another handler, and one click would ask
    // for several hints.
    hintButton->clicked.DisconnectAll();
    hintButton->clicked.Connect(this, [] { M3_Managers::HintManager()->HintRandomPotentialMove(); });
}

void M3_HUD::InitObjectivesUI(const std::vector<M3_Objective*>& objectives) {
    for (std::size_t i = 0; i < defaultObjectivesUI.size(); ++i) {
        const Ref<Root::ROOT_ObjectivesUI>& widget = defaultObjectivesUI[i];
        if (!widget) continue;
        // With four widgets and two objectives, widgets 0 and 1 are initialised and 2 and 3 are
        // switched off.
        widget->object->SetActive(i < objectives.size());
        if (i < objectives.size()) widget->Init(objectives[i]);
    }
}

void M3_HUD::SetObjectiveCompleted(Root::ROOT_Objective& objective, bool success) {
    // The objective is matched by address, and the first widget that shows it ends the search.
    for (const Ref<Root::ROOT_ObjectivesUI>& widget : defaultObjectivesUI)
        if (widget && widget->Objective() == &objective) return widget->SetCompleted(success);
}

}  // namespace Match3
