#pragma once

#include "engine/base/OrderedSet.h"
#include "game/mechanics/board/Cell.h"

namespace Match3 {

using Mechanics::Cell;
/// Cells of a board, in the order in which they were found.
using Cells = engine::OrderedSet<Cell>;

}  // namespace Match3
