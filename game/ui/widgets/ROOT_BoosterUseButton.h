#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"
#include "game/ui/ROOT_ButtonAction.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace Root {

/// How a booster looks.
class ROOT_BoosterResSO : public engine::DataAsset {
    DESCRIBED(ROOT_BoosterResSO, engine::DataAsset)
public:
    std::string id;
    Ref<Sprite> sprite;
};

/// Shows a booster that can be used. What a click does is the genre's.
class ROOT_BoosterUseButton : public ROOT_ButtonAction {
    DESCRIBED(ROOT_BoosterUseButton, ROOT_ButtonAction)
public:
    Ref<engine::Image> image;
    Ref<engine::Text> text;
    std::vector<Ref<Component>> conditions;  ///< the genre's, for when it can be used

    void Init(ROOT_BoosterResSO* booster);
    void OnClick() override {}

protected:
    Ref<ROOT_BoosterResSO> boosterRef;
};

}  // namespace Root
