#pragma once

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/profile/Resource.h"

namespace engine {
class Image;
}

namespace Root {

class SkinableImage;

/// One thing in the grid of a ROOT_BaseSlotsPopup. What it shows and does, derived classes decide.
class SlotUI : public Component {
    DESCRIBED(SlotUI, Component)
public:
    Ref<engine::Image> itemImage;
    Ref<SkinableImage> backgroundImage;
    bool IsNotEmpty = false;  ///< has the look of a filled one

    void Init(const Root::Resource& resource);
    const Root::Resource& Resource() const { return _resource; }
    void SetSprite(const Ref<Sprite>& sprite);

protected:
    virtual void Init() = 0;

private:
    Root::Resource _resource;
};

}  // namespace Root
