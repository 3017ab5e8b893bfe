#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class ScrollBar;
}

namespace Root {

/// A popup with a long list of rows: a scroll bar, and two buttons that go on by four rows.
class ROOT_ScrollableListPopup : public ROOT_Popup {
    DESCRIBED(ROOT_ScrollableListPopup, ROOT_Popup)
public:
    Ref<engine::ScrollBar> scrollbar;  ///< 1 is the top of the list
    Ref<engine::Button> nextButton;
    Ref<engine::Button> prevButton;
    Ref<Object> rowTemplate;
    float scrollPerRow = 0.1F;

    void Init() override;
    void Update() override;
    /// To a place from 0 to 1, in one second at the speed 1. It takes the place of another scrolling.
    void Scroll(float targetValue, float speed);
    virtual void UpdateButtons();

private:
    void GoOnByRows(float rows);
    Routine ScrollTo(float target, float speed);

    Running scrolling;
};

}  // namespace Root
