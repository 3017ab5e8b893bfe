/*
 * Fills a popup that sets a device save beside a cloud save and runs the callback of whichever is
 * clicked. Init readies both panels, Started wires the buttons once, and Open stores the two
 * callbacks and fills the panels. The buttons look the callbacks up at the click, so each Open can
 * replace them without connecting again.
 */
#include "game/meta/ROOT_SaveChoicePopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/meta/ROOT_SaveInfoPanel.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {
namespace {

/// The furthest level that is open there.
int LevelNumberOf(const ROOT_Slot& slot) {
    // The highest number, not a count: levels 1, 2 and 5 unlocked give 5, and a slot with none
    // unlocked gives 0.
    int furthest = 0;
    for (const auto& [id, data] : slot.levelsDatas)
        if (data.RootData().unlocked) furthest = std::max(furthest, Managers::PlayerProfile()->GetLevelNumber(id));
    return furthest;
}

void Fill(ROOT_SaveInfoPanel& panel, const ROOT_Slot& slot) {
    // A slot without this resource shows 0.
    const Resource* const currency = slot.resources.Find(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    panel.Set(LevelNumberOf(slot), currency ? currency->value : 0);
}

void Run(const std::function<void()>& action) {
    // Calling an empty std::function throws, so a callback that was not given is skipped.
    if (action) action();
}

}  // namespace

DESCRIBE(ROOT_SaveChoicePopup) {
    NEEDS(deviceButton, cloudButton);
    FIELDS(deviceSaveInfoPanel, cloudSaveInfoPanel);
}

void ROOT_SaveChoicePopup::Init() {
    ROOT_Popup::Init();
    deviceSaveInfoPanel->Init();
    cloudSaveInfoPanel->Init();
}

void ROOT_SaveChoicePopup::Started() {
    ROOT_Popup::Started();  // first: a click closes it before the choice has its effects
    deviceButton->clicked.Connect(this, [this] { Run(deviceAction); });
    cloudButton->clicked.Connect(this, [this] { Run(cloudAction); });
}

void ROOT_SaveChoicePopup::Open(const ROOT_Slot& device, const ROOT_Slot& cloud, std::function<void()> onDevice,
                                std::function<void()> onCloud) {
    Open();
    deviceAction = std::move(onDevice);
    cloudAction = std::move(onCloud);
    Fill(*deviceSaveInfoPanel, device);
    Fill(*cloudSaveInfoPanel, cloud);
}

}  // namespace Root
