/*
 * Fills, opens and closes two popups that hand rewards to the player. Init or InitUnlockable
 * clears the old row, builds a new one and stores the callback of whoever grants the rewards; Open
 * then sets the look and lets the base open the popup. A click on a button takes the stored
 * callback out, runs it and closes the popup. The button's own animator is switched on while
 * filling and off while closing, so a popup that is used again has to be filled again first.
 */
#include "game/ui/popups/ROOT_RewardPopup.h"

#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_LangManager.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/SetShown.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ROOT_RewardPopup) {
    // These are used below without a null check. The animator files under FIELDS may be empty: the
    // button then keeps the file it has.
    NEEDS(rewardsParent, rewardPrefab, closeButton, headerPanel, backgroundPanel, itemBackground, claimButton,
          contentHeaderText, rewardDescription, unlockableRewardDescription);
    FIELDS(awardPanelSkinType, bundlePurchaseController, closeButtonController);
}
DESCRIBE(ROOT_TimelineRewardPopup) {
    NEEDS(rewardsParent, rewardPrefab, rewardButton, headerPanel);
}

namespace {

// The copy is made right under the parent, so rows stand in the order of the calls. A prefab
// without a picture or without a text is fine: that part is left out.
void AddReward(const Template<Object>& prefab, Object& parent, Sprite* picture, const std::string& caption) {
    const Object& reward = *prefab.Copy(&parent);
    if (auto* const image = reward.GetBelow<engine::Image>()) image->sprite = picture;
    if (auto* const text = reward.GetBelow<engine::Text>()) text->Set(caption);
}

void ShowHeader(const SkinablePanel& panel, bool on) {
    SetShown(panel.background, on);
    SetShown(panel.frame, on);
}

}  // namespace

void ROOT_RewardPopup::Created() {
    ROOT_Popup::Created();
    // Read before any Open can put the award skin on the panel, since Open needs the first skin to
    // go back to.
    defaultPanelSkin = headerPanel->SkinType();
}

void ROOT_RewardPopup::Started() {
    ROOT_Popup::Started();
    // Both buttons end in Take. Open leaves the close button usable only for several rewards, and
    // shows the claim button only for a single one.
    for (const Ref<engine::Button>& button : {closeButton, claimButton})
        button->clicked.Connect(this, &ROOT_RewardPopup::Take);
}

// What it shows

void ROOT_RewardPopup::Init(const Rewards& shown, const Action& onGetRewardCallback) {
    Init();
    // Show has to come before the loop: it empties the parent of old rows and sets the member that
    // the loop reads.
    Show(shown, onGetRewardCallback);
    for (const PlayerReward& reward : rewards)
        AddReward(rewardPrefab, *rewardsParent, reward.RewardIcon, reward.RewardQuantity);
}

void ROOT_RewardPopup::InitUnlockable(Sprite* icon, int quantity, const std::string& unlockableName,
                                      RewardType rewardType, const std::string& unlockableDescription,
                                      const Action& onGetRewardCallback) {
    // The stored entry keeps the bare number, while the caption gets a plus: a quantity of 3 is
    // shown as "+3", and 0 or less as no text at all.
    Show({{icon, std::to_string(quantity), {}, rewardType}}, onGetRewardCallback);
    AddReward(rewardPrefab, *rewardsParent, icon, quantity < 1 ? "" : "+" + std::to_string(quantity));
    const ROOT_LangManager& texts = *Managers::LangManager();
    contentHeaderText->Set(texts[unlockableName]);
    unlockableRewardDescription->Set(texts[unlockableDescription]);
}

void ROOT_RewardPopup::Show(const Rewards& shown, const Action& onGetRewardCallback) {
    // Close has switched this animator off, so it is switched on again before it is told to play.
    if (Animator* const animator = RewardAnimator()) {
        animator->SetEnabled(true);
        animator->Play("RewardPopup");
    }
    rewards = shown;
    onGetReward = onGetRewardCallback;
    Extensions::ClearAllChildrens(*rewardsParent);
    if (auto* const image = itemBackground->GetBelow<SkinableImage>(engine::Seek::All))
        image->SetSkin(ImageSkinType::F2PUnlockableAward);
}

// In this class only InitUnlockable writes the name and the story of an unlocked thing, so without
// this call they would still be there when the popup is next used for plain rewards.
void ROOT_RewardPopup::ClearText() const {
    for (const Ref<engine::Text>& text : {contentHeaderText, unlockableRewardDescription, rewardDescription})
        text->Set("");
}

// Open and closed

void ROOT_RewardPopup::Open(const RewardLook& look) {
    for (Object* const part : {backgroundPanel.Get(), itemBackground.Get(), claimButton->object})
        part->SetActive(look.isSingleReward);
    // For a single reward the claim button takes over, so this one is off whether or not the look
    // blocks it.
    closeButton->SetInteractable(!look.isSingleReward && !look.isButtonBlocked);
    // Set before ROOT_Popup::Open, which expects that what players can select is already decided.
    if (auto* const selectable = closeButton->object->Get<SelectableObject>())
        selectable->CanBeSelectedCustom = !look.isSingleReward;  // it lies below the other one
    rewardDescription->Set(look.popupDescription);
    SetShown(rewardDescription, !look.popupDescription.empty());
    if (header) header->Set(look.popupTitle);
    const PanelSkinType skin = look.isAwardTimeline ? awardPanelSkinType : defaultPanelSkin;
    headerPanel->SetSkin(skin);
    // The skin None hides the header even if the look asks for it.
    ShowHeader(*headerPanel, look.isHeaderActive && skin != PanelSkinType::None);
    ROOT_Popup::Open();
    // Comes after the base has opened the popup, so the index that is remembered is the one it has
    // when open.
    if (look.sibling) LieAbove(*look.sibling);
    const Ref<engine::AnimatorFile>& file = look.isPresentActive ? closeButtonController : bundlePurchaseController;
    Animator* const animator = RewardAnimator();
    if (animator && file) animator->SetFile(file);
}

// Leaving its old place shifts what lay above it down by one. From 2 with the sibling at 5, the
// sibling slips to 4 and index 5 is right above it; from 7 the sibling stays at 5 and the popup
// goes to 6.
void ROOT_RewardPopup::LieAbove(const Object& sibling) {
    startSiblingIndex = object->Index();
    object->SetIndex(sibling.Index() + (*startSiblingIndex < sibling.Index() ? 0 : 1));
    Managers::UIManager()->UpdatePopupDim();
}

void ROOT_RewardPopup::OnAnimationFinish() {
    ROOT_Popup::OnAnimationFinish();
    // The exchange empties the index, so the popup is put back once for each move, and one that
    // was never moved stays where it is.
    if (startSiblingIndex) object->SetIndex(*std::exchange(startSiblingIndex, std::nullopt));
}

// This way out calls Close and not Take, so the stored callback is not run by it.
Routine ROOT_RewardPopup::CloseLater(float delay) {
    co_await RealSeconds(delay);
    Close();
}

// The callback is taken out before it runs, so a second click or the Back key during the closing
// animation finds none and nothing is granted twice. Without a callback the popup just closes.
void ROOT_RewardPopup::Take() {
    if (const Action take = std::exchange(onGetReward, nullptr)) take();
    Close();
}

bool ROOT_RewardPopup::TryHandlingEscape() {
    Take();
    return true;
}

void ROOT_RewardPopup::Close() {
    ROOT_Popup::Close();
    if (Animator* const animator = RewardAnimator()) animator->SetEnabled(false);
}

// Null if the close button has no animator, so callers have to check.
Animator* ROOT_RewardPopup::RewardAnimator() const {
    return closeButton->object->Get<Animator>();
}

// From a script

void ROOT_TimelineRewardPopup::Started() {
    ROOT_Popup::Started();
    // The same rule as in Take: the callback leaves the member before it runs, so a second click
    // can't run it again.
    rewardButton->clicked.Connect(this, [this] {
        if (const auto take = std::exchange(onGetReward, nullptr)) take();
        Close();
    });
}

void ROOT_TimelineRewardPopup::Init(const Rewards& rewards, const std::function<void()>& onGetRewardCallback) {
    Init();
    onGetReward = onGetRewardCallback;
    if (auto* const animator = rewardButton->object->Get<Animator>()) animator->SetEnabled(true);
    Extensions::ClearAllChildrens(*rewardsParent);
    // Captions are shown just as the script gives them, without a plus.
    for (const auto& [picture, caption] : rewards) AddReward(rewardPrefab, *rewardsParent, picture, caption);
}

void ROOT_TimelineRewardPopup::Open(const std::string& popupTitle) {
    // There is no choice of skin here: the header shows at each opening, in the skin it already
    // has.
    ShowHeader(*headerPanel, true);
    if (header) header->Set(popupTitle);
    ROOT_Popup::Open();
}

void ROOT_TimelineRewardPopup::Close() {
    ROOT_Popup::Close();
    if (auto* const animator = rewardButton->object->Get<Animator>()) animator->SetEnabled(false);
}

}  // namespace Root
