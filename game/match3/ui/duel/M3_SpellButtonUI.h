#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/data/Event.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/battle/ManasConfig.h"
#include "game/match3/ui/duel/SpellSprites.h"

namespace engine {
class Text;
}
namespace Root {
class Button;
class SkinableButton;
class SkinableImage;
class SkinablePanel;
class SkinableSlider;
}  // namespace Root

namespace Match3 {

class FadingHint;
class M3_ManaCostUI;
class M3_Spell;

/// The button of a spell: what it costs, how much of that is there, and whether it can be cast now. A small button
/// beside it explains what it does; without a pointer, both are one place to go to. Opponents cast by themselves:
/// theirs only show it.
class M3_SpellButtonUI : public Component, public SpellSprites {
    DESCRIBED(M3_SpellButtonUI, Component)
public:
    Ref<engine::Text> spellNameText;
    Ref<Root::SkinableButton> button;
    Ref<Root::SkinableButton> hintButton;
    Ref<Root::SkinablePanel> hintDescriptionPanel;  ///< in a group that fades
    Ref<Object> manaCostsParent;
    Template<M3_ManaCostUI> manaCostTemplate;
    Ref<Root::SkinableSlider> _abilityReadinessSlider;
    Ref<Root::SkinableImage> activeSpellIndicator;
    // The names were swapped once, and files keep them.
    Color lackingMana;  ///< of a cost that is covered
    Color hasMana;      ///< of one that isn't
    engine::Event<> onReady;

    void Init(M3_Spell& spellToShow, bool reverseButtonUI);
    M3_Spell* VisualizedSpell() const { return visualizedSpell; }
    Root::Button* Button() const;
    Root::Button* HintButton() const;
    /// In the player's language, with the numbers that hold now.
    static std::string DescriptionOf(const M3_Spell& spell);

    /// In the present language.
    void ShowTexts();
    void UpdateButtonState();
    void UpdateSpellTextColor() const;
    void ToggleButtonActive(bool active);
    /// For the player whose turn it is not, in a game for two.
    void SetInteractable(bool value) const;
    void HideHint() const;

private:
    void ShowName();
    void SetHintButton();
    void ReverseSpellUI() const;
    void CreateSpell(const Manas& manaCosts);
    void TellReadiness();
    void SetAsActive();
    void SetAsNotActive();
    FadingHint* Hint() const;

    void InvokeButtonAction();
    void CastSpell() const;
    void OnHintButtonClick();

    Ref<M3_Spell> visualizedSpell;
    OrderedMap<Ref<ManaConfig>, Ref<M3_ManaCostUI>> manaObjects;
    bool isReadinessShown = false;  ///< it costs enough for a bar that fills
    bool isReady = false;
};

}  // namespace Match3
