/*
 * Describes a resource for saving, parses one from table texts, and adds or subtracts two amounts
 * of the same name. Subtraction builds on addition to get the merged tags.
 */
#include "game/profile/Resource.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(Resource) {
    FIELDS(name, tags, value);
    fields.KeepOthers(&Self::others);
}

std::string Resource::ToString() const {
    return name.empty() ? "Resource" : name;
}

bool Resource::TryParse(std::span<const std::string> texts, Resource& resource) {
    resource = {};
    const auto amount = texts.size() < 2 ? std::nullopt : engine::text::ToInteger(texts[0]);
    // Negative amounts and those above 4294967295 are refused before the cast could alter them;
    // the output then stays at its defaults.
    if (!amount || !std::in_range<std::uint32_t>(*amount)) return false;
    resource = {texts[1], static_cast<std::uint32_t>(*amount)};
    return true;
}

Resource operator+(const Resource& a, const Resource& b) {
    if (a.name != b.name) return a;
    Resource sum(a.name, a.value + b.value, a.tags);
    for (const std::string& tag : b.tags) sum.tags.Add(tag);
    return sum;
}

Resource operator-(const Resource& a, const Resource& b) {
    if (a.name != b.name) return {};
    Resource difference = a + b;
    // Replaces the sum that came along with the merged tags; 3 - 5 gives 4294967294.
    difference.value = a.value - b.value;
    return difference;
}

}  // namespace Root
