/*
 * Adds rows to a scroll view in batches of at most eight, when its position is below a quarter and
 * rows are still missing.
 */
#include "tests/gallery/GrowingList.h"

namespace gallery {

using namespace engine;

DESCRIBE(GrowingList) {
    FIELDS(view, row);
}

void GrowingList::Update() {
    if (shown < RowCount() && view->Position().y < 0.25F) AddRows();
}

void GrowingList::AddRows() {
    constexpr int most = 8;
    // With 20 rows in all, three calls end at 8, 16 and 20.
    for (const int end = std::min(shown + most, RowCount()); shown < end; ++shown)
        if (Object* copy = row.Copy(view->content)) Fill(*copy, shown);
}

}  // namespace gallery
