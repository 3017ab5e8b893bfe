#pragma once

#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

class ROOT_Minigame;

/// Tells by a picture and a line what to do in a minigame, which waits meanwhile.
class MinigameTutorialPopup : public ROOT_Popup {
    DESCRIBED(MinigameTutorialPopup, ROOT_Popup)
public:
    Ref<engine::Image> tutorialImage;
    Ref<engine::Text> tutorialText;
    Ref<Object> contentRect;  ///< holds both

    bool Interactive() const override { return false; }
    bool TakesInput() const override { return true; }

    using ROOT_Popup::Close;
    using ROOT_Popup::Open;
    void Open(ROOT_Minigame& minigame);
    void Close() override;

private:
    void ArrangeContent() const;

    Ref<ROOT_Minigame> _minigame;
};

}  // namespace Root
