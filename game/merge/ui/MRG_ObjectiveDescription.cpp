/*
 * Runs one panel that is shared by the goals of a HUD and moves to the one that was clicked.
 * LastObjectiveName tells whose data it holds, and Toggle is true while it is hidden. Clicks come
 * through ToggleObjectiveDescription and new scores through Refresh, which lets only the
 * remembered goal through.
 */
#include "game/merge/ui/MRG_ObjectiveDescription.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/merge/core/MRG_IOManager.h"
#include "game/merge/ui/MRG_HudObjective.h"

namespace Merge {

DESCRIBE(MRG_ObjectiveDescription) {
    NEEDS(Description, Icon, ProgressText, Slider);
    FIELDS(Offset, LastObjectiveName, Toggle);
}

/// Who goes on by keys or gamepad has read it, and finds the board under it again.
void MRG_ObjectiveDescription::Created() {
    Root::Managers::EventManager()->SelectableObjectSelect.Connect(this, [this](const Object* selected) {
        // Toggle starts as true, so a selection that comes before Init doesn't reach HidePanel,
        // which needs canvasGroup. Selecting something inside the panel leaves it open.
        if (!Toggle && !object->IsBelow(*selected)) HidePanel();
    });
}

void MRG_ObjectiveDescription::Init() {
    // Fetched first, because HidePanel already uses it.
    canvasGroup = object->Get<engine::Group>();
    HidePanel();
    LastObjectiveName.clear();
}

void MRG_ObjectiveDescription::ToggleObjectiveDescription(const MRG_HudObjective& hudObjective) {
    SetPosition(hudObjective);
    // A hidden panel opens for any goal. If it is open for A, a click on A closes it, and a click
    // on B keeps it open and moves it there.
    SetVisible(Toggle || hudObjective.object->Name() != LastObjectiveName);
    // Stored after the comparison above, which needs the old name, and before Refresh, which would
    // turn away a goal of another name.
    LastObjectiveName = hudObjective.object->Name();
    Refresh(hudObjective);
}

void MRG_ObjectiveDescription::SetVisible(bool visible) {
    visible ? Extensions::Show(*canvasGroup) : Extensions::Hide(*canvasGroup);
    Toggle = !visible;
}

/// Towards the middle of the screen, where there is room, and beside all goals, so that it covers none.
void MRG_ObjectiveDescription::SetPosition(const MRG_HudObjective& hudObjective) {
    engine::Transform& place = object->transform;
    const engine::Transform& goal = hudObjective.object->transform;
    // As a child of the goal, the panel is placed relative to it from here on.
    object->SetParent(hudObjective.object, engine::Keep::Local);
    const float side = goal.WorldPosition().x > Camera::Main()->Center().x ? -1 : 1;
    // From the goal to the edge of its parent on the chosen side. With a parent 200 wide, a goal
    // at 30 and side 1, that is 100 - 30 = 70; an Offset of 10 and a panel 120 wide then give 70 +
    // 10 + 60 = 140. With side -1 it is 130, and the panel goes to -200.
    const float toEdge = hudObjective.object->Parent()->transform.Size().x / 2 - side * goal.Position().x;
    place.SetPosition(Vector2{side * (toEdge + Offset + place.Size().x / 2), 0});
}

void MRG_ObjectiveDescription::Refresh(const MRG_HudObjective& hudObjective) {
    if (hudObjective.object->Name() != LastObjectiveName) return;
    Description->Set(hudObjective.Description);
    MRG_IOManager::GetBoardItemTextureByName(hudObjective.ItemName, Icon);
    SetProgress(hudObjective);
}

void MRG_ObjectiveDescription::SetProgress(const MRG_HudObjective& hudObjective) {
    ProgressText->Set(engine::Format("{0} / {1}", hudObjective.Score, hudObjective.Goal));
    // Divided as floats: 3 of 4 gives 0.75, where whole numbers would give 0.
    Slider->Set(static_cast<float>(hudObjective.Score) / static_cast<float>(hudObjective.Goal));
}

}  // namespace Merge
