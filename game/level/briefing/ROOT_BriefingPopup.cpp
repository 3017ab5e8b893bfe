/*
 * Shows one briefing at a time and gives back what it borrowed. Texts, preview and reward
 * placeholders are put in through the setters, InitPlayButton stores what the play button runs,
 * and Open takes the level with its back and close actions. Both ways to close end in TellClosed,
 * where isBriefing lets the close action run once for each opening. Placeholders are noted in
 * placedRewards as they are placed and stay there until ClearUI hands them to their pools; closing
 * alone does not return them.
 */
#include "game/level/briefing/ROOT_BriefingPopup.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/core/StringExtension.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/level/briefing/BriefingStar.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/SetShown.h"
#include "game/ui/UIElements.h"
#include "game/ui/level/RewardPlaceHolder.h"
#include "game/ui/selection/SelectableObject.h"

namespace Root {

DESCRIBE(ROOT_BriefingPopup) {
    FIELDS(noGameplayHeader, levelNumber, playButton, mainLayout, levelRewardsMainParent, mainRewardsParent,
           bonusRewardsParent, additionalRewardsParent, levelPreview, customMainRewardsLayouts,
           manualRewardsLayouts, diamondAwardForStars, diamondAwardForCritter, diamondAwardForObjective,
           starLeftRewardAmount, starMiddleRewardAmount, starRightRewardAmount, CurrentlyShownLevelID);
}
DESCRIBE(ROOT_BriefingPopupMultiplayer) {}

namespace {

const ForbidReplacementFromDerived briefingPopup(ROOT_BriefingPopup::ClassType());

// A popup may leave a text unset; the words are then dropped.
void Write(const Ref<engine::Text>& text, const std::string& words) {
    if (text) text->Set(words);
}

}  // namespace

void ROOT_BriefingPopup::Started() {
    ROOT_Popup::Started();
    // SetBriefingPopupForSingleplayer goes back to this size, so it has to be read before a game
    // for two widens the popup.
    _originalSize = object->transform.SizeDelta();
    playButton->clicked.Connect(this, [this] {
        // Runs a copy, so an action that calls InitPlayButton does not destroy itself halfway. The
        // start event follows in any case, even when no action is set.
        if (const Action play = onPlay) play();
        OnStartClickCallback();
    });
}

void ROOT_BriefingPopup::Open(const std::string& levelId, Action back, Action close) {
    // Has to come before the new values are stored: closing runs the close action of the previous
    // briefing and empties CurrentlyShownLevelID, which would otherwise wipe the id set below.
    if (IsOpen) Close(true);
    CurrentlyShownLevelID = levelId;
    onBack = std::move(back);
    startSlot = playButton->object->Get<SelectableObject>();
    if (close) _onCloseAction = std::move(close);
    Open();
    // Set only here, so a popup opened through the plain Open() closes without running a close
    // action.
    isBriefing = true;
    if (IsGameForTwo()) return;
    // The three reward parents are laid out before levelRewardsMainParent. Parts that are unset
    // are skipped, and a game for two does without this step.
    for (Object* const part : {mainRewardsParent.Get(), bonusRewardsParent.Get(), additionalRewardsParent.Get(),
                               levelRewardsMainParent.Get()})
        if (part) engine::LayoutNow(*part);
}

void ROOT_BriefingPopup::Close() {
    ROOT_Popup::Close();
    TellClosed();
}

void ROOT_BriefingPopup::Close(bool instant) {
    ROOT_Popup::Close(instant);
    TellClosed();
}

void ROOT_BriefingPopup::TellClosed() {
    // The flag is taken down before the action runs, so an action that closes the popup again, or
    // one Close that leads to the other, does not run it twice.
    if (!std::exchange(isBriefing, false)) return;
    if (const Action close = _onCloseAction) close();
    // Emptied after the action, which can thus still read which level was shown.
    CurrentlyShownLevelID.clear();
}

void ROOT_BriefingPopup::Return() {
    ROOT_Popup::Return();
    // The action is taken out before it is called, so it runs at most once for each opening and
    // may itself open another briefing with a new way back.
    if (const Action back = std::exchange(onBack, nullptr)) back();
}

void ROOT_BriefingPopup::OnStartClickCallback() {
    Managers::EventManager()->OnBriefingStartButtonClicked();
}

// Replaces the action of the last briefing. With an empty one, a click only sends the start event.
void ROOT_BriefingPopup::InitPlayButton(Action play) {
    onPlay = std::move(play);
}

void ROOT_BriefingPopup::SetLevelText(const std::string& text) {
    ToggleLevelText(true);
    Write(levelNumber, text);
}
void ROOT_BriefingPopup::ToggleLevelText(bool show) {
    SetShown(levelNumber, show);
}
void ROOT_BriefingPopup::SetNoGameplayHeaderText(const std::string& text) {
    Write(noGameplayHeader, text);
}
void ROOT_BriefingPopup::ToggleNoGameplayHeader(bool show) {
    SetShown(noGameplayHeader, show);
}

// Even a null sprite turns the preview on; ToggleLevelPreview(false) is what hides it.
void ROOT_BriefingPopup::SetLevelPreviewSprite(Sprite* sprite) {
    ToggleLevelPreview(true);
    if (levelPreview) levelPreview->sprite = sprite;
}
void ROOT_BriefingPopup::ToggleLevelPreview(bool show) {
    SetShown(levelPreview, show);
}

void ROOT_BriefingPopup::ToggleBonusRewardParent(bool show) {
    SetShown(bonusRewardsParent, show);
}
void ROOT_BriefingPopup::ToggleAdditionalRewardParent(bool show) {
    SetShown(additionalRewardsParent, show);
}

void ROOT_BriefingPopup::ActivateDiamondsOnStars(int star, bool show) {
    // Compared as signed numbers, so -1 is not turned into a huge index. With three diamonds,
    // stars 0 to 2 work, while -1 and 3 do nothing.
    if (star >= 0 && star < std::ssize(diamondAwardForStars))
        SetShown(diamondAwardForStars[static_cast<std::size_t>(star)], show);
}

void ROOT_BriefingPopup::ActivateDiamondsOnCritterObjective(bool critter, bool objective) {
    SetShown(diamondAwardForCritter, critter);
    SetShown(diamondAwardForObjective, objective);
    for (const Ref<Object>& diamond : {diamondAwardForCritter, diamondAwardForObjective})
        if (diamond) diamond->MoveToFront();  // what it lies on was placed after it
}

void ROOT_BriefingPopup::SetStarRewardsAmount(const std::string& levelId) {
    const ROOT_MainSpreadSheet* const sheets = tables::Main();
    // Without an id or the tables the texts keep what they showed before, as does a single star
    // below for which no reward is found.
    if (levelId.empty() || !sheets) return;
    int star = 0;
    for (const auto& text : {starLeftRewardAmount, starMiddleRewardAmount, starRightRewardAmount}) {
        int coins = 0;
        if (text && sheets->TryGetVirtualCurrencyRewardForIndex(levelId, star, coins))
            text->Set(StringExtension::FromAmount(coins));
        // Counts on past an unset text too: if the left one is missing, the middle one still asks
        // for index 1.
        ++star;
    }
}

void ROOT_BriefingPopup::SetupMainReward(RewardPlaceHolder& reward, const std::string& rewardId) {
    SetupReward(reward, rewardId, mainRewardsParent);
}
void ROOT_BriefingPopup::SetupBonusReward(RewardPlaceHolder& reward, const std::string& rewardId) {
    SetupReward(reward, rewardId, bonusRewardsParent);
}
void ROOT_BriefingPopup::SetupAdditionalReward(RewardPlaceHolder& reward, const std::string& rewardId) {
    SetupReward(reward, rewardId, additionalRewardsParent);
}

void ROOT_BriefingPopup::SetupReward(RewardPlaceHolder& reward, const std::string& rewardId, Object* parent) {
    reward.object->SetParent(parent, engine::Keep::Local);
    placedRewards.push_back({reward, rewardId});
}

void ROOT_BriefingPopup::ClearUI() {
    const ROOT_UIConfig& config = *Managers::ConfigManager()->UIConfig;
    // The list is emptied before the first return, so clearing twice gives no placeholder back
    // twice.
    for (const PlacedReward& reward : std::exchange(placedRewards, {}))
        config.ReturnLevelRewardToPool(reward.rewardId, reward.placeholder);
}

// The result is written either way, as null when nothing fits. With layouts of one and three
// stars, a count of 2 finds none; of two layouts with the same count, the first in the list wins.
bool ROOT_BriefingPopup::TryGetManualLayout(std::size_t starCount, ROOT_ManualRewardsLayout*& layout) const {
    const auto fits = [starCount](const Ref<ROOT_ManualRewardsLayout>& one) {
        return one && one->rewards.size() == starCount;
    };
    const auto found = std::ranges::find_if(manualRewardsLayouts, fits);
    layout = found == manualRewardsLayouts.end() ? nullptr : found->Get();
    return layout;
}

/// Also those that a popup with other stars has left over.
void ROOT_BriefingPopup::DisableAllManualLayouts() {
    for (const Ref<ROOT_ManualRewardsLayout>& layout : manualRewardsLayouts)
        if (layout) layout->SetActive(false);
}

void ROOT_BriefingPopup::SetBriefingPopupForSingleplayer() {
    object->transform.SetSizeDelta(_originalSize);
    Control = ControlType::Singleplayer;
}

void ROOT_BriefingPopup::SetBriefingPopupForMultiplayer() {
    // Only the width changes: a popup of 900 by 700 becomes 1200 by 700.
    object->transform.SetSize({MultiplayerWidth, object->transform.Size().y});
    Control = ControlType::Multiplayer;
}

}  // namespace Root
