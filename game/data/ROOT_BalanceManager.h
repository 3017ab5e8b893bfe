#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/core/BalanceParameterModifier.h"
#include "game/core/genre/MechanicsEnum.h"

namespace Root {

class BalanceParameter;

/// Answers every tunable number of a level, by name: speeds, times, prices, chances. The present genre keeps the
/// values; here they pass through what changes them for the level, for a while, or since an upgrade was bought.
class ROOT_BalanceManager : public Component {
    DESCRIBED(ROOT_BalanceManager, Component)
public:
    using Modifier = std::shared_ptr<const BalanceParameterModifier>;

    bool Initialized = false;
    void Init() { Initialized = true; }

    /// Takes the values for the level that comes next: the genre's own, then those of its balance table for the
    /// player's difficulty, with the level's modifiers and without any others.
    void ResetParameters();

    // A value with its modifiers. The default, for a value that nobody has set, is modified too.
    bool TryGetValue(std::string_view parameterName, float& value) const;
    bool TryGetValue(std::string_view parameterName, int& value) const;
    float GetValueFloat(std::string_view parameterName, float defaultValue) const;
    int GetValueInt(std::string_view parameterName, int defaultValue) const;
    std::uint32_t GetValueUnsignedInt(std::string_view parameterName, std::uint32_t defaultValue) const;
    bool GetValueBool(std::string_view parameterName, bool defaultValue) const;  ///< never modified
    bool TryGetParameter(std::string_view parameterName, const BalanceParameter*& parameter) const;
    /// A value that somebody has in place of everybody's, with what changes that one.
    float ApplyModifiers(std::string_view parameterName, float value) const;

    // The value for one object, 0 when nobody has set it, with those modifiers too that are for this object only
    virtual float GetValueForObject(std::string_view parameterName, std::string_view objectName,
                                    const BalanceParameterModifier* additionalModifier = nullptr) const;
    float GetValueForObject(std::string_view parameterName, std::string_view objectName, float value, bool multiply,
                            bool replace) const;
    float GetValueForObject(std::string_view parameterName, const Object& object) const;
    /// Whether the level changes the value for this very object.
    bool HasModifierForObject(std::string_view parameterName, std::string_view objectName) const;

    // Modifiers for a while, until the next level at most
    /// None for a text that is no modifier.
    Modifier AddTemporaryModifier(std::string_view modification, const std::string& parameterName,
                                  const std::string& targetName);
    float ApplyTemporaryModifiers(std::string_view parameterName, std::string_view objectName, float value) const;
    void RemoveTemporaryModifier(const Modifier& modifier);
    void RemoveTemporaryModifer(std::string_view parameterName, std::string_view targetName);
    void AddPrioritizeTemporaryModifierObject(std::shared_ptr<PrioritizedParameterModifiers> modifiers);

    Root::Difficulty Difficulty() const;

private:
    const BalanceParameterModifier* LevelModifier(std::string_view parameterName,
                                                  std::string_view objectName) const;
    float ApplyGroups(std::string_view parameterName, std::string_view objectName, float value) const;

    std::vector<Modifier> temporaryModifiers;
    std::vector<std::shared_ptr<PrioritizedParameterModifiers>> sortedParameterModifiers;
};

}  // namespace Root
