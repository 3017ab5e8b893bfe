#pragma once

#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/ui/skins/SkinTypes.h"

namespace Root {

class SkinableImage;
class SkinableText;

/// Where a resource is shown, by which its look is chosen.
enum class ResourcePreviewSettings {
    Default,
    AcademyUpgrade,
    Merchant,
    CB_chest,
    CB_keyOffer,
    ProduceItemPanel,
    SlotUpgradePanel,
    UpgradeBuildingPopup,
    ItemProductionPanelUpgrade,
    TimeEventTaskPanel,
    ConfirmationRewardsPopup,
    SuitcaseExpandPanel,
    StudentPanel,
    ProductionSlotExchange
};

/// On which side of the picture the amount stands.
enum class ResourcePreviewPosition { Up, Down, Left, Right };

struct ResourcePreviewSettingsPreset {
    RECORD(ResourcePreviewSettingsPreset)
    ResourcePreviewSettings ResourcePreviewVariant = ResourcePreviewSettings::Default;
    ResourcePreviewPosition counterPosition = ResourcePreviewPosition::Down;
    Vector2 counterOffset;
    TextSkinType skinTypeEnough = TextSkinType::CoinsCount;
    TextSkinType skinTypeNotEnough = TextSkinType::CoinsCount;
    TextSkinType skinTypeAfterDivider = TextSkinType::CoinsCount;
    Vector2 localScale{1, 1};
    Vector2 previewSize;  ///< more than usual, if it is more in both directions
    int fontSize = 34;    ///< 0: as the texts were made
    bool useOutline = false;
    bool useBackgroundImage = false;
    Ref<SkinableImage> backgroundImage;  ///< none: the preview's own
};

/// The looks that the ResourcePreview beside it can have.
class ROOT_ResourcePreviewSettingPresets : public Component {
    DESCRIBED(ROOT_ResourcePreviewSettingPresets, Component)
public:
    std::vector<ResourcePreviewSettingsPreset> presets;

    /// The default one stands in for one that is missing.
    const ResourcePreviewSettingsPreset& GetPreset(ResourcePreviewSettings preset);
};

/// A resource with its amount, "12", or with a part of it, "3/10".
class ROOT_ResourcePreview : public Component {
    DESCRIBED(ROOT_ResourcePreview, Component)
public:
    std::string ResourceName;
    Ref<Object> resourceAmountTextsContainer;
    Ref<SkinableImage> resourceIconImage;
    Ref<SkinableImage> backgroundImage;
    Ref<SkinableText> separatorText;
    Ref<SkinableText> resourceAmountText;
    Ref<SkinableText> resourceAmountText1;

    void Init(const std::string& resourceName, ResourcePreviewSettings preset);
    void Init(const std::string& resourceName, std::int64_t amount, ResourcePreviewSettings preset);
    void Init(const std::string& resourceName, std::int64_t amount, std::int64_t ofAmount,
              ResourcePreviewSettings preset);
    void ChangeAmountText(std::int64_t amount) const;
    void ChangePartialAmountText(std::int64_t amount, std::int64_t ofAmount) const;

    void ChangeSettingPreset(ResourcePreviewSettings preset);
    void ToggleIfResourceEnoughOrNotState(bool isEnough);
    void ChangeTextColor(const Color& color) const;
    void ChangeTextSkin(TextSkinType skin) const;
    void ChangeTextSkin(TextSkinType amountSkin, TextSkinType otherSkin) const;
    /// Anything below 1 is the size that the texts were made with.
    void ChangeFontSize(int size) const;
    void ToggleResourceIcon(bool on) const;
    void ToggleOutline() const;
    void ChangeSize(Vector2 by) const;
    void ChangeLocalScale(Vector2 scale) const;
    void ChangeTextPosition(ResourcePreviewPosition position, Vector2 offset) const;
    /// "#FF7F00"
    static std::string GetColorHexValue(const Color& color);

private:
    void Prepare(const std::string& resourceName);
    const ResourcePreviewSettingsPreset& Preset();
    void Apply(const ResourcePreviewSettingsPreset& preset);

    ResourcePreviewSettings _resourcePreviewSettingType = ResourcePreviewSettings::Default;
    Vector2 _startDeltaSize;
    std::vector<float> fullFontSizes;  ///< of the amount, the separator and the other amount
};

}  // namespace Root
