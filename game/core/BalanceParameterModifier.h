#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"

namespace Root {

enum class ModifierType { Replace = 0, Add = 1, Multiply = 2 };

/// One change of a balance value, for one object or for all. As text: "r5" replaces, "*2" and "/2" multiply, "+3",
/// "-3" and "3" add.
class BalanceParameterModifier {
public:
    BalanceParameterModifier() = default;
    BalanceParameterModifier(std::string param, std::string target)
        : param(std::move(param)), target(std::move(target)) {}
    BalanceParameterModifier(std::string param, std::string target, ModifierType type, float modification)
        : param(std::move(param)), target(std::move(target)), modification(modification), modifierType(type) {}

    const std::string& Param() const { return param; }
    const std::string& Target() const { return target; }  ///< empty for all objects
    ModifierType Type() const { return modifierType; }
    float Modification() const { return modification; }
    bool IsFor(std::string_view object) const { return target.empty() || target == object; }

    bool ParseValue(std::string_view text);
    float ApplyBalanceParameterModifier(float value) const;

private:
    std::string param;
    std::string target;
    float modification = 0;
    ModifierType modifierType = ModifierType::Add;
};

/// By parameter, then by target: the empty one stands for all objects.
using ParametersModifiers = OrderedMap<std::string, OrderedMap<std::string, BalanceParameterModifier>>;

/// Modifiers that come and go together, such as those of an upgrade. Groups of lower priority apply first.
class PrioritizedParameterModifiers {
public:
    virtual ~PrioritizedParameterModifiers() = default;
    virtual int Priority() const = 0;

    std::vector<BalanceParameterModifier> TemporaryModifiers;
};

}  // namespace Root
