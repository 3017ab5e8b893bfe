/*
 * Sizes a header around its title and content, and moves it between a tucked-away place and a
 * slid-out one. Showing it or adding content waits a frame before measuring, and only showing goes
 * on to slide. Hiding stops the movement, puts the header back at once and clears the content.
 */
#include "game/ui/widgets/ROOT_SlidingHeader.h"

#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Layout.h"
#include "game/core/Extensions.h"
#include "game/ui/widgets/Text.h"

namespace Root {

DESCRIBE(ROOT_SlidingHeader) {
    FIELDS(title, slideDuration, contentParent, contentOffsetTop, contentOffsetDown);
    CALLS(Show, Hide, SlideOut);
}

void ROOT_SlidingHeader::Show() {
    Start(ShowWhenLaidOut(true));
}

Routine ROOT_SlidingHeader::ShowWhenLaidOut(bool slides) {
    // Lets a frame pass so that the content is measured after it has been laid out, not in the
    // same call that added it.
    co_await NextFrame();
    RefreshHeaderSize();
    if (slides) SlideOut();
}

void ROOT_SlidingHeader::Hide() {
    ResetPosition();
    ResetContent();
}

void ROOT_SlidingHeader::SlideOut() {
    const engine::Transform& place = object->transform;
    // The target is half the height above the anchor, so with a centred pivot the lower edge comes
    // to rest on the anchor. Unscaled time lets it move while the game's time is stopped.
    engine::MoveAnchoredTo(*object, {place.AnchoredPosition().x, place.SizeDelta().y / 2}, slideDuration)
        .Unscaled();
}

void ROOT_SlidingHeader::ResetPosition() {
    // A slide still under way would otherwise carry the header off again from the place set below.
    engine::KillTweens(*object);
    engine::Transform& place = object->transform;
    const float titleHeight = title ? title->object->transform.SizeDelta().y : 0;
    // With a height of 200 and a title of 40 this gives -60, so with a centred pivot just the
    // title's 40 stay above the anchor. SlideOut then goes to 100, a way of 160.
    place.SetAnchoredPosition({place.AnchoredPosition().x, titleHeight - place.SizeDelta().y / 2});
}

void ROOT_SlidingHeader::ResetContent() {
    if (contentParent) Extensions::ClearAllChildrens(*contentParent);
}

void ROOT_SlidingHeader::AddContent(Object& content) {
    content.SetParent(contentParent, engine::Keep::Local);
    Start(ShowWhenLaidOut(false));
}

void ROOT_SlidingHeader::RefreshHeaderSize() {
    if (!title || !contentParent) return;
    const engine::Transform& top = title->object->transform;
    const engine::Transform& content = contentParent->transform;
    // The title is measured from its centre and the content from its top. A title at -20 with
    // height 40 has its upper edge at 0, content at -40 with height 150 ends at -190, and with
    // both offsets at 10 the header becomes 210 high.
    const float upperEdge = top.AnchoredPosition().y + top.SizeDelta().y / 2;
    const float lowerEdge = content.AnchoredPosition().y - content.SizeDelta().y;
    engine::Transform& own = object->transform;
    own.SetSizeDelta({own.SizeDelta().x, upperEdge - lowerEdge + contentOffsetTop + contentOffsetDown});
    engine::LayoutNow(*contentParent);
}

}  // namespace Root
