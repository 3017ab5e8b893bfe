#pragma once

#include <string>

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
class ScrollView;
}  // namespace engine

namespace Root {

/// A poster from near, with its story. Where links may be opened, a line leads to a page about it: only to one that
/// the configuration allows.
class ROOT_StoryAchievementPopup : public ROOT_Popup {
    DESCRIBED(ROOT_StoryAchievementPopup, ROOT_Popup)
public:
    static constexpr const char* crosspromotionConfigFileName = "CrosspromotionLinks.json";

    Ref<engine::Image> storyAchievementImage;
    Ref<engine::Text> popupLabel;
    Ref<engine::Text> popupDescription;
    Ref<engine::Button> clickableText;
    Ref<engine::ScrollView> scrollRect;

    void Init() override;
    using ROOT_Popup::Open;
    void Open(const std::string& title, Sprite* picture);

    /// The link for a poster in the shipped file, by the language if it has one; empty when there is none that the
    /// configuration allows.
    static std::string ChooseLink(const std::string& fileText, const std::string& title);

private:
    Routine Prepare(std::string title);

    std::string link;
};

}  // namespace Root
