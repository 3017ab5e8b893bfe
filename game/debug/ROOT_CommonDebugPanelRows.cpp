// ROOT_CommonDebugPanel: its rows, and the row of buttons above them that shows and hides them.
#include "engine/ui/Layout.h"
#include "game/core/Report.h"
#include "game/debug/ButtonColor.h"
#include "game/debug/DebugPanelButton.h"
#include "game/debug/ROOT_CommonDebugPanel.h"
#include "game/debug/ROOT_DebugButtonsPanel.h"
#include "game/debug/ROOT_LevelDebugPanel.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

// Gives a button to each marked panel, then to the tools that bring their own, and last to the
// timeline.
void ROOT_CommonDebugPanel::InitDebugPanelsButtons() {
    if (!debugButton) return Report::Error("{0}: the template for debug buttons is not assigned", object->Name());
    // Taken before the row of buttons is added under the same parent.
    const auto panels = object->Children();
    _debugPanelsButtons = Object::Create("DebugPanelsButtons", object);
    _debugPanelsButtons->MoveToBack();
    _debugPanelsButtons->transform.MakeRect();
    _debugPanelsButtons->transform.SetSize({0, 50});
    auto& row = _debugPanelsButtons->Add<engine::LayoutGroup>();
    row.axis = engine::Axis::Horizontal;
    row.align = {0, 0.5F};
    row.spacing = mobileSpacing;

    for (Object* const panel : panels)
        if (const auto* const mark = panel->Get<ROOT_DebugButtonsPanel>())
            SetupPanelButton(AddPanelButton(mark->buttonName), panel);
    // A tool without a button is passed over and gets no Init either.
    for (DebugPanelButton* const tool : object->GetAllBelow<DebugPanelButton>(engine::Seek::All)) {
        if (!tool->Button()) continue;
        tool->Init(*this);
        _buttons.emplace_back(tool->Button());
    }
    // Tested this late so that a missing timeline panel costs only its own button.
    if (!timelineDebugPanel) return Report::Error("{0}: the timeline panel is not assigned", object->Name());
    timelineDebugPanelButton = AddPanelButton("Timeline (T)");
    SetupPanelButton(timelineDebugPanelButton, timelineDebugPanel->object);
}

// The copy is placed in the row at once, so the row has to exist. A template without a text child
// gives a button without a label, though one with its name.
SkinableButton* ROOT_CommonDebugPanel::AddPanelButton(const std::string& label) {
    SkinableButton* const button = debugButton.Copy(_debugPanelsButtons);
    button->object->SetName(label);
    button->SetSkin(ButtonSkinType::None);
    if (const Object* const text = button->object->FindChild(Root::Button::TEXT_NAME))
        text->Need<Text>().Set(label);
    return button;
}

/// The button's colour tells whether the panel is there.
void ROOT_CommonDebugPanel::SetupPanelButton(engine::Button* button, Object* panel) {
    if (!button || !panel) return;
    ChangeColor(*button, panelOffColor);
    // The panel is held by a Ref and tested at each click, so a click after it has gone does
    // nothing.
    button->clicked.Connect(this, [this, button, target = Ref(panel)] {
        if (!target) return;
        target->SetActive(!target->IsActiveSelf());
        // Read after the switch, so the colour shows the new state.
        ChangeColor(*button, target->IsActiveSelf() ? panelOnColor : panelOffColor);
    });
}

void ROOT_CommonDebugPanel::AdjustSpacingAndScale(float height, float spacing, bool addTopPadding) {
    // Sought by name, so that repeated calls share one padding. If none is wanted and none is
    // there, none is made.
    Object* padding = object->FindChild("TopPadding");
    if (addTopPadding && !padding) padding = &Object::Create("TopPadding", object);
    if (auto* const rows = object->Get<engine::LayoutGroup>()) rows->spacing = spacing;
    // The padding is a child too and gets the row height here; its own size must therefore be set
    // after this loop.
    for (Object* const row : object->Children()) {
        row->transform.MakeRect();
        row->transform.SetSize({row->transform.Size().x, height});
        // A fitter that still fits the height would work against the one just given. The width is
        // left to it.
        for (const Object* const child : row->Children())
            if (auto* const fitter = child->Get<engine::SizeFitter>()) fitter->fitsHeight = false;
    }
    if (!padding) return;
    // A padding from an earlier call is hidden, not destroyed, when it is no longer wanted.
    padding->SetActive(addTopPadding);
    padding->MoveToBack();
    padding->transform.SetSize({1, 10});
}

}  // namespace Root
