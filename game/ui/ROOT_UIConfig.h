#pragma once

#include <memory>
#include <string>
#include <tuple>
#include <unordered_map>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/IConfig.h"
#include "game/ui/skins/SkinTypes.h"
#include "game/ui/skins/Skins.h"
#include "game/ui/widgets/ROOT_Clock.h"

namespace Root {

class LevelRewardUIData;
class ROOT_LoadingScreen;
class ROOT_MinigamesPreviews;
class ROOT_ResourceUIData;
class ROOT_ResourceUIDataCollection;
class ROOT_RewardPlaceholderPool;
class RewardPlaceHolder;
class SkinTemplate;

/// The look that belongs to a kind of key.
template <class Key>
struct SkinOf;
// clang-format off
template <> struct SkinOf<ButtonSkinType> { using Type = ButtonSkin; };
template <> struct SkinOf<TextSkinType> { using Type = TextSkin; };
template <> struct SkinOf<ImageSkinType> { using Type = ImageSkin; };
template <> struct SkinOf<PanelSkinType> { using Type = PanelSkin; };
template <> struct SkinOf<SliderSkinType> { using Type = SliderSkin; };
template <> struct SkinOf<ScrollbarSkinType> { using Type = ScrollbarSkin; };
template <> struct SkinOf<CheckboxSkinType> { using Type = CheckboxSkin; };
template <> struct SkinOf<AnimationSkinType> { using Type = AnimationSkin; };
// clang-format on

/// What a designer decides for all screens: how resources look, a few scales and names, and above all the skins.
/// Those are shown by models, widgets that stand beside it in the configuration's scene and are read at the start.
/// A place may have another configuration of this kind, whose skins then go first.
class ROOT_UIConfig : public Component, public IConfig {
    DESCRIBED(ROOT_UIConfig, Component)
public:
    /// The game's own; none before its start is done.
    static const ROOT_UIConfig* Current();

    ROOT_Clock::ClockType clockType = ROOT_Clock::ClockType::Clock;
    float levelButtonsDefaultScale = 0.8F;
    float defaultLocationMarkerScale = 1;
    float selectedLocationMarkerScale = 1;
    float currentLocationMarkerScale = 1;
    float lockedLocationMarkerScale = 1;
    float unlockedLocationMarkerScale = 1;
    Ref<Sprite> boosterDefaultLockSprite;
    Ref<Sprite> boosterShopGameplayIcon;
    std::vector<Ref<Sprite>> payoutSpritesFlying;
    std::vector<Ref<LevelRewardUIData>> levelRewardUIs;
    Ref<ROOT_ResourceUIDataCollection> resourcesUIDataCollection;
    Template<ROOT_LoadingScreen> LoadingScreenPrefab;
    std::vector<std::string> spendWarningResourcesNames;  ///< spending these is confirmed first
    std::string animationIdle = "idle";
    std::string animationAmbient = "ambient";
    std::string animationWalk = "walk";
    Ref<ROOT_MinigamesPreviews> minigamesPreviews;

    /// Reads the models and makes these skins the game's. Once, at the start.
    void Init() override;
    /// Reads texts and pictures again.
    void RefreshTemplates();

    /// None for a key that no model has.
    template <class Key>
    const auto* FindSkin(Key key) const {
        const auto& skins = std::get<Skins<Key>>(allSkins);
        const auto found = skins.find(key);
        return found == skins.end() ? nullptr : &found->second;
    }
    /// For the models: the skin of the key, a new one if need be.
    template <class Key>
    auto& MakeSkin(Key key) {
        return std::get<Skins<Key>>(allSkins)[key];
    }

    bool TryGetResourceUIData(const std::string& resourceName, ROOT_ResourceUIData*& data) const;
    /// Empty without a collection.
    std::vector<Ref<ROOT_ResourceUIData>> AllResourceUIData() const;

    bool TryGetLevelRewardUIData(const std::string& rewardId, LevelRewardUIData*& data) const;
    /// Whoever takes a placeholder gives it back under the same id.
    bool TryGetLevelRewardPool(const std::string& rewardId, ROOT_RewardPlaceholderPool*& pool) const;
    void ReturnLevelRewardToPool(const std::string& rewardId, RewardPlaceHolder* placeholder) const;

    bool UseMinigamesPreviews() const;
    bool TryGetMinigamePreviewSprite(const std::string& levelId, Sprite*& sprite) const;
    bool TryGetMinigamePreviewLocation(const std::string& levelId, std::string& path) const;

private:
    template <class Key>
    using Skins = std::unordered_map<Key, typename SkinOf<Key>::Type>;

    void PrepareLevelRewardsUIData();
    void PrepareResourcesUIData();

    std::tuple<Skins<ButtonSkinType>, Skins<TextSkinType>, Skins<ImageSkinType>, Skins<PanelSkinType>,
               Skins<SliderSkinType>, Skins<ScrollbarSkinType>, Skins<CheckboxSkinType>, Skins<AnimationSkinType>>
        allSkins;
    std::vector<Ref<SkinTemplate>> skinTemplates;
    std::unordered_map<std::string, Ref<ROOT_ResourceUIData>> resourceNameToUIData;
    std::unordered_map<std::string, Ref<LevelRewardUIData>> rewardNameToUIData;
    std::unordered_map<std::string, std::shared_ptr<ROOT_RewardPlaceholderPool>> rewardNameToObjectPool;
};

}  // namespace Root
