#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace engine {

/// One of several texts, chosen from a list that opens on a click and closes on a click anywhere. The list opens
/// to where there is room for it, and with a scroll view inside it grows no longer than that.
class DropDown : public Widget {
    DESCRIBED(DropDown, Widget)
public:
    Ref<Text> caption;
    Ref<Object> list;  ///< hidden while closed
    Ref<Button> item;  ///< in the list: copied for each option, with a Text on it or below
    std::vector<std::string> options;
    Event<int> changed;  ///< on a real change, by code too

    int Index() const { return index; }
    const std::string& Chosen() const;  ///< empty when there is nothing to choose from
    void Set(int newIndex) { Change(newIndex, true); }
    void SetQuietly(int newIndex) { Change(newIndex, false); }
    void SetOptions(std::vector<std::string> newOptions);  ///< keeps the choice when it is still there
    void Open();
    void Close();
    bool IsOpen() const { return !items.empty(); }

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void PointerClicked(const PointerEvent& event) override;

private:
    void Change(int newIndex, bool tells);
    void PlaceList();
    bool IsPressedElsewhere() const;

    int index = 0;
    std::vector<Ref<Object>> items;
    Vector2 listAt;  ///< where it lies when it opens downwards
};

}  // namespace engine
