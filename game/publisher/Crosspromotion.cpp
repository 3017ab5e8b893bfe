/*
 * Puts buttons for the publisher's other games on the map. When a map has loaded, the buttons are
 * made if there are none yet, then all are shown, and then those whose conditions fail are hidden.
 * Data and buttons are matched by the object name that ButtonName builds. A click asks the
 * publishing manager for the page of that game, so Subscribe has to hand the manager over before a
 * map loads.
 */
#include "game/publisher/Crosspromotion.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/data/Describe.h"
#include "engine/services/Applications.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/meta/map/ROOT_MapMenu.h"
#include "game/platform/ROOT_DownloadManager.h"
#include "game/publisher/VelmoraPublishingManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(CrosspromotionData) {
    FIELDS(CrosspromotionGameName, ButtonShowConditions, CrosspromotionButtonIcon, CrosspromotionLevelTriggerpoint,
           GameReleased, PackageName, OpenURL);
}

namespace {

// The name is the only link between a game's data and its button: it is given at creation and
// looked up later. Two entries with the same game would share a name, and the search would find
// only the first.
std::string ButtonName(CrosspromotionGameName game) {
    return engine::Format("Crosspromotion{0}_Button", engine::NameOf(game));
}

}  // namespace

void Crosspromotion::Subscribe(VelmoraPublishingManager& owner) {
    publisher = owner;
    Managers::EventManager()->MapLoaded.Connect(this, &Crosspromotion::OnMapLoaded);
}

void Crosspromotion::OnMapLoaded() {
    // If the menu wasn't there the last time, the list is still empty and the next map tries
    // again.
    if (_crosspromotionButtons.empty()) CreateCrosspromotionButtons();
    // All are shown before the conditions are checked, because the check only hides. A button
    // hidden on an earlier visit comes back this way once its conditions hold again.
    for (const Ref<SkinableButton>& button : _crosspromotionButtons) button->object->SetActive(true);
    CheckCrosspromotionButtonsConditions();
}

void Crosspromotion::CreateCrosspromotionButtons() {
    ROOT_MapMenu* menu = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(menu) || !menu->ButtonsGroup()) return;
    for (const CrosspromotionData& game : publisher->crosspromotionDatas) {
        SkinableButton* const button = publisher->crosspromotionButton.Copy(menu->ButtonsGroup());
        if (!button) return;
        button->object->SetName(ButtonName(game.CrosspromotionGameName));
        if (button->icon) button->icon->sprite = game.CrosspromotionButtonIcon;
        // The data is captured by value, so the click doesn't depend on the loop's reference.
        button->clicked.Connect(this, [this, game] { OnCrosspromotionClicked(game); });
        _crosspromotionButtons.emplace_back(button);
    }
}

void Crosspromotion::CheckCrosspromotionButtonsConditions() const {
    for (const CrosspromotionData& game : publisher->crosspromotionDatas) {
        const auto holds = [&game](ButtonShowCondition condition) { return Holds(condition, game); };
        // Conditions are weighed only for released games; the button of one that isn't out stays
        // visible. An empty list holds as well, since all_of is true for no elements.
        if (!game.GameReleased || std::ranges::all_of(game.ButtonShowConditions, holds)) continue;
        if (SkinableButton* const button = GetCrosspromotionButton(game.CrosspromotionGameName))
            button->object->SetActive(false);
    }
}

bool Crosspromotion::Holds(ButtonShowCondition condition, const CrosspromotionData& game) {
    // A condition not handled here counts as failed and hides the button, so a new one needs its
    // own branch.
    if (condition != ButtonShowCondition::GameNotInstalled) return false;
    const bool isMissing = !IsCrosspromotedGameInstalled(game.PackageName);
    Report::Log("Crosspromotion - result game installed {0}", isMissing ? "True" : "False");
    return isMissing;
}

/// When the device doesn't say, it isn't.
bool Crosspromotion::IsCrosspromotedGameInstalled(const std::string& package) {
    std::string intent;
    try {
        // If the call throws, the intent stays empty and the game counts as not installed, so its
        // button remains on offer.
        intent = engine::Applications::Present().LaunchIntent(package);
    } catch (const std::exception& error) {
        Report::Log("Exception {0}", error.what());
    }
    Report::Log("IsCrosspromotedGameInstalled result {0} {1}", intent, package);
    return !intent.empty();
}

SkinableButton* Crosspromotion::GetCrosspromotionButton(CrosspromotionGameName game) const {
    const std::string name = ButtonName(game);
    for (const Ref<SkinableButton>& button : _crosspromotionButtons)
        if (button->object->Name() == name) return button;
    Report::Log("Can't find crosspromotion button for this gameName - {0}. Return null", engine::NameOf(game));
    return nullptr;
}

void Crosspromotion::OnCrosspromotionClicked(const CrosspromotionData& game) const {
    // The page isn't requested without a connection; the player gets the offline popup instead.
    if (ROOT_DownloadManager::NoConnectionDetected()) return VelmoraPublishingManager::ShowOfflinePopup(true);
    // The page is requested as if a bonus level had been won, with the game's trigger point as the
    // level's number. That number is what tells one game's page from another's.
    const vxsdk::Level page{50, static_cast<std::uint32_t>(game.CrosspromotionLevelTriggerpoint),
                            vxsdk::LevelType::Bonus};
    const vxsdk::ResultCode result = publisher->OpenPage(vxsdk::PromotionEvent::LevelEndWon(page));
    Report::Log("Displayed crosspromotion window - result: {0} level triggerpoint: {1} clicked button: {2}",
                engine::NameOf(result), game.CrosspromotionLevelTriggerpoint,
                ButtonName(game.CrosspromotionGameName));
}

}  // namespace Root
