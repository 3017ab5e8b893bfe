#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"

namespace engine {

/// Pages side by side, or one below the other, of which one is seen: pushed along by the player, or turned by
/// two buttons. Each child of the content is a page, which the view moves from where it would lie by itself.
class PagingView : public Component, public DragListener {
    DESCRIBED(PagingView, Component)
public:
    Ref<Object> content;
    Ref<Button> previousButton;
    Ref<Button> nextButton;
    Axis axis = Axis::Horizontal;
    float spacing = 0;
    std::vector<float> stops;  ///< where the pages begin, if they are of different lengths
    float seconds = 0.35F;     ///< that a page takes to turn
    float giving = 0.35F;      ///< how much of a push it gives way to beyond its first and last page
    bool isRound = false;      ///< after the last comes the first

    Event<int> pageChanged;  ///< Page() is the new one already
    Event<int> turned;       ///< when the movement has ended
    Event<bool> endReached;  ///< true for the last page, false for the first: that button is disabled

    void AddPage(Object& page);
    void ClearPages();
    int PageCount() const;
    int Page() const { return page; }
    /// How far the view has moved along its pages, also on the way from one to the next.
    float Offset() const { return Way(place); }
    void SetPage(int newPage, bool atOnce = false);
    void NextPage() { SetPage(page + 1); }
    void PreviousPage() { SetPage(page - 1); }

    void Created() override;
    void LateUpdate() override;
    void Disabled() override;
    void DragBegan(const PointerEvent& event) override;
    void Dragged(const PointerEvent& event) override;
    void DragEnded(const PointerEvent& event) override;

private:
    float Step() const;
    float Way(float toPlace) const;
    float PlaceAfter(float way) const;
    void Show(float place);

    int page = 0;
    int goal = 0;     ///< the page without the wrap-around: after the last it goes on counting
    float place = 0;  ///< what is seen, on the way to the goal
    Tween turning;
    int draggedBy = nobody;
    float placeAtPress = 0;
    static constexpr int nobody = -1;
};

}  // namespace engine
