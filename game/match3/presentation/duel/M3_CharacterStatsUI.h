#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/match3/battle/ManasConfig.h"

namespace Match3 {

class M3_Character;
class M3_Spell;
class M3_SpellButtonUI;
class M3_TurnCountDown;

/// The panel of one side of a duel: name, hearts, mana, fire and ice, its spells, what lasts for some turns, and a
/// flag when it is its turn.
class M3_CharacterStatsUI : public Component {
    DESCRIBED(M3_CharacterStatsUI, Component)
public:
    using Timer = std::shared_ptr<M3_TurnCountDown>;

    Ref<Object> turnIndicator;

    void SetCharacterToRead(M3_Character& character, bool isOpponentAI);
    M3_Character* CharacterReading() const { return characterToRead; }
    void RefreshStatsValues();
    void UpdateSpellsButtonStatus();
    void Clear();

    // What lasts: a second icon of the same id is none
    void CreateBuffEffectUI(const std::string& buffID, M3_Spell& spell, const Timer& timer);
    void CreateBuffEffectUI(const std::string& buffID, const std::string& descriptionKey, const Timer& timer);
    void RemoveBuffEffectUI(const std::string& buffID);

    void ToggleTurnIndicator(bool isMyTurn);
    Object* TurnIndicator() const { return turnIndicator; }
    const std::vector<Ref<M3_SpellButtonUI>>& ActiveSpellButtons() const { return activeSpellButtons; }
    void SetSelectableObject(int playerId);

    // Where pieces fly that count for it, in the world
    Vector3 HealthHandlePosition() const;
    /// False when the panel shows no mana of this kind.
    bool TryGetManaHandlePosition(const Ref<ManaConfig>& mana, Vector3& position) const;

private:
    Ref<M3_Character> characterToRead;
    std::vector<Ref<M3_SpellButtonUI>> activeSpellButtons;
};

}  // namespace Match3
