#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/match3/ui/duel/ManaWidgets.h"
#include "game/match3/ui/duel/SpellSprites.h"

namespace engine {
class Image;
}
namespace Root {
class Button;
}

namespace Match3 {

class FadingHint;
class M3_Character;
class M3_Spell;
class M3_SpellButtonUI;
class M3_TurnCountDown;

/// The panel of one side of a duel: name, hearts, mana, fire and ice, its spells, what lasts for some turns, and a
/// flag when it is its turn. It follows the events of the duel. The right one may be mirrored as a whole; its texts
/// are turned back then.
class M3_CharacterStatsUI : public Component, public SpellSprites {
    DESCRIBED(M3_CharacterStatsUI, Component)
public:
    using Timer = std::shared_ptr<M3_TurnCountDown>;

    Ref<engine::Text> characterNameText;
    Ref<engine::Slider> characterHealthSlider;
    Ref<engine::Slider> lostHealthSlider;  ///< what has just gone is seen for a moment
    Ref<engine::Text> healthAmountDisplayText;
    ManaSliderStorage manaSliders;
    Ref<Object> manaParent;
    Ref<engine::Slider> fireSlider;
    Ref<Object> fireResistIcon;
    Ref<FadingHint> hintFireParent;
    Ref<engine::Slider> iceSlider;
    Ref<Object> iceResistIcon;
    Ref<FadingHint> hintIceParent;
    Ref<Object> spellsParent;
    Ref<Object> passiveSpellsParent;       ///< for what doesn't end
    Ref<Object> passiveComboSpellsParent;  ///< for what lasts some turns
    Template<M3_SpellButtonUI> SpellButtonUITemplate;
    Template<Root::Button> PassiveSpellButtonUITemplate;
    Ref<FadingHint> passiveSpellInfoPanel;
    Ref<engine::Text> passiveSpellInfoText;
    Ref<engine::Text> spellStatusesText;
    Ref<engine::Image> switchIcon;  ///< the gamepad's button that leads here
    Ref<Object> turnIndicator;
    Ref<Object> turnFlag;
    Ref<engine::Text> turnFlagText;
    bool _reverseButtonUI = false;  ///< it is mirrored

    void Created() override;
    void SetCharacterToRead(M3_Character& character);
    M3_Character* CharacterReading() const { return characterToRead; }

    // Icons for what lasts, one for each id
    void CreateBuffEffectUI(const std::string& buffID, M3_Spell& spell, const Timer& timer);
    void CreateBuffEffectUI(const std::string& buffID, const std::string& descriptionKey, const Timer& timer);
    void RemoveBuffEffectUI(const std::string& buffID);
    std::vector<Root::Button*> PassiveEffectsButtons() const;

    Object* TurnIndicator() const { return turnIndicator; }
    void AddStatus(const std::string& statusName);
    void RemoveStatus(const std::string& statusName);
    void ShowIceSliderHint();
    void ShowFireSliderHint();

    const std::vector<Ref<M3_SpellButtonUI>>& ActiveSpellButtons() const { return activeSpellButtons; }
    /// All that a player can touch here.
    std::vector<Root::Button*> Buttons() const;
    void DisableAllSpellsButtons();
    void HideAllSpellsHints();
    /// Leads a player without a pointer to its first spell.
    void SetSelectableObject(int playerId) const;
    void SetSwitchIcon(bool singleJoyConImage);

    // Where pieces fly that count for it, in the world
    Vector3 HealthHandlePosition() const;
    /// False when the panel shows no mana of this kind.
    bool TryGetManaHandlePosition(const Ref<ManaConfig>& mana, Vector3& position) const;

private:
    struct ButtonTimerPair {
        Ref<Root::Button> Button;
        M3_CharacterStatsUI::Timer Timer;  ///< none for what doesn't end
    };

    void RefreshStatsValues();
    void UpdateSpellsButtonStatus();
    void Clear();
    void OnTurnPointedOut();
    void OnTurnStarted(M3_Character* character);
    void ToggleTurnIndicator(bool isMyTurn);
    void OnSpellEffectStarted(M3_Character* character, M3_Spell* spell, Timer timer);
    void OnSpellEffectEnded(M3_Character* character, M3_Spell* spell);

    /// In the present language.
    void ShowTexts() const;
    static std::string NameOf(const M3_Character& character);
    void CreateSpellUI(M3_Spell& spell);
    void CreateBuffIcon(const std::string& buffID, const Ref<Sprite>& picture, const Timer& timer,
                        std::function<std::string()> describe);
    void TogglePassiveSpellInfo(const std::string& description, const Root::Button& described);
    void ShowHealth();
    std::string OwnName(const std::string& id) const;

    Ref<M3_Character> characterToRead;
    std::vector<Ref<M3_SpellButtonUI>> activeSpellButtons;
    OrderedMap<std::string, ButtonTimerPair> buffEffects;
    Ref<const Root::Button> currentPassiveSpell;  ///< the one that is explained
};

}  // namespace Match3
