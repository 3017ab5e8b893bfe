/*
 * Shortens JSON for messages, finds short decimals for floats, and reads and writes class names as
 * pointers to their Type.
 */
#include "engine/data/Value.h"

#include <charconv>

#include "engine/data/Type.h"

namespace engine {

std::string Found(const Json& json) {
    // With the replace handler, dump doesn't throw on text that is invalid UTF-8.
    return text::Excerpt(json.dump(-1, ' ', false, Json::error_handler_t::replace), 40);
}

double AsWritten(float value) {
    std::array<char, 32> digits;
    // Without a precision, to_chars gives the shortest digits that read back as this float.
    const auto end = std::to_chars(digits.begin(), digits.end(), value).ptr;
    double written = value;
    std::from_chars(digits.begin(), end, written);
    return written;
}

void Value<const Type*>::Read(const Type*& value, const Json& json, Reader& reader) {
    value = nullptr;
    if (json.is_null() || json == "") return;
    value = json.is_string() ? Type::Find(json.get_ref<const std::string&>()) : nullptr;
    if (!value) reader.Mistake("unknown class {}", Found(json));
}

Json Value<const Type*>::Write(const Type* value) {
    return value ? Json(value->Name()) : Json();
}

}  // namespace engine
