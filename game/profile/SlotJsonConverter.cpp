#include "game/profile/SlotJsonConverter.h"

#include <stdexcept>

namespace Root {
namespace {

/// Stops at the first mistake.
class SaveReader : public engine::Reader {
public:
    SaveReader() : Reader("") {}
    bool IsTolerant() const override { return true; }

protected:
    void Report(const std::string& mistake) override { throw std::runtime_error(Place() + ": " + mistake); }
};

/// Deeper than any save, and far from where the program's stack ends.
void RefuseDepth(int depth) {
    constexpr int deepest = 100;
    if (depth > deepest) throw std::runtime_error("it is nested too deeply");
}

}  // namespace

std::string SlotJsonConverter::ToText(const engine::Json& json) {
    return json.dump(-1, ' ', false, engine::Json::error_handler_t::replace);
}

void SlotJsonConverter::Read(std::string_view text, const ReadValue& readValue) {
    const engine::Json json = engine::Json::parse(text, [](int depth, engine::Json::parse_event_t, engine::Json&) {
        RefuseDepth(depth);
        return true;
    });
    SaveReader reader;
    readValue(json, reader);
}

}  // namespace Root
