/*
 * Keeps the episode's title and the coins over the map up to date, and gives the two buttons their
 * actions. Started connects the buttons and the events, Init fills both texts, and later events
 * renew them one by one. A button or text that is not set is skipped.
 */
#include "game/meta/ROOT_MapMenu.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/meta/ROOT_MapController.h"
#include "game/meta/ROOT_MapPage.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/popups/ROOT_SettingsPopup.h"

namespace Root {

DESCRIBE(ROOT_MapMenu) {
    FIELDS(backButton, mainMenuButton, episodeTitleText, coinsText);
}

void ROOT_MapMenu::Started() {
    if (backButton) backButton->clicked.Connect(this, [] { FUNCTIONS::EscapeContent(); });
    if (mainMenuButton)
        mainMenuButton->clicked.Connect(this, [] { Managers::UIManager()->OpenPopup<ROOT_SettingsPopup>(); });
    // Only the title is looked up by language; the coins are a bare number.
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { UpdateEpisodeLabels(); });
    // The name of the resource is not looked at, so a change of any resource reads the coins
    // again.
    Managers::EventManager()->ResourceChangedName.Connect(this, [this](const auto&, int) { UpdateCoins(); });
}

void ROOT_MapMenu::Init() {
    Menu::Init();
    UpdateEpisodeLabels();
    UpdateCoins();
}

void ROOT_MapMenu::UpdateEpisodeLabels() {
    if (!episodeTitleText) return;
    const ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    const ROOT_MapController* const map = Managers::UIManager()->MapController();
    const MapPageData* const page = map ? map->GetCurrentMapPageData() : nullptr;
    // The first level stands for the whole page. Without a map, without page data or with an empty
    // page, the profile's current level is used.
    const std::string& level = page && !page->Levels.empty() ? page->Levels.front() : profile.CurrentLevel();
    episodeTitleText->Set(Managers::LangManager()->Item(profile.GetEpisodeIdFromLevelName(level)));
}

void ROOT_MapMenu::UpdateCoins() {
    if (coinsText) coinsText->Set(std::to_string(Managers::ResourcesManager()->GetResourceValueByName("coins")));
}

}  // namespace Root
