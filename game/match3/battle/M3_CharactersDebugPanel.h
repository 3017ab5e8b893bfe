#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class TextField;
}  // namespace engine
namespace Root {
class SkinableButton;
}  // namespace Root

namespace Match3 {

class M3_Character;

/// The tools for a duel: hearts and mana for the side that is chosen, as much as is typed.
class M3_CharactersDebugPanel : public Component {
    DESCRIBED(M3_CharactersDebugPanel, Component)
public:
    void Started() override { Start(Bind()); }

private:
    using Button = Ref<Root::SkinableButton>;

    Routine Bind();
    void OnValueChanged(const std::string& input);
    void OnTargetLeftCharacterBtnClicked();
    void OnTargetRightCharacterBtnClicked();
    void Target(M3_Character* character, const Button& chosen, const Button& other);
    void OnDamageCharacterBtnClicked();
    void OnHealCharacterBtnClicked();
    void OnGainManaBtnClicked();
    void OnSpendManaBtnClicked();

    Button targetLeftCharacterBtn;
    Button targetRightCharacterBtn;
    Button damageCharacterBtn;
    Button healCharacterBtn;
    Button gainManaBtn;
    Button spendManaBtn;
    Ref<engine::TextField> inputValue;

    Ref<M3_Character> _targetCharacter;
    float _value = 10;
};

}  // namespace Match3
