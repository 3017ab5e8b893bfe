#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "game/Forward.h"
#include "game/ui/popups/ROOT_Popup.h"

namespace engine {
class Image;
}

namespace Root {

class ROOT_ManualRewardsLayout;
class RewardPlaceHolder;

/// Shown before a level: what can be won in it, a button to play and one to go back. The briefing manager and the
/// genres fill it; the popup only holds, places and clears what they put in.
class ROOT_BriefingPopup : public ROOT_Popup {
    DESCRIBED(ROOT_BriefingPopup, ROOT_Popup)
public:
    using Action = std::function<void()>;

    Ref<engine::Text> noGameplayHeader;  ///< of a level that is only told
    Ref<engine::Text> levelNumber;
    Ref<engine::Button> playButton;
    Ref<Object> mainLayout;  ///< takes the external panels
    Ref<Object> levelRewardsMainParent;
    Ref<Object> mainRewardsParent;
    Ref<Object> bonusRewardsParent;
    Ref<Object> additionalRewardsParent;
    Ref<engine::Image> levelPreview;
    bool customMainRewardsLayouts = false;  ///< the stars stand in layouts made by hand
    std::vector<Ref<ROOT_ManualRewardsLayout>> manualRewardsLayouts;
    // Diamonds that can still be won
    std::vector<Ref<Object>> diamondAwardForStars;
    Ref<Object> diamondAwardForCritter;
    Ref<Object> diamondAwardForObjective;
    // The coins for each star
    Ref<engine::Text> starLeftRewardAmount;
    Ref<engine::Text> starMiddleRewardAmount;
    Ref<engine::Text> starRightRewardAmount;

    std::string CurrentlyShownLevelID;  ///< empty when closed

    void Started() override;
    using ROOT_Popup::Open;
    /// The way back closes it too. Without an action for its end, that of the last opening stays.
    void Open(const std::string& levelId, Action onBack, Action onClose);
    void Close() override;
    void Close(bool instant) override;
    void Return() override;
    virtual void OnStartClickCallback();
    void InitPlayButton(Action onPlay);

    void SetLevelText(const std::string& text);
    void ToggleLevelText(bool show);
    void SetNoGameplayHeaderText(const std::string& text);
    void ToggleNoGameplayHeader(bool show);
    void SetLevelPreviewSprite(Sprite* sprite);
    void ToggleLevelPreview(bool show);
    void ToggleBonusRewardParent(bool show);
    void ToggleAdditionalRewardParent(bool show);
    void ActivateDiamondsOnStars(int star, bool show);
    void ActivateDiamondsOnCritterObjective(bool critter, bool objective);
    void SetStarRewardsAmount(const std::string& levelId);

    // They take placeholders from the pools, which get them back when the popup is cleared.
    void SetupMainReward(RewardPlaceHolder& reward, const std::string& rewardId);
    void SetupBonusReward(RewardPlaceHolder& reward, const std::string& rewardId);
    void SetupAdditionalReward(RewardPlaceHolder& reward, const std::string& rewardId);
    void ClearUI();
    /// The one with exactly so many stars.
    bool TryGetManualLayout(std::size_t starCount, ROOT_ManualRewardsLayout*& layout) const;
    void DisableAllManualLayouts();

    void SetBriefingPopupForSingleplayer();
    void SetBriefingPopupForMultiplayer();

private:
    /// A placeholder on loan, and the pool that it belongs to.
    struct PlacedReward {
        Ref<RewardPlaceHolder> placeholder;
        std::string rewardId;
    };
    static constexpr float MultiplayerWidth = 1200;

    void SetupReward(RewardPlaceHolder& reward, const std::string& rewardId, Object* parent);
    void TellClosed();

    std::vector<PlacedReward> placedRewards;
    Action onPlay;
    Action onBack;
    Action _onCloseAction;
    Vector2 _originalSize;
    bool isBriefing = false;  ///< until the action for its end has run
};

/// Of a game for two.
class ROOT_BriefingPopupMultiplayer : public ROOT_BriefingPopup {
    DESCRIBED(ROOT_BriefingPopupMultiplayer, ROOT_BriefingPopup)
};

}  // namespace Root
