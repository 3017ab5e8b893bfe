/*
 * Moves the children of content along one axis so that the wanted page comes into view. All
 * movement goes through place, a fractional page number: a turn changes it bit by bit towards
 * goal, a push sets it directly, and Show() makes positions of it. SetPage() moves page and goal
 * by the same amount, but only page is wrapped. LateUpdate() calls Show() again, so a position
 * along the axis that is set elsewhere doesn't last.
 */
#include "engine/ui/PagingView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

/// A push over this share of a page turns it.
constexpr float enough = 0.08F;

}  // namespace

DESCRIBE(PagingView) {
    FIELDS(content, previousButton, nextButton, axis, spacing, stops, giving, seconds, isRound, pageChanged, turned,
           endReached);
    CALLS(NextPage, PreviousPage);
}

void PagingView::Created() {
    if (previousButton) previousButton->clicked.Connect(this, &PagingView::PreviousPage);
    if (nextButton) nextButton->clicked.Connect(this, &PagingView::NextPage);
}

// Children that are switched off count as pages too.
int PagingView::PageCount() const {
    return content ? static_cast<int>(content->Children().size()) : 0;
}

void PagingView::AddPage(Object& newPage) {
    if (!content) return;
    newPage.SetParent(content, Keep::Local);
    Show(place);
}

void PagingView::ClearPages() {
    turning.Kill();
    page = goal = 0;
    place = 0;
    if (!content) return;
    // A copy, so that the loop doesn't depend on a list that Destroy() may change.
    const std::vector<Object*> pages = content->Children();
    for (Object* one : pages) one->Destroy();
}

void PagingView::SetPage(int newPage, bool atOnce) {
    const int count = PageCount();
    if (count == 0) return;
    if (!isRound) newPage = std::clamp(newPage, 0, count - 1);
    // In a round view of 3 pages, going on from page 2 makes goal 3 and page 0, so the pages slide
    // forward by one instead of back by two.
    goal += newPage - page;
    const bool isNew = std::exchange(page, ((newPage % count) + count) % count) != page;

    turning.Kill();
    if (atOnce)
        Show(static_cast<float>(goal));
    else if (place != static_cast<float>(goal))
        turning = Change(*this, place, static_cast<float>(goal), seconds, [this](float now) { Show(now); })
                      .Unscaled()
                      .Then([this] { turned.Raise(page); });
    if (!isNew) return;
    pageChanged.Raise(page);
    if (atOnce) turned.Raise(page);
    if (!isRound && (page == 0 || page == count - 1)) endReached.Raise(page != 0);
}

float PagingView::Step() const {
    const Vector2 size = content->transform.Size();
    const float step = (axis == Axis::Horizontal ? size.x : size.y) + spacing;
    // PlaceAfter() divides by this, so it mustn't be 0.
    return step > 0 ? step : 1;
}

float PagingView::Way(float toPlace) const {
    if (stops.size() < 2) return toPlace * Step();
    const float last = static_cast<float>(stops.size() - 1);
    const float inside = std::clamp(toPlace, 0.0F, last);
    // At most the last stop but one, so that before + 1 exists. With stops 0, 300 and 700, place
    // 1.5 gives 500, and place 2.5 gives 700 and half a step.
    const auto before = static_cast<std::size_t>(std::min(std::floor(inside), last - 1));
    return std::lerp(stops[before], stops[before + 1], inside - static_cast<float>(before)) +
           (toPlace - inside) * Step();
}

// The inverse of Way(): with stops 0, 300 and 700, a way of 500 is 1 + 200 / 400 = 1.5.
float PagingView::PlaceAfter(float way) const {
    if (stops.size() < 2) return way / Step();
    if (way <= stops.front()) return (way - stops.front()) / Step();
    for (std::size_t i = 1; i < stops.size(); ++i)
        if (way < stops[i]) return static_cast<float>(i - 1) + (way - stops[i - 1]) / (stops[i] - stops[i - 1]);
    return static_cast<float>(stops.size() - 1) + (way - stops.back()) / Step();
}

void PagingView::Show(float newPlace) {
    place = newPlace;
    const float seen = Way(place);
    const auto count = static_cast<float>(PageCount());
    for (int i = 0; i < PageCount(); ++i) {
        // In a round view each page takes the shorter way: of 4 pages at place 3, page 0 comes to
        // Repeat(-1, 4) - 2 = 1, one step after the page in view.
        float away = isRound ? (Repeat(static_cast<float>(i) - place + count / 2, count) - count / 2) * Step()
                             : Way(static_cast<float>(i)) - seen;
        Transform& transform = content->Children()[static_cast<std::size_t>(i)]->transform;
        Vector2 at = transform.AnchoredPosition();
        (axis == Axis::Horizontal ? at.x : at.y) = axis == Axis::Horizontal ? away : -away;
        transform.SetAnchoredPosition(at);
    }
}

void PagingView::LateUpdate() {
    if (!content) return;
    Show(place);  // for new pages and a new size
    if (previousButton) previousButton->SetInteractable(isRound || page > 0);
    if (nextButton) nextButton->SetInteractable(isRound || page < PageCount() - 1);
}

void PagingView::Disabled() {
    if (std::exchange(draggedBy, nobody) != nobody) Show(static_cast<float>(goal));
}

void PagingView::DragBegan(const PointerEvent& event) {
    if (!content || draggedBy != nobody) return;
    turning.Kill();
    draggedBy = event.pointer;
    placeAtPress = place;
}

void PagingView::Dragged(const PointerEvent& event) {
    if (!content || event.pointer != draggedBy) return;
    // Measured from the press and not from the last event, so that nothing adds up over a long
    // push.
    const Vector2 way = content->transform.FromWorld(event.world) - content->transform.FromWorld(event.pressedAt);
    const float wanted = PlaceAfter(Way(placeAtPress) + (axis == Axis::Horizontal ? -way.x : way.y));
    const float held =
        isRound ? wanted : std::clamp(wanted, 0.0F, static_cast<float>(std::max(PageCount() - 1, 0)));
    // With 3 pages and giving at 0.35, a push to 2.5 is held at 2 and shows 2.175.
    Show(held + (wanted - held) * giving);
}

void PagingView::DragEnded(const PointerEvent& event) {
    if (event.pointer != draggedBy) return;
    draggedBy = nobody;
    const float pushed = place - static_cast<float>(goal);
    float pages = std::round(pushed);
    // A push of 0.3 rounds to 0 but still turns one page; one of 0.05 slides back.
    if (pages == 0 && std::abs(pushed) > enough) pages = std::copysign(1.0F, pushed);
    SetPage(page + WholeBetween(-PageCount(), PageCount(), pages));
}

}  // namespace engine
