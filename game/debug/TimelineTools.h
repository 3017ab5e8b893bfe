#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/input/Key.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Text;
template <class T>
class Fields;
}  // namespace engine

namespace Root {

/// What all panels about a script have: where it stands, and buttons that go some blocks back or on, or read it
/// again. A panel derives it beside its base.
class TimelineTools {
public:
    // Each may be missing
    Ref<engine::Text> lineText;
    Ref<engine::Text> commentText;
    Ref<engine::Text> timelineLabel;
    Ref<engine::Button> reloadLineButton;
    Ref<engine::Button> reloadLineDec3Button;
    Ref<engine::Button> undoLineButton;
    Ref<engine::Button> undo3LinesButton;
    Ref<engine::Button> undoToBeginButton;
    Ref<engine::Button> skipLineButton;
    Ref<engine::Button> skip3LinesButton;
    Ref<engine::Button> skipToEndButton;

protected:
    struct Tool {
        engine::Button* button;
        void (*action)();
        engine::Key key;
    };
    std::vector<Tool> RowTools(void (*reloadLine)()) const;
    /// Writes where the present script stands; false without one.
    bool ShowRow() const;
    void ClearRow() const;
    /// The kind of the present script, if there is one.
    void ShowKind(const std::string& before) const;

    template <class Panel>
    static void DescribeTools(engine::Fields<Panel>& fields);
};

template <class Panel>
void TimelineTools::DescribeTools(engine::Fields<Panel>& fields) {
    using Self = Panel;
    FIELDS(lineText, commentText, timelineLabel, reloadLineButton, reloadLineDec3Button, undoLineButton,
           undo3LinesButton, undoToBeginButton, skipLineButton, skip3LinesButton, skipToEndButton);
}

}  // namespace Root
