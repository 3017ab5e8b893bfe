#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "game/debug/DebugPopup.h"

namespace engine {
class Text;
}  // namespace engine

namespace Root {

class BoosterConfig;
class BoostersConfig;

/// Gives the selected player boosters, or takes them away: of the kind that is chosen, or of all.
class ROOT_BoostersDebugPopup : public DebugPopup {
    DESCRIBED(ROOT_BoostersDebugPopup, DebugPopup)
protected:
    void Build() override;
    void Refresh() override;

private:
    using BoosterAction = std::function<void(BoosterConfig&)>;

    void InitBoostersButtons();
    void InitChangeButtons();
    void InitResetButton();
    engine::Button* CreateChangeBoosterButton(BoosterConfig& booster);
    engine::Button* CreateSelectButton(const std::string& label, BoosterConfig* booster);
    /// None stands for all of them.
    void Select(engine::Button& button, BoosterConfig* booster);

    void ChangeBy(int amount);
    void SetTo(const std::function<int(const BoosterConfig&)>& amount);
    void DoActionForSelected(const BoosterAction& action);
    void DoActionForAllBoosters(const BoosterAction& action);

    void SetAmountText(const std::string& text);
    void SetAmountText(int amount);

    Ref<BoostersConfig> boostersConfig;
    Ref<Object> boosterSelectButtonsPanel;
    Ref<Object> addButtonsPanel;
    std::vector<int> changeAmounts;  ///< a button for each
    Ref<engine::Text> currentAmountText;
    Color notSelectedColor{0, 0, 1, 1};
    Color selectedColor{0, 1, 0, 1};

    bool _allBoostersSelected = false;
    int _allBoostersChange = 0;  ///< since all were selected, or set
    Ref<BoosterConfig> _selectedBooster;
    Ref<engine::Button> _selectedBoosterButton;
};

}  // namespace Root
