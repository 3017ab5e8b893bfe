#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/ui/ROOT_ButtonAction.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace Root {

/// How a booster looks.
class ROOT_BoosterResSO : public engine::DataAsset {
    DESCRIBED(ROOT_BoosterResSO, engine::DataAsset)
public:
    std::string id;
    engine::Ref<engine::Sprite> sprite;
};

/// Shows a booster that can be used. What a click does is the genre's.
class ROOT_BoosterUseButton : public ROOT_ButtonAction {
    DESCRIBED(ROOT_BoosterUseButton, ROOT_ButtonAction)
public:
    engine::Ref<engine::Image> image;
    engine::Ref<engine::Text> text;
    std::vector<engine::Ref<engine::Component>> conditions;  ///< the genre's, for when it can be used

    void Init(ROOT_BoosterResSO* booster);
    void OnClick() override {}

protected:
    engine::Ref<ROOT_BoosterResSO> boosterRef;
};

}  // namespace Root
