/*
 * Looks up balance values by name and passes them through modifiers. ResetParameters writes the
 * values for a level into the present genre's map, and the getters read them there. A value then
 * goes through the level's modifier, the temporary ones in the order they were added, and the
 * prioritized groups, each step working on the last one's result. The temporary ones and the
 * groups are kept here and dropped at the next reset.
 */
#include "game/data/ROOT_BalanceManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/IBalanceManager.h"
#include "game/core/genre/IConfigManager.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/sheets/BalanceSheet.h"
#include "game/data/sheets/MechanicConfigSpreadsheet.h"
#include "game/mechanics/BaseBalanceConfig.h"
#include "game/profile/ROOT_PlayerProfile.h"

namespace Root {

LOCATED_AS(BalanceManager, ROOT_BalanceManager)
DESCRIBE(ROOT_BalanceManager) {
    FIELDS(Initialized);
}

namespace {

// Asked for again at each call, so that no pointer is kept across a change of genre. Callers take
// null to mean that there is no genre.
Mechanics::IBalanceManager* Genre() {
    return MechanicsConnector::CurrentPart(&Mechanics::MechanicsModel::BalanceManager);
}

/// Without its fraction. A value that divides by 0 is as large as can be.
template <class Whole>
Whole Truncated(float value) {
    using Limits = std::numeric_limits<Whole>;
    // NaN, as from 0 divided by 0, fails both comparisons below and would reach a cast whose
    // result is undefined.
    if (std::isnan(value)) return 0;
    if (value <= static_cast<float>(Limits::min())) return Limits::min();
    // As a float the largest int rounds up to 2147483648. Comparing with >= keeps that value from
    // the cast, which would overflow.
    return value >= static_cast<float>(Limits::max()) ? Limits::max() : static_cast<Whole>(value);
}

}  // namespace

// Without a profile the level is balanced as Medium.
Difficulty ROOT_BalanceManager::Difficulty() const {
    ROOT_PlayerProfile* const profile = Managers::PlayerProfile();
    return profile ? profile->CurrentDifficulty() : Difficulty::Medium;
}

// The modifiers go before the genre is checked, so they are dropped even when there is none.
void ROOT_BalanceManager::ResetParameters() {
    temporaryModifiers.clear();
    sortedParameterModifiers.clear();
    const MechanicsConnector::Model* const model = MechanicsConnector::CurrentMechanicsModel();
    Mechanics::IBalanceManager* const genre = Genre();
    if (!genre) return;
    // Writes over a value of the same name, so the order of the sources below is their rank: a
    // speed of 5 among the defaults and 7 in the balance table ends as 7.
    const auto set = [&parameters = genre->BalanceParameters()](const std::string& name, const std::string& value) {
        parameters[name] = BalanceParameter(name, value);
    };

    if (const auto* const config = model->ConfigManager ? model->ConfigManager->BalanceConfig() : nullptr) {
        if (config->DefaultMechanicValues)
            for (const auto& [name, value] : config->DefaultMechanicValues->Values()) set(name, value);
        for (const auto& [name, value] : config->RestOfMasterValues) set(name, value);
    }
    const BalanceSheet* const table =
        model->ConfigSpreadsheet ? model->ConfigSpreadsheet->balanceSheet.get() : nullptr;
    // Read once for the whole table: a difficulty that changes later takes effect at the next
    // reset.
    const Root::Difficulty difficulty = Difficulty();
    if (table)
        for (const auto& [name, row] : table->Rows)
            set(name, difficulty == Difficulty::Easy   ? row.easy
                      : difficulty == Difficulty::Hard ? row.hard
                                                       : row.medium);
    // Null is passed on as well, and LevelModifier reads it as a level without modifiers.
    genre->SetObjectsParametersModifiers(model->LevelManager ? model->LevelManager->LevelModifiers() : nullptr);
}

// Gives the bare value without modifiers, or null. The pointer leads into the genre's map, so
// don't keep it past ResetParameters.
bool ROOT_BalanceManager::TryGetParameter(std::string_view parameterName,
                                          const BalanceParameter*& parameter) const {
    Mechanics::IBalanceManager* const genre = Genre();
    parameter = genre ? genre->BalanceParameters().Find(parameterName) : nullptr;
    return parameter;
}

// A missing value comes back as a plain 0 that no modifier has touched, which leaves it to
// GetValueFloat to modify its default.
bool ROOT_BalanceManager::TryGetValue(std::string_view parameterName, float& value) const {
    const BalanceParameter* parameter = nullptr;
    const bool isThere = TryGetParameter(parameterName, parameter);
    value = isThere ? ApplyModifiers(parameterName, parameter->ValueF()) : 0;
    return isThere;
}

// The fraction is cut only after all modifiers: 3 raised by half is 4.5 and gives 4. The cut goes
// towards zero, so -1.5 gives -1.
bool ROOT_BalanceManager::TryGetValue(std::string_view parameterName, int& value) const {
    float exact = 0;
    const bool isThere = TryGetValue(parameterName, exact);
    value = Truncated<int>(exact);
    return isThere;
}

// Either way the modifiers are applied exactly once, inside TryGetValue or here on the default.
float ROOT_BalanceManager::GetValueFloat(std::string_view parameterName, float defaultValue) const {
    float value = 0;
    return TryGetValue(parameterName, value) ? value : ApplyModifiers(parameterName, defaultValue);
}

// The default travels through a float, which holds whole numbers exactly only up to 16777216:
// 16777217 comes back as 16777216.
int ROOT_BalanceManager::GetValueInt(std::string_view parameterName, int defaultValue) const {
    return Truncated<int>(GetValueFloat(parameterName, static_cast<float>(defaultValue)));
}

std::uint32_t ROOT_BalanceManager::GetValueUnsignedInt(std::string_view parameterName,
                                                       std::uint32_t defaultValue) const {
    const float value = GetValueFloat(parameterName, static_cast<float>(defaultValue));
    // A negative value wraps around by way of int, so -1 gives 4294967295. Cut directly to the
    // unsigned type it would become 0.
    return value < 0 ? static_cast<std::uint32_t>(Truncated<int>(value)) : Truncated<std::uint32_t>(value);
}

bool ROOT_BalanceManager::GetValueBool(std::string_view parameterName, bool defaultValue) const {
    const BalanceParameter* parameter = nullptr;
    return TryGetParameter(parameterName, parameter) ? parameter->ValueB() : defaultValue;
}

// Modifiers are filed by parameter and then by object. The empty object name is the entry that
// ApplyModifiers uses for values asked without an object.
const BalanceParameterModifier* ROOT_BalanceManager::LevelModifier(std::string_view parameterName,
                                                                   std::string_view objectName) const {
    const Mechanics::IBalanceManager* const genre = Genre();
    const ParametersModifiers* const all = genre ? genre->ObjectsParametersModifiers() : nullptr;
    const auto* const targets = all ? all->Find(parameterName) : nullptr;
    return targets ? targets->Find(objectName) : nullptr;
}

// Looks under this exact name only: temporary modifiers, groups and the level's entry under the
// empty name don't count.
bool ROOT_BalanceManager::HasModifierForObject(std::string_view parameterName, std::string_view objectName) const {
    return LevelModifier(parameterName, objectName);
}

// The order matters to the result: from 4, adding 2 and then doubling gives 12, the other way
// round 10.
float ROOT_BalanceManager::ApplyModifiers(std::string_view parameterName, float value) const {
    if (const BalanceParameterModifier* const modifier = LevelModifier(parameterName, ""))
        value = modifier->ApplyBalanceParameterModifier(value);
    return ApplyGroups(parameterName, "", ApplyTemporaryModifiers(parameterName, "", value));
}

// Starts from the bare value and not from TryGetValue, so the level's modifier under the empty
// name isn't applied to a named object. A missing value starts as 0 and is still modified, so the
// result may differ from 0.
float ROOT_BalanceManager::GetValueForObject(std::string_view parameterName, std::string_view objectName,
                                             const BalanceParameterModifier* additionalModifier) const {
    const BalanceParameter* parameter = nullptr;
    float value = TryGetParameter(parameterName, parameter) ? parameter->ValueF() : 0;
    if (const BalanceParameterModifier* const modifier = LevelModifier(parameterName, objectName))
        value = modifier->ApplyBalanceParameterModifier(value);
    value = ApplyTemporaryModifiers(parameterName, objectName, value);
    // The caller's own modifier comes after the temporary ones and before the groups, which have
    // the last word.
    if (additionalModifier) value = additionalModifier->ApplyBalanceParameterModifier(value);
    return ApplyGroups(parameterName, objectName, value);
}

// Replace wins when both switches are set; with neither the value is added.
float ROOT_BalanceManager::GetValueForObject(std::string_view parameterName, std::string_view objectName,
                                             float value, bool multiply, bool replace) const {
    const ModifierType type = replace    ? ModifierType::Replace
                              : multiply ? ModifierType::Multiply
                                         : ModifierType::Add;
    // Parameter and target may stay empty, because the additional modifier is applied without
    // asking whom it is for.
    const BalanceParameterModifier additional("", "", type, value);
    return GetValueForObject(parameterName, objectName, &additional);
}

// Goes through the virtual overload, so a class that overrides that one changes this answer too.
float ROOT_BalanceManager::GetValueForObject(std::string_view parameterName, const Object& object) const {
    return GetValueForObject(parameterName, object.Name());
}

// Parses the text before storing anything, so a bad one is reported and leaves the list as it was.
// Keep the returned pointer: RemoveTemporaryModifier needs it to take back this very modifier.
ROOT_BalanceManager::Modifier ROOT_BalanceManager::AddTemporaryModifier(std::string_view modification,
                                                                        const std::string& parameterName,
                                                                        const std::string& targetName) {
    const auto modifier = std::make_shared<BalanceParameterModifier>(parameterName, targetName);
    if (modifier->ParseValue(modification)) return temporaryModifiers.emplace_back(modifier);
    Report::CodeError("Was not able to create value modificator for {0}, {1} modification: {2}", parameterName,
                      targetName, modification);
    return nullptr;
}

float ROOT_BalanceManager::ApplyTemporaryModifiers(std::string_view parameterName, std::string_view objectName,
                                                   float value) const {
    for (const Modifier& modifier : temporaryModifiers)
        if (modifier->Param() == parameterName && modifier->IsFor(objectName))
            value = modifier->ApplyBalanceParameterModifier(value);
    return value;
}

// Walks the groups from the lowest priority number to the highest, so a replacing modifier in a
// later group overrules the earlier ones. The groups are shared, so a change that their holder
// makes to the modifiers counts from the next call on.
float ROOT_BalanceManager::ApplyGroups(std::string_view parameterName, std::string_view objectName,
                                       float value) const {
    for (const auto& group : sortedParameterModifiers)
        for (const BalanceParameterModifier& modifier : group->TemporaryModifiers)
            if (modifier.Param() == parameterName && modifier.IsFor(objectName))
                value = modifier.ApplyBalanceParameterModifier(value);
    return value;
}

// Compares pointers, not contents: another modifier with the same parameter and target stays.
void ROOT_BalanceManager::RemoveTemporaryModifier(const Modifier& modifier) {
    std::erase(temporaryModifiers, modifier);
}

// Removes all temporary modifiers with exactly this parameter and target. An empty target matches
// only those stored with an empty one.
void ROOT_BalanceManager::RemoveTemporaryModifer(std::string_view parameterName, std::string_view targetName) {
    std::erase_if(temporaryModifiers, [&](const Modifier& modifier) {
        return modifier->Param() == parameterName && modifier->Target() == targetName;
    });
}

// Keeps the list sorted by priority, with equals in order of arrival: a new 2 among 1, 2, 2, 3
// goes right before the 3. The group must not be null, and its priority must not change
// afterwards, since the list is never sorted again. A group added twice is applied twice.
void ROOT_BalanceManager::AddPrioritizeTemporaryModifierObject(
    std::shared_ptr<PrioritizedParameterModifiers> modifiers) {
    const auto later = std::ranges::upper_bound(sortedParameterModifiers, modifiers->Priority(), {},
                                                &PrioritizedParameterModifiers::Priority);
    sortedParameterModifiers.insert(later, std::move(modifiers));
}

}  // namespace Root
