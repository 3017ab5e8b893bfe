/*
 * Stores and hands out the values that pass between states; StateManager clears them once a new
 * state's Init is through.
 */
#include "game/core/states/TransitionInformation.h"

namespace Root {
namespace {

template <class Map, class Value>
bool Take(Map& map, const std::string& name, Value& value) {
    const auto found = map.extract(name);
    // A miss resets the value too, so the caller never keeps an old one.
    value = found ? found.mapped() : Value{};
    return static_cast<bool>(found);
}

}  // namespace

void TransitionInformation::AddInformation(const std::string& name, float value, bool isConst) {
    information[name] = value;
    // A name stays constant even if it is added again without the flag.
    if (isConst) constantInformation.insert(name);
}

bool TransitionInformation::TryGetInformation(const std::string& name, float& value) {
    // Single-read values come first: with 2 here and a plain 5 under the same name, the first
    // reading gives 2 and the second 5.
    if (Take(singleTime, name, value)) return true;
    const auto found = information.find(name);
    if (found != information.end()) value = found->second;
    return found != information.end();
}

bool TransitionInformation::TryGetStringInformation(const std::string& name, std::string& value) {
    return Take(singleTimeStrings, name, value);
}

void TransitionInformation::Clear(bool withConst) {
    singleTime.clear();
    if (withConst) constantInformation.clear();
    std::erase_if(information, [this](const auto& entry) { return !constantInformation.contains(entry.first); });
}

}  // namespace Root
