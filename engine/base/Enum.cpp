/*
 * Cuts the enumerators' names out of a compiler-written signature, one entry per value, in order.
 */
#include "engine/base/Enum.h"

namespace engine {

std::vector<std::string_view> enums::Split(std::string_view spelling) {
    constexpr std::string_view mark = "values = <";
    const std::size_t start = spelling.rfind(mark) + mark.size();
    std::vector<std::string_view> names;
    for (const std::string_view value : text::Split(spelling.substr(start, spelling.rfind('>') - start), ',')) {
        const std::size_t scope = value.rfind("::");
        const std::string_view name = text::Trim(scope == std::string_view::npos ? value : value.substr(scope + 2));
        // Cutting at "::" may remove the "(" of "(engine::Colour)1", but the ")" stays. Its empty
        // entry keeps later places matching their numbers.
        names.push_back(name.find(')') == std::string_view::npos ? name : std::string_view());
    }
    return names;
}

}  // namespace engine
