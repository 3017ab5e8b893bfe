#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/motion/AnimatorFile.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Template.h"
#include "game/ui/flying/ROOT_RewardManager.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/skins/SkinTypes.h"

namespace Root {

class SkinablePanel;

/// How a RewardPopup looks this time.
struct RewardLook {
    std::string popupTitle;
    std::string popupDescription;
    bool isAwardTimeline = false;  ///< from a script, with a header of its own
    bool isSingleReward = false;   ///< which is claimed, where several are taken
    bool isHeaderActive = true;
    bool isPresentActive = false;  ///< wrapped up
    Ref<Object> sibling;           ///< the popup lies right above this one
    bool isButtonBlocked = false;
};

/// Shows what the player gets, as a row of pictures with amounts, or one thing that was unlocked, with its story. A
/// button takes it: whoever grants the rewards hears of that.
class ROOT_RewardPopup : public ROOT_Popup {
    DESCRIBED(ROOT_RewardPopup, ROOT_Popup)
public:
    using Rewards = ROOT_RewardManager::Rewards;
    using Action = std::function<void()>;

    Ref<Object> rewardsParent;
    Template<Object> rewardPrefab;  ///< with a picture and a text
    Ref<engine::Button> closeButton;
    Ref<SkinablePanel> headerPanel;
    // Only for a single reward
    Ref<Object> backgroundPanel;
    Ref<Object> itemBackground;
    Ref<engine::Button> claimButton;
    Ref<engine::Text> contentHeaderText;
    Ref<engine::Text> rewardDescription;
    Ref<engine::Text> unlockableRewardDescription;
    PanelSkinType awardPanelSkinType{};
    // Of the button's animator, without and with a present
    Ref<engine::AnimatorFile> bundlePurchaseController;
    Ref<engine::AnimatorFile> closeButtonController;

    using ROOT_Popup::Init;
    void Init(const Rewards& rewards, const Action& onGetRewardCallback);
    /// Its name and its description are ids of texts.
    void InitUnlockable(Sprite* icon, int quantity, const std::string& unlockableName, RewardType rewardType,
                        const std::string& unlockableDescription, const Action& onGetRewardCallback);
    using ROOT_Popup::Open;
    void Open(const RewardLook& look);
    /// In seconds of real time.
    Running CloseAfter(float delay) { return Start(CloseLater(delay)); }
    void ClearText() const;

    void Created() override;
    void Started() override;
    using ROOT_Popup::Close;
    void Close() override;
    /// From then on it lies where it did before.
    void OnAnimationFinish() override;
    /// The Back key takes the rewards too: nobody loses any.
    bool TryHandlingEscape() override;

private:
    void Show(const Rewards& shown, const Action& onGetRewardCallback);
    void Take();
    void LieAbove(const Object& sibling);
    Routine CloseLater(float delay);
    Animator* RewardAnimator() const;

    Rewards rewards;
    Action onGetReward;
    PanelSkinType defaultPanelSkin{};
    std::optional<int> startSiblingIndex;  ///< while it lies elsewhere
};

/// The same in short, for what a script gives.
class ROOT_TimelineRewardPopup : public ROOT_Popup {
    DESCRIBED(ROOT_TimelineRewardPopup, ROOT_Popup)
public:
    /// By picture, each with its caption.
    using Rewards = std::vector<std::pair<Ref<Sprite>, std::string>>;

    Ref<Object> rewardsParent;
    Template<Object> rewardPrefab;
    Ref<engine::Button> rewardButton;
    Ref<SkinablePanel> headerPanel;

    using ROOT_Popup::Init;
    void Init(const Rewards& rewards, const std::function<void()>& onGetRewardCallback);
    using ROOT_Popup::Open;
    void Open(const std::string& popupTitle);

    void Started() override;
    using ROOT_Popup::Close;
    void Close() override;
    bool TryHandlingEscape() override { return false; }

private:
    std::function<void()> onGetReward;
};

}  // namespace Root
