#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class SelectableObject;
}

namespace Match3 {

class M3_Spell;

/// The button of a spell: what it costs, whether it can be cast now, and what it does when asked.
class M3_SpellButtonUI : public Component {
    DESCRIBED(M3_SpellButtonUI, Component)
public:
    void Init(M3_Spell& spellToShow, bool reverseButtonUI);
    M3_Spell* VisualizedSpell() const { return visualizedSpell; }
    void UpdateButtonState();
    void ToggleButtonActive(bool active);
    void ChangeButtonText(const std::string& newText);
    /// For the player whose turn it is not, in a game for two.
    void SetInteractable(bool value);

private:
    Ref<M3_Spell> visualizedSpell;
};

}  // namespace Match3
