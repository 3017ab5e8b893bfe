#pragma once

#include <string>

#include "engine/data/Type.h"

namespace Root {

std::string RowText(const engine::Type& type, const void* row);

/// A row of a table for developers to read: "level: 1_1, number: 1, ".
template <class Row>
std::string RowText(const Row& row) {
    return RowText(Row::ClassType(), &row);
}

}  // namespace Root
