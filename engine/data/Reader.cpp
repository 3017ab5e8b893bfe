#include "engine/data/Reader.h"

namespace engine {

void Reader::Refer(void*, Accept, std::string_view target) {
    Mistake("'{}' refers to another object, and there are none here", target);
}

void Reader::Report(const std::string& mistake) {
    ++mistakes;
    const std::string where = Place();
    Log::Warning("{}{}{}: {}", source, where.empty() ? "" : ", ", where, mistake);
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
