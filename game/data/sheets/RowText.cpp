/*
 * Writes each field of a described row as "name: value, ", with strings bare and other values as
 * JSON text.
 */
#include "game/data/sheets/RowText.h"

namespace Root {

std::string RowText(const engine::Type& type, const void* row) {
    std::string text;
    for (const engine::Field& field : type.AllFields()) {
        const engine::Json value = field.kind->write(field.In(row));
        text += field.name + ": " + (value.is_string() ? value.get<std::string>() : value.dump()) + ", ";
    }
    return text;
}

}  // namespace Root
