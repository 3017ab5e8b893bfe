/*
 * Shows the loading screen, picks its character and hint, and moves its bar. Showing and hiding
 * come in pairs, as they start and stop the input transition. Loaders only store a progress value;
 * a routine run by the UI manager reads it each frame and draws the bar. Hiding starts that
 * routine afresh, so it already waits at an empty bar for the next loading.
 */
#include "game/ui/ROOT_LoadingMenu.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Time.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/platform/ROOT_AssetsManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/ROOT_LoadingScreen.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"

namespace Root {

DESCRIBE(ROOT_LoadingMenu) {
    FIELDS(genericLoadingScreenHints, baseCharacter, loadingCharacterPath, Visible);
}

void ROOT_LoadingMenu::Init() {
    // The flag is set before the work, so later calls return at once; ShowLoadingVisuals calls
    // this each time.
    if (std::exchange(isInitialized, true)) return;
    Menu::Init();
    const ROOT_UIConfig* const config = Managers::ConfigManager()->UIConfig;
    loadingScreen = config ? config->LoadingScreenPrefab.Copy(object) : nullptr;
    if (!loadingScreen) Report::InspectorError("Can't find ROOT_LoadingScreen script on loading screen prefab!");
    HideLoadingVisuals();
}

void ROOT_LoadingMenu::ShowLoadingVisuals() {
    // This has to come first: the first Init ends by hiding everything, which would undo the
    // transition and the visibility set below.
    Init();
    Managers::InputManager()->StartTransition();
    Managers::UIManager()->ShowLoadingMenu();
    Visible = true;
    Managers::UIManager()->Start(ReloadCharacter(loadingScreen, CharacterPath()));
    if (loadingScreen) loadingScreen->Show(RandomLoadingHint());
    Managers::UIManager()->FadeIn(0);
}

/// The player may have become somebody else since the last time.
std::string ROOT_LoadingMenu::CharacterPath() const {
    // Only where players choose a character does the profile decide. A profile without one gets
    // the base character written into it, and a character missing from the sheet gives an empty
    // path.
    if (tables::Config()->firstGameLaunchAction != FirstGameLaunchActionEnum::ChooseCharacter)
        return loadingCharacterPath;
    ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
    if (profile.CurrentCharacterId().empty()) profile.SetCurrentCharacterId(baseCharacter);
    const CharactersSheetData* const character = profile.GetCurrentCharacterSheetData();
    return character ? "Actors/" + character->spineModel : "";
}

Routine ROOT_LoadingMenu::ReloadCharacter(Ref<ROOT_LoadingScreen> screen, std::string path) {
    Template<Object> character;
    co_await ROOT_AssetsManager::GetCharacter(path, character);
    // The screen may be gone by the time the character has arrived. Without a character the screen
    // keeps the figure it has.
    if (!screen || !character) co_return;
    if (const auto* const actor = character->Get<ROOT_Actor>())
        screen->SetCharacter(actor->GetSkeletonDataAsset(ROOT_Actor::SkeletonType::S));
    else if (const auto* const figure = character->GetBelow<engine::Figure>(engine::Seek::All))
        screen->SetCharacter(figure->File());
}

void ROOT_LoadingMenu::HideLoadingVisuals() {
    Visible = false;
    if (loadingScreen) loadingScreen->Hide();
    ResetProgressBar();
    Managers::UIManager()->FadeOut(0);
    Managers::InputManager()->StopTransition();
}

void ROOT_LoadingMenu::SetProgress(float progress) {
    actualProgress = std::min(progress, 1.0F);
}

void ROOT_LoadingMenu::ResetProgressBar() {
    // The old routine has to end first, or two of them would move the same bar.
    filling.Stop();
    actualProgress = 0;
    Managers::UIManager()->Start(FillBar(), filling);  // it goes on while this menu is hidden
}

Routine ROOT_LoadingMenu::FillBar() {
    // The lower limit keeps the divisions below from dividing by zero.
    const float shortest = std::max(CONSTANTS::LOADING_SCREEN_MIN_TIME, 0.01F);
    const Ref<ROOT_LoadingMenu> menu = this;
    SetLoadBarFill(0);
    // The routine runs on the UI manager and can outlive this menu, so it goes through the
    // reference and checks it after each wait. The bar rests until a loader reports something
    // other than 0.
    co_await Until([menu] { return !menu || menu->actualProgress != 0; });

    float shown = 0;
    float whenDone = 0;  // how far the bar was when everything was there, and since when that is
    float sinceDone = 0;
    while (menu) {
        const float seconds = engine::Time::UnscaledDelta();
        if (menu->actualProgress < 1) {
            // Each frame covers a share of the distance still left. With a shortest time of 2
            // seconds, progress 0.5 and a bar at 0, a frame of 0.1 seconds covers a twentieth of
            // it, to 0.025.
            shown += (menu->actualProgress - shown) * std::min(seconds / shortest, 1.0F);
            whenDone = shown;
            sinceDone = 0;
        } else {
            sinceDone += seconds;
            // From here the bar runs evenly from where it stood. If that was 0.4, then after 1 of
            // 2 seconds it is at 0.4 + 0.6 * 0.5 = 0.7.
            shown = whenDone + (1 - whenDone) * std::min(sinceDone / shortest, 1.0F);
        }
        menu->SetLoadBarFill(shown);
        // Ending here is what makes LoadingBarInProgress false, so it stays true until the bar is
        // full and not just until loading is done.
        if (shown >= 1) co_return;
        co_await NextFrame();
    }
}

void ROOT_LoadingMenu::SetLoadBarFill(float value) {
    // The bar keeps a hundredth free at both ends: 0 is drawn as 0.01, 0.5 as 0.5 and 1 as 0.99.
    if (loadingScreen) loadingScreen->SetProgressFill(std::clamp(value, 0.0F, 1.0F) * 0.98F + 0.01F);
}

std::string ROOT_LoadingMenu::RandomLoadingHint() const {
    std::vector<std::string> hints = genericLoadingScreenHints;
    const std::vector<std::string>& own = tables::Config()->projectLoadingScreenHints;
    // General and project hints go into one list of ids, and only the one picked is looked up as
    // text.
    hints.insert(hints.end(), own.begin(), own.end());
    return hints.empty() ? "" : Managers::LangManager()->Item(engine::Random::Shared().Pick(hints));
}

}  // namespace Root
