#pragma once

#include <string>
#include <string_view>

#include "engine/data/Describe.h"

namespace Root {

/// Turns records into the texts of save files and back.
///
/// Other versions of the game may have written them: what a record doesn't know is kept, what is missing has the
/// value of a new record. Anything else that doesn't fit makes the whole text unreadable, since a half-read save
/// would soon be written over the whole one.
class SlotJsonConverter {
public:
    template <class T>
    static std::string Serialize(const T& value) {
        return ToText(engine::Value<T>::Write(value));
    }
    /// Throws what is wrong, with the place in the text.
    template <class T>
    static T Deserialize(std::string_view text) {
        T value;
        Read(text, [&value](const engine::Json& json, engine::Reader& reader) {
            engine::Value<T>::Read(value, json, reader);
        });
        return value;
    }

    /// One line.
    static std::string ToText(const engine::Json& json);

private:
    using ReadValue = std::function<void(const engine::Json& json, engine::Reader& reader)>;
    static void Read(std::string_view text, const ReadValue& readValue);
};

}  // namespace Root
