#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace engine {

/// A line that a player writes, in any script. Only while it has the focus it takes keys, and then nobody
/// else gets them.
class TextField : public Widget {
    DESCRIBED(TextField, Widget)
public:
    Ref<engine::Text> label;
    Ref<Object> hint;  ///< seen while the field is empty
    Ref<Drawable> caret;
    int limit = 0;               ///< characters; 0 for no limit
    Event<std::string> changed;  ///< also when code writes, and in the middle of a handler
    Event<std::string> ended;    ///< by Return, in its very frame, or when the focus goes

    const std::string& Get() const { return text; }
    void Set(std::string newText);
    void SetQuietly(std::string newText);
    bool HasFocus() const { return hasFocus; }
    void Focus();  ///< with the caret at the end
    void Unfocus();

    void Created() override;
    void Update() override;
    void Disabled() override;
    void PointerClicked(const PointerEvent& event) override;
    void Deselected() override;

private:
    std::string text;
    int caretAt = 0;
    bool hasFocus = false;
};

}  // namespace engine
