/*
 * Shows mana as bars with a count and as costs on spell buttons. For the bars of one side,
 * SetupSliders comes first: it picks the visible kinds and sets their upper ends, which
 * UpdateSliders then needs for its text.
 */
#include "game/match3/ui/duel/ManaWidgets.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/spells/M3_Spell.h"

namespace Match3 {

DESCRIBE(M3_ManaSliderUI) {
    NEEDS(manaSlider, manaCount);
}
DESCRIBE(M3_ManaCostUI) {
    NEEDS(manaImage, costText);
}
DESCRIBE(ManaSliderStorage::ManaSliderData) {
    FIELDS(manaConfig, sliderUI);
}
DESCRIBE(ManaSliderStorage) {
    FIELDS(slidersData);
}

void M3_ManaSliderUI::SetMaxValue(std::uint32_t maxValue) const {
    manaSlider->most = static_cast<float>(maxValue);
}

void M3_ManaSliderUI::UpdateSliderValue(float value) const {
    manaSlider->Set(value);
    // The text drops fractions while the bar keeps them: 2.7 of 5 reads "2/5".
    manaCount->Set(std::to_string(static_cast<int>(value)) + "/" +
                   std::to_string(static_cast<int>(manaSlider->most)));
}

void M3_ManaCostUI::Init(const Ref<Sprite>& manaSprite, std::uint32_t manaCost) const {
    manaImage->sprite = manaSprite;
    costText->Set(std::to_string(manaCost));
}

void M3_ManaCostUI::ChnageTextColor(const Color& color) const {
    costText->color = color;
}

void ManaSliderStorage::SetupSliders(const M3_Character& character) const {
    for (const ManaSliderData& one : slidersData) {
        if (!one.sliderUI) continue;
        // One spell that costs this kind is enough to show its bar; a character without spells
        // hides them all.
        one.sliderUI->object->SetActive(
            std::ranges::any_of(character.SpellsForThisCharacter,
                                [&one](const auto& spell) { return spell->GetCostForMana(one.manaConfig) > 0; }));
        one.sliderUI->SetMaxValue(character.GetMaxMana(one.manaConfig));
    }
}

void ManaSliderStorage::UpdateSliders(const M3_Character& character) const {
    float value = 0;
    // Where the character gives no value for a kind, its bar keeps what it showed before.
    for (const ManaSliderData& one : slidersData)
        if (one.sliderUI && character.TryGetManaValue(one.manaConfig, value))
            one.sliderUI->UpdateSliderValue(value);
}

// The slider is written in either case: null for an unknown kind, but a hidden bar is still handed
// out along with false.
bool ManaSliderStorage::TryGetManaSlider(const Ref<ManaConfig>& mana, M3_ManaSliderUI*& slider) const {
    const auto found = std::ranges::find(slidersData, mana, &ManaSliderData::manaConfig);
    slider = found == slidersData.end() ? nullptr : found->sliderUI.Get();
    return slider && slider->object->IsActiveSelf();
}

}  // namespace Match3
