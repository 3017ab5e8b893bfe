#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace Root {

/// Something explained: a title and a text.
class ROOT_DescriptionPopup : public ROOT_Popup {
    DESCRIBED(ROOT_DescriptionPopup, ROOT_Popup)
public:
    Ref<engine::Text> titleText;
    Ref<engine::Text> descriptionText;

    using ROOT_Popup::Open;
    void Open(const std::string& title, const std::string& description);
    using ROOT_Popup::Close;
    void Close() override;
};

}  // namespace Root
