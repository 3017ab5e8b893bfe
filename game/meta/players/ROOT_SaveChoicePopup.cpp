/*
 * Sets a device save and a cloud save side by side and runs the callback of the button that is
 * pressed. Open fills both panels from the slots and stores the two callbacks, while the click
 * handlers are connected once in Started and look up the stored callback when they fire. So a
 * later Open brings new choices without connecting anything again.
 */
#include "game/meta/players/ROOT_SaveChoicePopup.h"

#include "engine/data/Describe.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/meta/players/ROOT_SaveInfoPanel.h"
#include "game/meta/players/SlotProgress.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_Slot.h"

namespace Root {
namespace {

void Fill(ROOT_SaveInfoPanel& panel, const ROOT_Slot& slot) {
    // A slot with no entry for this currency is shown with 0.
    const Resource* const currency = slot.resources.Find(CONSTANTS::PREMIUM_CURRENCY_RESOURCE_NAME);
    panel.Set(SlotProgress(slot).level, currency ? currency->value : 0);
}

void Run(const std::function<void()>& action) {
    // Calling an empty std::function throws, so a choice without a callback does nothing here.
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
