#pragma once

#include <cstdint>

#include "game/Forward.h"
#include "game/ui/ROOT_BackButtonMenu.h"

namespace engine {
class Text;
}

namespace Root {

/// A menu with a way back that also says how many diamonds there are to spend.
class ROOT_CoinsLabelMenu : public ROOT_BackButtonMenu {
    DESCRIBED(ROOT_CoinsLabelMenu, ROOT_BackButtonMenu)
public:
    Ref<engine::Text> coinsCount;

    void UpdateCoinsCountFromSave();
    void UpdateCoinsCount(std::uint32_t count);
    void Disable(const std::function<void()>& onFinish = {}) override;
};

}  // namespace Root
