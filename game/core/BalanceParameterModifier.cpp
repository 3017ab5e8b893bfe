/*
 * Reads a modifier's text into a kind and a number, which are then applied to a balance value.
 */
#include "game/core/BalanceParameterModifier.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace Root {

bool BalanceParameterModifier::ParseValue(std::string_view text) {
    modification = 0;
    modifierType = ModifierType::Add;
    if (text.empty()) return false;

    const char sign = text.front();
    if (sign == 'r' || sign == 'R') modifierType = ModifierType::Replace;
    if (sign == '*' || sign == '/') modifierType = ModifierType::Multiply;
    // A minus stays, as part of the number: "-3" adds -3.
    if (modifierType != ModifierType::Add || sign == '+') text.remove_prefix(1);

    std::string number(text);
    std::erase(number, ',');  // between thousands
    const std::optional<float> value = engine::text::ToFloat(number);
    // The kind may already be Replace or Multiply here, with a modification of 0, so callers have
    // to heed the false.
    if (!value) return false;
    // Division is kept as a factor: "/4" becomes 0.25, and 10 turns into 2.5.
    modification = sign == '/' ? 1 / *value : *value;
    return true;
}

float BalanceParameterModifier::ApplyBalanceParameterModifier(float value) const {
    switch (modifierType) {
        case ModifierType::Replace: return modification;
        case ModifierType::Multiply: return modification * value;
        case ModifierType::Add: return modification + value;
    }
    return value;
}

}  // namespace Root
