/*
 * Fills and opens the briefing popup for a level. OpenBriefingForLevel finds the mechanic of the
 * level, clears what the last briefing left, and takes one of two paths: a level with a mechanic
 * is filled with the help of its genre's briefing manager, one that is only told gets a star, a
 * description and perhaps a preview. Only then is the popup opened, and the genre hears of opening
 * and closing. Panels spawned on the way stay in CurrentExternalPanels until the next clearing.
 */
#include "game/level/briefing/ROOT_BriefingManager.h"

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/Report.h"
#include "game/core/StringExtension.h"
#include "game/core/genre/IBriefingManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/LevelIds.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/level/briefing/BriefingStar.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/platform/ROOT_StreamingAssetsManager.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/level/LevelRewardUIData.h"

namespace Root {

LOCATED_AS(BriefingManager, ROOT_BriefingManager)
DESCRIBE(ROOT_BriefingManager) {
    FIELDS(defaultDummyUIData, externalBriefingScorePanelPrefab, levelDescriptionPanelPrefab);
}

namespace {

const ROOT_UIConfig& Looks() {
    return *Managers::ConfigManager()->UIConfig;
}

}  // namespace

// Looks the popup up anew on each call. OpenBriefingForLevel tests it for null, and the methods
// that fill it dereference it without a test, so they belong behind that check.
ROOT_BriefingPopup* ROOT_BriefingManager::Popup() const {
    ROOT_BriefingPopup* popup = nullptr;
    if (!Managers::UIManager()->TryGetUIElement(popup)) Report::Error("Briefing popup not loaded!");
    return popup;
}

bool ROOT_BriefingManager::IsBriefingPopupOpened() const {
    const ROOT_BriefingPopup* const popup = Popup();
    return popup && popup->IsOpen;
}

void ROOT_BriefingManager::OpenBriefingForLevel(const std::string& levelId, Difficulty difficulty,
                                                const Action& onPlay, const Action& onBack) {
    ROOT_BriefingPopup* const popup = Popup();
    if (!popup) return onPlay ? onPlay() : void();  // who can't be told of the level can play it
    // A second request while a briefing is open is dropped, callbacks included, so the content on
    // show is not replaced.
    if (popup->IsOpen) return;
    const MechanicsEnum mechanic = GetMechanicTypeByLevelID(levelId);
    const bool isOnlyTold = LevelIds::IsLevelWithoutGameplay(levelId);
    if (mechanic == MechanicsEnum::NONE && !isOnlyTold)
        return Report::Error(
            "Couldn't prepare popup ui because no mechanic was presented!");  // its button would play another level

    // Has to come before the filling, since closing does not remove the panels or layouts of the
    // previous level.
    ClearPopup();
    // The mechanic decides the path: a level marked as without gameplay that still has a mechanic
    // is prepared like any level of a genre.
    if (mechanic != MechanicsEnum::NONE) {
        PrepareBriefingData(mechanic, levelId);
        PrepareBriefingPopup(levelId, mechanic, difficulty, onPlay);
    } else {
        PrepareBriefingPopup(levelId, difficulty, onPlay);
        PrepareUIForLevelWithoutGameplay(levelId);
    }
    // The mechanic is captured by value, so the genre told of the closing is the one for which
    // this briefing was opened.
    popup->Open(levelId, onBack, [this, mechanic] { OnBriefingClosedAction(mechanic); });
    OnBriefingOpenAction(mechanic, levelId);
    Managers::EventManager()->OnBriefingPopupOpen(levelId);
}

// Missing level data gives NONE, which OpenBriefingForLevel accepts only for a level without
// gameplay.
MechanicsEnum ROOT_BriefingManager::GetMechanicTypeByLevelID(const std::string& levelId) const {
    const LevelData* const data = Managers::PlayerProfile()->GetAllLevelData(levelId);
    if (data) return MechanicsConnector::GetMechanicType(data->RootData().levelType);
    Report::Error("Couldn't get Mechanics type because LevelData is null!");
    return MechanicsEnum::NONE;
}

LevelRewardUIData* ROOT_BriefingManager::GetRewardUIDataByName(const std::string& rewardId) const {
    LevelRewardUIData* data = nullptr;
    if (Looks().TryGetLevelRewardUIData(rewardId, data)) return data;
    Report::InspectorError("Couldn't find LevelRewardUIData with the name - " + rewardId +
                           ". Check if its added to UIConfig of the project.");
    // The dummy stands in for an unknown reward after the error was reported.
    return defaultDummyUIData;
}

// Null both when the mechanic has no model and when its model has no briefing manager. Each caller
// tests for that and goes on with the shared part of its work.
Mechanics::IBriefingManager* ROOT_BriefingManager::GenreBriefing(MechanicsEnum mechanic) {
    const auto* const genre = MechanicsConnector::PeekMechanicsModel(mechanic);
    return genre ? genre->BriefingManager.Get() : nullptr;
}

// Switches off the parts that only some levels use, so each path needs to turn on just its own.
// Without this, the preview of a told level could stay over the next one.
void ROOT_BriefingManager::ClearPopup() {
    ROOT_BriefingPopup& popup = *Popup();
    ClearExternalPanel();
    popup.ClearUI();
    popup.ToggleBonusRewardParent(false);
    popup.ToggleAdditionalRewardParent(false);
    popup.ToggleNoGameplayHeader(false);
    popup.ToggleLevelPreview(false);
    popup.DisableAllManualLayouts();
}

void ROOT_BriefingManager::ClearExternalPanel() {
    // The list is emptied before the first panel is destroyed, so the member never holds panels
    // that are going away. References that are already empty are skipped.
    for (const Ref<ExternalPanel>& panel : std::exchange(CurrentExternalPanels, {}))
        if (panel) panel->object->Destroy();
}

// A level of a genre

void ROOT_BriefingManager::PrepareBriefingData(MechanicsEnum mechanic, const std::string& levelId) const {
    if (auto* const genre = GenreBriefing(mechanic)) genre->PrepareMechanicBriefingData(levelId);
    // Set even when the genre has no briefing manager, so the inventory follows the level in the
    // popup.
    Managers::PlayerInventoryManager()->CurrentlySelectedMechanicsEnum = mechanic;
}

void ROOT_BriefingManager::PrepareBriefingPopup(const std::string& levelId, MechanicsEnum mechanic,
                                                Difficulty difficulty, const Action& onPlay) {
    PreparePopupUI(levelId, difficulty, mechanic, onPlay);
}

void ROOT_BriefingManager::PreparePopupUI(const std::string& levelId, Difficulty difficulty, MechanicsEnum mechanic,
                                          const Action& onPlay) {
    ROOT_BriefingPopup& popup = *Popup();
    // The data exists here: this path needs a mechanic other than NONE, and that was read from the
    // same data.
    const LevelData& data = *Managers::PlayerProfile()->GetAllLevelData(levelId);
    auto* const genre = GenreBriefing(mechanic);
    // Stars placed by hand replace only the main rewards of the genre; its bonus and additional
    // rewards are still spawned below.
    if (popup.customMainRewardsLayouts)
        ShowManualStars(data.RootData(), levelId);
    else if (genre)
        genre->PrepareAndSpawnMainRewards(data.RootData(), popup, difficulty, levelId);
    if (genre) {
        genre->PrepareAndSpawnBonusRewards(data, popup, difficulty, levelId);
        genre->PrepareAndSpawnAdditionalRewards(data, popup, difficulty, levelId);
    }
    InitPlayButton(onPlay, levelId);
    PrepareExternalPanel(data.RootData(), levelId);
    // Comes after the rewards, the button and the panel, so the genre finds them in place; only
    // the level text is set later.
    if (genre) genre->PreparePopupUI(popup, levelId);
    PrepareLevelText(levelId);
}

void ROOT_BriefingManager::ShowManualStars(const ROOT_LevelData& data, const std::string& levelId) {
    ROOT_BriefingPopup& popup = *Popup();
    ROOT_ManualRewardsLayout* layout = nullptr;
    // The layout is chosen by the number of stars: a level with three asks for the layout for
    // three. Without a match no main stars are shown.
    if (!popup.TryGetManualLayout(data.stars.size(), layout)) return;
    // Stays null when the level has no row in the sheet; the stars then appear without a score.
    const std::vector<int>* thresholds = nullptr;
    if (const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId))
        row->TryGetStarsThresholds(Managers::PlayerProfile()->CurrentDifficulty(), thresholds);
    layout->SetActive(true);  // first: going out of sight has emptied it
    for (std::size_t i = 0; i < data.stars.size(); ++i) {
        BriefingStar* const star = layout->rewards[i];
        if (!star) continue;
        // Needed because SetCompleted leaves the icon untouched for a star that is not earned.
        star->ResetStar();
        star->ToggleThreshold(true);
        // There may be fewer thresholds than stars. With three stars and two thresholds, the star
        // at index 2 keeps the empty text from the reset.
        if (thresholds && i < thresholds->size())
            star->SetThresholdText(StringExtension::FromAmount((*thresholds)[i]));
        // The number stored for a star is read as the difficulty at which it was won, and that
        // picks the sprite.
        star->SetCompleted(data.HasStar(i), static_cast<Difficulty>(data.stars[i]));
    }
}

void ROOT_BriefingManager::InitPlayButton(const Action& onPlay, const std::string&) {
    // The lambda keeps its own copy of onPlay, as the button is pressed long after this call has
    // returned. The resources are hidden before the level is started.
    Popup()->InitPlayButton([this, onPlay] {
        HideResources();
        if (onPlay) onPlay();
    });
}

void ROOT_BriefingManager::PrepareLevelText(const std::string& levelId) {
    Popup()->SetLevelText(Managers::LangManager()->Item("level") + " " +
                          Managers::PlayerProfile()->GetLevelVisibleNumber(levelId));
}

void ROOT_BriefingManager::PrepareExternalPanel(const ROOT_LevelData& data, const std::string& levelId) {
    // The score panel is optional: without a prefab the popup simply has none.
    if (!externalBriefingScorePanelPrefab) return;
    ScorePanel* const panel = externalBriefingScorePanelPrefab.Copy(Popup()->mainLayout);
    if (!panel) return Report::Error("Couldn't retrieve score panel");
    // Recorded here so that ClearExternalPanel can destroy it before the next briefing.
    CurrentExternalPanels.emplace_back(panel);
    // The text key is built from the level id: for an id of 5 it is ui_briefing_content_5.
    panel->SetLevelDescriptionText("ui_briefing_content_" + levelId);
    panel->SetLevelScoreText(StringExtension::FromAmount(data.bestScore));
}

// A level that is only told

void ROOT_BriefingManager::PrepareBriefingPopup(const std::string& levelId, Difficulty, const Action& onPlay) {
    ShowStarWithoutGameplay(levelId);
    InitPlayButton(onPlay, levelId);
}

void ROOT_BriefingManager::ShowStarWithoutGameplay(const std::string& levelId) {
    ROOT_RewardPlaceholderPool* pool = nullptr;
    RewardPlaceHolder* const star =
        Looks().TryGetLevelRewardPool(CONSTANTS::STAR_ID, pool) ? pool->GetFromPool() : nullptr;
    // Null when there is no pool for stars or the pool gave none; the rest of the briefing goes on
    // without it.
    if (!star) return;
    Popup()->SetupMainReward(*star, CONSTANTS::STAR_ID);
    star->Init();
    star->ToggleAnimator(false);
    const ROOT_LevelData* const data = Managers::PlayerProfile()->GetLevelData(levelId);
    // Level data may be missing, which counts as not earned. The first star's value is read below
    // only once this is true.
    const bool isEarned = data && data->HasStar(0);
    star->ToggleIcon(isEarned);
    if (isEarned) star->ChangeIconSkinOnDifficulty(static_cast<Difficulty>(data->stars.front()));
    star->ToggleAdditionalRewardMainParent(false);
}

// Puts a header in place of the usual level text, and adds a description panel if one can be
// copied.
void ROOT_BriefingManager::PrepareUIForLevelWithoutGameplay(const std::string& levelId) {
    ROOT_BriefingPopup& popup = *Popup();
    if (ROOT_LevelDescriptionPanel* const panel = levelDescriptionPanelPrefab.Copy(popup.mainLayout)) {
        CurrentExternalPanels.emplace_back(panel);
        panel->SetText("ui_briefing_content_" + levelId);
    }
    popup.ToggleLevelText(false);
    popup.ToggleNoGameplayHeader(true);
    const StoryLevelSheetData* const row = ROOT_StoryLevelsSheet::RowOf(levelId);
    // The number from the sheet follows the translated header after a space, so a row with number
    // 12 ends it in 12; without a row the header stands alone.
    popup.SetNoGameplayHeaderText(Managers::LangManager()->Item(CONSTANTS::NO_GAMEPLAY_LEVEL_LANG_KEY) +
                                  (row ? " " + row->number : ""));
    ShowPreview(levelId);
}

void ROOT_BriefingManager::ShowPreview(const std::string& levelId) {
    ROOT_BriefingPopup& popup = *Popup();
    Sprite* sprite = nullptr;
    std::string file;
    // Previews must be switched on and the level must have an entry. An entry may come without a
    // sprite, and then the image is loaded from its file instead.
    if (!Looks().UseMinigamesPreviews() || !Looks().TryGetMinigamePreviewSprite(levelId, sprite)) return;
    if (!sprite && Looks().TryGetMinigamePreviewLocation(levelId, file))
        sprite = Managers::StreamingAssetsManager()->LoadSpriteFromFileBytes(file);
    // When neither source gives a sprite, the preview stays switched off, as ClearPopup left it.
    if (sprite) popup.SetLevelPreviewSprite(sprite);
}

// Open and closed

void ROOT_BriefingManager::OnBriefingOpenAction(MechanicsEnum mechanic, const std::string& levelId) {
    // A told level has no genre to inform when its mechanic has no model, yet the resources are
    // shown for it too.
    if (auto* const genre = GenreBriefing(mechanic)) genre->OnBriefingOpenAction(levelId);
    ShowResources();
}

// Undoes the opening in the same order, genre first and then the resources, also when the player
// leaves without playing.
void ROOT_BriefingManager::OnBriefingClosedAction(MechanicsEnum mechanic) {
    if (auto* const genre = GenreBriefing(mechanic)) genre->OnBriefingClosedAction();
    HideResources();
}

}  // namespace Root
