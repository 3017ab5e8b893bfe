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
    engine::LayoutNow(*object);
    scroll->isEndless = true;
    const auto& items = scroll->content->Children();
    distance = items.size() < 2 ? 0 : std::abs(items[1]->transform.Position().x - items[0]->transform.Position().x);
}

void InfiniteScroll::LateUpdate() {
    if (distance == 0 || !scroll || !scroll->content) return;
    const Object& content = *scroll->content;
    const Object& window = scroll->viewport ? *scroll->viewport : *object;
    const float middle =
        content.transform.FromWorld(window.transform.ToWorld(window.transform.LocalRect().Center())).x;
    const std::size_t count = content.Children().size();
    const float round = distance * static_cast<float>(count);
    for (std::size_t moved = 0; moved < count; ++moved) {
        Object& first = *content.Children().front();
        Object& last = *content.Children().back();
        if (first.transform.Position().x < middle - round / 2) {
            Move(first, round);
            first.MoveToFront();
        } else if (last.transform.Position().x > middle + round / 2) {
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
