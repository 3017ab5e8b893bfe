#include "engine/data/Reader.h"

#include "engine/base/Text.h"

namespace engine {

void Reader::Refer(void*, Accept, std::string_view target) {
    Mistake("'{}' refers to another object, and there are none here", target);
}

void Reader::Report(const std::string& mistake) {
    ++mistakes;
    const std::string where = text::Excerpt(Place());
    Log::Warning("{}{}{}: {}", source, where.empty() ? "" : ", ", where, text::Excerpt(mistake));
}

std::string Reader::Place() const {
    std::string text;
    for (const std::string_view part : place) {
        if (!text.empty()) text += '.';
        text += part;
    }
    return text;
}

}  // namespace engine
