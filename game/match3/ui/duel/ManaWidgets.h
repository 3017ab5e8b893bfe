#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/battle/ManasConfig.h"

namespace engine {
class Image;
class Slider;
class Text;
}  // namespace engine

namespace Match3 {

class M3_Character;

/// How much somebody in a duel has of one kind of mana.
class M3_ManaSliderUI : public Component {
    DESCRIBED(M3_ManaSliderUI, Component)
public:
    Ref<engine::Slider> manaSlider;
    Ref<engine::Text> manaCount;

    void SetMaxValue(std::uint32_t maxValue) const;
    void UpdateSliderValue(float value) const;
};

/// How much of one kind a spell costs.
class M3_ManaCostUI : public Component {
    DESCRIBED(M3_ManaCostUI, Component)
public:
    Ref<engine::Image> manaImage;
    Ref<engine::Text> costText;

    void Init(const Ref<Sprite>& manaSprite, std::uint32_t manaCost) const;
    void ChnageTextColor(const Color& color) const;
};

/// The mana of one side. Only kinds are shown that its spells cost.
struct ManaSliderStorage {
    struct ManaSliderData {
        RECORD(ManaSliderData)
        Ref<ManaConfig> manaConfig;
        Ref<M3_ManaSliderUI> sliderUI;
    };
    RECORD(ManaSliderStorage)
    std::vector<ManaSliderData> slidersData;

    void SetupSliders(const M3_Character& character) const;
    void UpdateSliders(const M3_Character& character) const;
    /// False when it isn't shown.
    bool TryGetManaSlider(const Ref<ManaConfig>& mana, M3_ManaSliderUI*& slider) const;
};

}  // namespace Match3
