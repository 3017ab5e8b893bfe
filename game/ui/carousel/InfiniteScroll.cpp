/*
 * Lets a row of items run on without end by moving items from one end to the other. Init measures
 * the spacing, and LateUpdate then checks the two ends of the row against the middle of the window
 * in every frame. A spacing of 0, as before Init or with fewer than two items, switches off both
 * LateUpdate and BringBeside. Each move changes position and sibling order together, because both
 * methods read the order as the one on the screen.
 */
#include "game/ui/carousel/InfiniteScroll.h"

#include <cmath>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace Root {

DESCRIBE(InfiniteScroll) {
    FIELDS(InitByUser);
    CALLS(Init);
}

void InfiniteScroll::Started() {
    if (!InitByUser) Init();
}

void InfiniteScroll::Init() {
    scroll = object->Get<engine::ScrollView>();
    if (!scroll || !scroll->content) return;
    // The positions measured below exist only after the layout has run.
    engine::LayoutNow(*object);
    scroll->isEndless = true;
    const auto& items = scroll->content->Children();
    distance = items.size() < 2 ? 0 : std::abs(items[1]->transform.Position().x - items[0]->transform.Position().x);
}

void InfiniteScroll::BringBeside(const Object& item, int way) {
    if (distance == 0 || scroll->content->Children().size() != 2) return;
    Object& other = *scroll->content->Children()[item.Index() == 0 ? 1 : 0];
    // The way is 1 or -1; a positive product means that the other item already lies on the wanted
    // side.
    if ((other.Index() - item.Index()) * way > 0) return;
    // With items at 0 and 100, the right one given and way 1, the other goes from 0 to 200.
    Move(other, 2 * distance * static_cast<float>(way));
    // The front is the end of the list of children, which here is the right end of the row.
    way > 0 ? other.MoveToFront() : other.MoveToBack();
}

void InfiniteScroll::LateUpdate() {
    if (distance == 0 || !scroll || !scroll->content) return;
    const Object& content = *scroll->content;
    const Object& window = scroll->viewport ? *scroll->viewport : *object;
    // Brought into the content's own coordinates, to be compared with the positions of its
    // children.
    const float middle =
        content.transform.FromWorld(window.transform.ToWorld(window.transform.LocalRect().Center())).x;
    const std::size_t count = content.Children().size();
    const float round = distance * static_cast<float>(count);
    // Five items 100 apart make a round of 500 and a limit of 251: one at -252 goes to 248. The
    // extra unit keeps an item at the border from changing sides again and again.
    const float furthest = round / 2 + 1;  // who is just there may stay
    // At most one move for each item in a frame, so the loop ends however far the content has
    // jumped.
    for (std::size_t moved = 0; moved < count; ++moved) {
        Object& first = *content.Children().front();
        Object& last = *content.Children().back();
        if (first.transform.Position().x < middle - furthest) {
            Move(first, round);
            first.MoveToFront();
        } else if (last.transform.Position().x > middle + furthest) {
            Move(last, -round);
            last.MoveToBack();
        } else {
            return;
        }
    }
}

void InfiniteScroll::Move(Object& item, float way) const {
    item.transform.SetPosition(Vector2(item.transform.Position()) + Vector2{way, 0});
}

}  // namespace Root
