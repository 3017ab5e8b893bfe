#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace engine {

/// A line that a player writes, in any script. Only while it has the focus it takes what is typed, and then keys
/// are no actions for anybody else. A word that is still being made is shown, and counts when it is done or the
/// focus goes. Copying takes all of it. Places in the text count characters.
class TextField : public Widget, public KeyListener {
    DESCRIBED(TextField, Widget)
public:
    Ref<engine::Text> label;  ///< moves along when the text is longer than it
    Ref<Object> hint;         ///< seen while the field is empty
    Ref<Drawable> caret;
    int limit = 0;               ///< characters; 0 for no limit
    Event<std::string> changed;  ///< on a real change, by code too
    Event<std::string> ended;    ///< by Return, in its very frame, or when the focus goes

    const std::string& Get() const { return text; }
    void Set(std::string_view newText) { Change(newText, true); }
    void SetQuietly(std::string_view newText) { Change(newText, false); }
    /// Quietly, and only as a proposal: whoever writes does so in its place.
    void Offer(std::string_view newText);
    bool HasFocus() const { return hasFocus; }
    void Focus();  ///< with the caret at the end
    void Unfocus();

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void PointerClicked(const PointerEvent& event) override;
    void Deselected() override;
    void KeyWentDown(Key key) override;
    void Typed(const std::string& typed) override;
    void Composed(const std::string& word) override;

private:
    void Change(std::string_view newText, bool tells);
    void Insert(std::string_view words);
    void Replace(int first, int last, std::string_view by);
    void ShowText();
    void MoveCaret(int to);
    void ShowCaret();

    std::string text;
    bool isOffered = false;
    std::string unfinished;  ///< a word at the caret
    int caretAt = 0;
    double caretMoved = 0;  ///< since then it blinks
    bool hasFocus = false;
    float labelAt = 0;  ///< where the label lies while all of it is seen
};

}  // namespace engine
