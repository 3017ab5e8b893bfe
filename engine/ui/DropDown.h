#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"

namespace engine {

/// One of several texts, chosen from a list that opens on a click and closes on a click anywhere.
class DropDown : public Widget {
    DESCRIBED(DropDown, Widget)
public:
    Ref<Text> caption;
    Ref<Object> list;  ///< hidden while closed
    Ref<Button> item;  ///< in the list: copied for each option, with a Text on it or below
    std::vector<std::string> options;
    Event<int> changed;

    int Index() const { return index; }
    const std::string& Chosen() const;
    void Set(int newIndex);
    void SetQuietly(int newIndex);
    void SetOptions(std::vector<std::string> newOptions);  ///< keeps the choice when it is still there
    void Open();
    void Close();

    void Created() override;
    void Disabled() override;
    void PointerClicked(const PointerEvent& event) override;

private:
    int index = 0;
};

}  // namespace engine
