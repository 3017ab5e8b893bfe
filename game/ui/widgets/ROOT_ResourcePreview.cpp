/*
 * Shows a resource's icon with no amount, one amount or two, in a look taken from a list of
 * presets. Each Init first prepares the icon and the starting sizes, then fills in the texts, and
 * applies the preset last, because placing the texts needs their final measures. The chosen preset
 * type is kept, so that a later switch between enough and not enough takes its skins from the same
 * preset. Presets come from a component on the same object, which is added if it is missing.
 */
#include "game/ui/widgets/ROOT_ResourcePreview.h"

#include <algorithm>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "game/core/Report.h"
#include "game/profile/ROOT_ResourceUIData.h"
#include "game/ui/SetShown.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {

DESCRIBE(ResourcePreviewSettingsPreset) {
    FIELDS(ResourcePreviewVariant, counterPosition, counterOffset, skinTypeEnough, skinTypeNotEnough,
           skinTypeAfterDivider, localScale, previewSize, fontSize, useOutline, useBackgroundImage,
           backgroundImage);
}
DESCRIBE(ROOT_ResourcePreviewSettingPresets) {
    FIELDS(presets);
}
DESCRIBE(ROOT_ResourcePreview) {
    // The parts named as needed are used below without a null check.
    NEEDS(resourceAmountTextsContainer, resourceIconImage, separatorText, resourceAmountText, resourceAmountText1);
    FIELDS(ResourceName, backgroundImage);
}

// Presets

const ResourcePreviewSettingsPreset& ROOT_ResourcePreviewSettingPresets::GetPreset(ResourcePreviewSettings preset) {
    const auto find = [this](ResourcePreviewSettings wanted) {
        return std::ranges::find(presets, wanted, &ResourcePreviewSettingsPreset::ResourcePreviewVariant);
    };
    if (const auto own = find(preset); own != presets.end()) return *own;
    Report::Log(
        "ROOT_ResourcePreviewPrefab tried to apply setting for '{0}', but preset for it is not set in "
        "ROOT_ResourcePreviewSettingPresets component, now trying to apply default",
        engine::NameOf(preset));
    if (const auto usual = find(ResourcePreviewSettings::Default); usual != presets.end()) return *usual;
    Report::InspectorError(
        "ROOT_ResourcePreviewSettingPresets does not have default settings preset for ROOT_ResourcePreviewPrefab");
    // The new entry is default constructed, so its variant is Default: the next lookup that fails
    // finds it as the usual one and adds no second. The returned reference points into the vector
    // and holds only until that grows or is changed.
    return presets.emplace_back();
}

const ResourcePreviewSettingsPreset& ROOT_ResourcePreview::Preset() {
    auto* presets = object->Get<ROOT_ResourcePreviewSettingPresets>();
    if (!presets) presets = &object->Add<ROOT_ResourcePreviewSettingPresets>();
    return presets->GetPreset(_resourcePreviewSettingType);
}

void ROOT_ResourcePreview::ChangeSettingPreset(ResourcePreviewSettings preset) {
    _resourcePreviewSettingType = preset;
    Apply(Preset());
}

void ROOT_ResourcePreview::Apply(const ResourcePreviewSettingsPreset& preset) {
    ChangeTextSkin(preset.skinTypeEnough, preset.skinTypeAfterDivider);
    ChangeFontSize(preset.fontSize);
    ChangeTextPosition(preset.counterPosition, preset.counterOffset);
    ChangeLocalScale(preset.localScale);
    // A preset without a picture leaves the one held now, which may come from an earlier preset.
    if (preset.backgroundImage) backgroundImage = preset.backgroundImage;
    if (preset.useBackgroundImage) SetShown(backgroundImage, true);
    if (preset.useOutline) ToggleOutline();
    // Added last, because ChangeTextPosition sets the size afresh from the starting size and would
    // wipe out the extra. For the same reason the extra doesn't pile up when presets are applied
    // repeatedly. Both directions must be above zero: {20, 0} adds nothing.
    if (preset.previewSize.x > 0 && preset.previewSize.y > 0)
        object->transform.SetSizeDelta(object->transform.SizeDelta() + preset.previewSize);
}

// What it shows

void ROOT_ResourcePreview::Init(const std::string& resourceName, ResourcePreviewSettings preset) {
    Prepare(resourceName);
    // Has to follow Prepare, which switches the amount on.
    resourceAmountText->object->SetActive(false);
    ChangeSettingPreset(preset);
}

void ROOT_ResourcePreview::Init(const std::string& resourceName, std::int64_t amount,
                                ResourcePreviewSettings preset) {
    Prepare(resourceName);
    // Set before the preset is applied, since that measures the texts to size and place the
    // preview.
    ChangeAmountText(amount);
    ChangeSettingPreset(preset);
}

void ROOT_ResourcePreview::Init(const std::string& resourceName, std::int64_t amount, std::int64_t ofAmount,
                                ResourcePreviewSettings preset) {
    Prepare(resourceName);
    separatorText->object->SetActive(true);
    resourceAmountText1->object->SetActive(true);
    ChangePartialAmountText(amount, ofAmount);
    ChangeSettingPreset(preset);
}

void ROOT_ResourcePreview::Prepare(const std::string& resourceName) {
    ResourceName = resourceName;
    // Taken on the first call only. By the next one a preset may have changed these sizes, and
    // reading them again would make the changed values the new originals.
    if (fullFontSizes.empty()) {
        _startDeltaSize = object->transform.SizeDelta();
        fullFontSizes = {resourceAmountText->size, separatorText->size, resourceAmountText1->size};
    }
    resourceAmountText->object->SetActive(true);
    ROOT_ResourceUIData* look = nullptr;
    if (Managers::UIManager()->GameSkin()->TryGetResourceUIData(resourceName, look))
        resourceIconImage->sprite = look->Icon();
    else
        Report::Error("No scriptable object with this resource name - {0} found!", resourceName);
    // Takes back what ChangeTextPosition does for the Right position, so that the container fits
    // its texts again before the next preset is applied.
    if (auto* const fitter = resourceAmountTextsContainer->Get<engine::SizeFitter>()) fitter->fitsWidth = true;
}

void ROOT_ResourcePreview::ChangeAmountText(std::int64_t amount) const {
    resourceAmountText->Set(std::to_string(amount));
}

void ROOT_ResourcePreview::ChangePartialAmountText(std::int64_t amount, std::int64_t ofAmount) const {
    ChangeAmountText(amount);
    resourceAmountText1->Set(std::to_string(ofAmount));
}

void ROOT_ResourcePreview::ToggleIfResourceEnoughOrNotState(bool isEnough) {
    const ResourcePreviewSettingsPreset& preset = Preset();
    // Only the amount changes its skin; the separator and the second amount keep theirs.
    ChangeTextSkin(isEnough ? preset.skinTypeEnough : preset.skinTypeNotEnough);
    ChangeFontSize(preset.fontSize);
}

// How it looks

void ROOT_ResourcePreview::ChangeTextColor(const Color& color) const {
    resourceAmountText->color = color;
}

void ROOT_ResourcePreview::ChangeTextSkin(TextSkinType skin) const {
    resourceAmountText->SetSkin(skin);
}

void ROOT_ResourcePreview::ChangeTextSkin(TextSkinType amountSkin, TextSkinType otherSkin) const {
    resourceAmountText->SetSkin(amountSkin);
    resourceAmountText1->SetSkin(otherSkin);
    separatorText->SetSkin(otherSkin);
}

void ROOT_ResourcePreview::ChangeFontSize(int size) const {
    const std::array texts{resourceAmountText, separatorText, resourceAmountText1};
    // The order of the texts must match the order in which Prepare stored their sizes. With a size
    // below 1, at() throws if Prepare has never run.
    for (std::size_t i = 0; i < texts.size(); ++i)
        texts[i]->size = size > 0 ? static_cast<float>(size) : fullFontSizes.at(i);
}

void ROOT_ResourcePreview::ToggleResourceIcon(bool on) const {
    SetShown(resourceIconImage, on);
}

void ROOT_ResourcePreview::ToggleOutline() const {
    constexpr float width = 4;
    resourceAmountText->outline = resourceAmountText->outline > 0 ? 0 : width;
}

void ROOT_ResourcePreview::ChangeSize(Vector2 by) const {
    // All three parts get the same size, worked out from the preview's own: at 100 x 40, a change
    // of {10, 0} makes each of them 110 x 40, whatever the text and the icon measured before.
    const Vector2 size = object->transform.SizeDelta() + by;
    for (Object* const part : {object, resourceAmountText->object, resourceIconImage->object})
        part->transform.SetSizeDelta(size);
}

void ROOT_ResourcePreview::ChangeLocalScale(Vector2 scale) const {
    for (Object* const part : {object, resourceAmountText->object, resourceIconImage->object})
        part->transform.SetScale(scale);
}

/// The whole is as large as the picture and the texts together, and both stay inside.
void ROOT_ResourcePreview::ChangeTextPosition(ResourcePreviewPosition position, Vector2 offset) const {
    using enum ResourcePreviewPosition;
    // Forces the layout now, because the texts, skins or font size may have just changed and the
    // container is measured on the next line.
    engine::LayoutNow(*resourceAmountTextsContainer);
    const Vector2 texts = resourceAmountTextsContainer->transform.Size();
    const Vector2 icon = resourceIconImage->object->transform.Size();
    const bool isBeside = position == Left || position == Right;
    const float side = position == Up || position == Right ? 1 : -1;
    const Vector2 way = isBeside ? Vector2{side, 0} : Vector2{0, side};
    // The whole grows only along the axis on which the texts stand. For Up the way is {0, 1}: a
    // starting size of 40 x 40 with texts of 60 x 20 becomes 40 x 60, the texts move up by 10 plus
    // the offset, and the icon moves down by half its height. Starting from the stored size keeps
    // repeated calls from adding up.
    object->transform.SetSizeDelta(_startDeltaSize + texts * Vector2{std::abs(way.x), std::abs(way.y)});
    resourceAmountTextsContainer->transform.SetAnchoredPosition(way * texts / 2 + offset);
    resourceIconImage->object->transform.SetAnchoredPosition(-way * icon / 2);
    if (position == Right) {
        if (auto* const fitter = resourceAmountTextsContainer->Get<engine::SizeFitter>()) fitter->fitsWidth = false;
        resourceAmountText1->align = engine::TextAlign::Left;
    }
}

std::string ROOT_ResourcePreview::GetColorHexValue(const Color& color) {
    // Clamping keeps each channel within two hex digits, and the cast cuts off the fraction: 0.5
    // becomes 127.5, then 127, which is 7F. Alpha is left out.
    const auto channel = [](float share) { return static_cast<int>(engine::Clamp01(share) * 255); };
    return fmt::format("#{:02X}{:02X}{:02X}", channel(color.r), channel(color.g), channel(color.b));
}

}  // namespace Root
