/*
 * Writes JSON as text and reads it back, reporting bad input by exceptions.
 */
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
    // Throwing leaves Deserialize before it returns, so the caller gets no half-filled value.
    void Report(const std::string& mistake) override { throw std::runtime_error(Place() + ": " + mistake); }
};

}  // namespace

std::string SlotJsonConverter::ToText(const engine::Json& json) {
    // An indent of -1 gives a single line; invalid UTF-8 is replaced by U+FFFD, where the default
    // handler would throw and lose the save.
    return json.dump(-1, ' ', false, engine::Json::error_handler_t::replace);
}

void SlotJsonConverter::Read(std::string_view text, const ReadValue& readValue) {
    std::string mistake;
    const std::optional<engine::Json> json = engine::TryParseJson(text, &mistake);
    if (!json) throw std::runtime_error(mistake);
    SaveReader reader;
    readValue(*json, reader);
}

}  // namespace Root
