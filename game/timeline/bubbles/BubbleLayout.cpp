// Bubble: how it fits what it holds, and where its tip is.
#include <algorithm>
#include <array>

#include "engine/base/Text.h"
#include "engine/draw/Phrases.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Report.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleCanvas.h"

namespace Root {

using engine::Rect;
using engine::Tween;

namespace {

/// The way from the speaker into the body.
Vector2 WayOf(TipPlace place) {
    // Indexed by the value of TipPlace, so the order must stay Down, Left, Right. Left gives {1,
    // 0}: the body lies to the right of the speaker.
    constexpr std::array<Vector2, 3> ways{{{0, 1}, {1, 0}, {-1, 0}}};
    return ways[static_cast<std::size_t>(place)];
}

bool IsNear(Vector2 a, Vector2 b) {
    constexpr float near = 0.01F;
    return std::abs(a.x - b.x) <= near && std::abs(a.y - b.y) <= near;
}

float WidthOf(std::string_view words, const engine::Text& text) {
    // Measured in a block of its own, so the shown text stays as it is.
    engine::TextBlock measured;
    measured.Set(words, text);
    return measured.Size().x;
}

constexpr float slack = 4;  // a line must not wrap for a rounded pixel

/// Of a text that wraps at this width, with lines of about the same length: no word is left alone in the last one.
Vector2 EvenSize(const engine::Text& text, float width) {
    Vector2 size = text.PreferredSize(width);
    const std::string& words = text.Block().PlainText();
    // It fits on one line, so there are no lines to even out.
    if (WidthOf(words, text) <= width) return size;

    // The search starts from the widest phrase that fits, since anything narrower would break that
    // phrase.
    float tooNarrow = 0;
    for (const std::string_view phrase : engine::Phrases(words))
        if (const float needed = WidthOf(engine::text::Trim(phrase), text);
            needed <= width)  // others are broken anyway
            tooNarrow = std::max(tooNarrow, needed);
    // Halves the gap between a width that is too narrow and the best size so far. With 100 and 200
    // it tries 150; if that needs 148, it tries 124 next. It stops once the gap is 8 or less.
    while (size.x - tooNarrow > 2 * slack) {
        const float tried = (size.x + tooNarrow) / 2;
        const Vector2 needed = text.PreferredSize(tried);
        // A try fails if it costs another line or if something sticks out of it.
        if (needed.y > size.y || needed.x > tried + slack)
            tooNarrow = tried;
        else
            size = needed;
    }
    return size;
}

}  // namespace

// Its size

void Bubble::SetDefaultSize(Vector2 moreMargin, Vector2 below) {
    const bool hasItems = !sprites.empty();
    // Sprites win over text: the two are never shown together.
    itemsRT->SetActive(hasItems);
    textT->object->SetActive(!hasItems);
    if (!hasItems) {
        // The text must have its fitted size before that size is read below, and only text gets
        // textMargin.
        textT->object->transform.SetSize(FitText());
        moreMargin += textMargin;
    }
    engine::Transform& shown = hasItems ? itemsRT->transform : textT->object->transform;
    // The body grows by the whole of below.y and the content moves up by half of it, so the free
    // strip is at the bottom.
    shown.SetAnchoredPosition({0, below.y / 2});
    const Vector2 all{std::max(shown.Size().x, below.x), shown.Size().y + below.y};
    SetBodySize(all + globalMargin + moreMargin);
}

// For components that bring their own content: text and items are off, and no margin is added.
void Bubble::SetOwnSize(Vector2 contentSize) {
    itemsRT->SetActive(false);
    textT->object->SetActive(false);
    SetBodySize(contentSize);
}

/// As narrow as its widest line, so that a short word has a small bubble.
Vector2 Bubble::FitText() const {
    const ROOT_MainConfig* const config = tables::Config();
    const bool fitsWords = config && config->adjustBubbleWidthToLongestWord;
    // The slack comes on top of the measured width, so rounding can't wrap the widest line again.
    return EvenSize(*textT, fitsWords ? LongestWordWidth(textRectWidth) : textRectWidth) + Vector2{slack, 0};
}

/// A width in which no word has to be cut, though never wider than the screen.
float Bubble::LongestWordWidth(float width) const {
    // What the canvas leaves for words once the margins on both sides are taken off.
    const float most =
        Canvas()->object->transform.Size().x - 2 * (globalMargin.x + textMargin.x - globalWidthOffset);
    constexpr const char* softHyphen = "\u00AD";
    // A word that breaks at a soft hyphen shows a hyphen there, so each part needs room for one.
    const float hyphen = WidthOf(softHyphen, *textT);
    const std::string parts = engine::text::Replace(textT->Block().PlainText(), softHyphen, " ");
    for (const std::string_view part : engine::text::Split(parts, ' ')) {
        const float needed = WidthOf(part, *textT);
        if (needed > most) {
            Report::Warning("Word {0} is longer than screen width! Consider break it using soft hyphen (u00AD).",
                            part);
            // One part that is too wide settles it: the rest needn't be measured.
            return most;
        }
        // Starts from the width passed in, so the result can only grow.
        width = std::max(width, needed + hyphen);
    }
    return width;
}

/// The whole rectangle begins at the speaker, and the tip is in front of the body.
void Bubble::SetBodySize(Vector2 bodySize) {
    // Example for a tip below: with a tip 30 high and an overlap of 5, room is {0, 25}. The pivot
    // becomes {0.5, 0}, the middle of the lower side, and the whole rectangle is 25 higher than
    // the body. A tip on the right gives {-25, 0}, which goes into high instead of low.
    const Vector2 way = WayOf(tipPlace);
    // A hidden tip takes no room, so the tip has to be shown or hidden before the size is set.
    const bool hasTip = tipRT && tipRT->IsActiveSelf();
    const Vector2 room = way * (hasTip ? tipRT->transform.Size().y - tipOverlap : 0);
    const Vector2 closer{globalWidthOffset / 2, 0};
    const Vector2 low{std::max(room.x, 0.0F), room.y};
    const Vector2 high{std::min(room.x, 0.0F), 0};
    object->transform.SetPivot((Vector2{1, 1} - way) * 0.5F);
    object->transform.SetSize(bodySize + low - high + closer * 2);
    // Takes off at the sides just what was added to the size above, which leaves bodySize for the
    // body.
    backgroundsRT->transform.SetOffsets(low + closer, high - closer);
    // Last, because the tip is placed by the new pivot and size.
    PlaceTip();
}

// Its tip

void Bubble::SetTipType(TipType newTipType) {
    if (tipRT && tipType == newTipType) return;
    tipType = newTipType;
    // Only copies of a prefab are destroyed. The simple tip belongs to the bubble and is just
    // switched off, to be used again.
    if (tipRT && tipRT != tipSimpleRT) tipRT->Destroy();
    const Template<Object>* const prefab = tipPrefabs.Find(tipType);
    // The simple tip also stands in for a type that has no prefab.
    tipSimpleRT->SetActive(!prefab && tipType != TipType::None);
    tipRT = prefab ? prefab->Copy(object) : tipType == TipType::None ? nullptr : tipSimpleRT.Get();
}

void Bubble::ShowTip(bool shown) {
    if (tipRT) tipRT->SetActive(shown);
}

/// It stays with the speaker as far as the body reaches.
void Bubble::PlaceTip() const {
    if (!tipRT) return;
    engine::Transform& tip = tipRT->transform;
    const Vector2 way = WayOf(tipPlace);
    Vector2 place = way * (tip.Size().y / 2);
    if (tipPlace == TipPlace::Down && tipType != TipType::SimpleCentered) {
        // With a width of 200 and a margin of 30 the tip can go 70 to either side. If the bubble
        // has shifted 100 to the right, the tip stops at -70. A bubble narrower than both margins
        // keeps it in the middle.
        const float reach = std::max(object->transform.Size().x / 2 - mindTipMinMarginX, 0.0F);
        place.x = std::clamp(-shift.x * flip.x, -reach, reach);
    }
    tip.SetAnchors(object->transform.Pivot(), object->transform.Pivot());
    tip.SetAnchoredPosition(place);
    // Upright for Down, turned by -90 for Left and by 90 for Right.
    tip.SetRotation(-90 * way.x);
    tip.SetScale({tipType == TipType::Mind && place.x < 0 ? -1.0F : 1.0F, 1});
}

// The fill

void Bubble::ShowFill(const Color& color) {
    constexpr float tipShare = 0.1F;  // of the whole mood, before the body begins to fill
    constexpr float fullMood = 5;
    // A mood of 2.75 is a share of 0.55: the tip is full and the body half full, (0.55 - 0.1) /
    // 0.9. A mood of 0.25 fills half the tip and none of the body.
    const float share = std::min(mood / fullMood, 1.0F);
    const auto fill = [&](engine::Image* picture, float amount) {
        if (!picture) return;
        picture->object->SetActive(true);
        picture->color = {color.r, color.g, color.b, picture->color.a};
        // While updates are blocked the colour still changes, but the level stays.
        if (!BlockMaskUpdate) picture->fillAmount = std::clamp(amount, 0.0F, 1.0F);
    };
    const Object* const inTip = tipRT ? tipRT->FindChild("Fill") : nullptr;
    fill(inTip ? inTip->Get<engine::Image>() : nullptr, share / tipShare);
    fill(rectangularMaskImageI, (share - tipShare) / (1 - tipShare));
}

// More orders

void Bubble::ShowNextOrderMarkers(int count) {
    constexpr float step = 5;  // to the right and up, each behind the one before
    const int shown = std::min(count, maxNextOrderMarkers);
    // Markers are made when first needed and then kept; those beyond the count are only switched
    // off below.
    while (static_cast<int>(nextOrderMarkers.size()) < shown) {
        Object* const marker = nextOrderMarkerPrefab.Copy(backgroundsRT);
        if (!marker) return;
        const auto number = static_cast<float>(nextOrderMarkers.size());
        // At least 1, so that a maximum of one marker doesn't divide by zero.
        const float last = std::max(static_cast<float>(maxNextOrderMarkers - 1), 1.0F);
        marker->MoveToBack();
        // The same offset at both corners moves a marker without resizing it: the first by 5, the
        // second by 10.
        marker->transform.SetOffsets(Vector2{step, step} * (number + 1), Vector2{step, step} * (number + 1));
        // Fades evenly: with three markers and 0.4 for the last, the alphas are 1, 0.7 and 0.4.
        marker->Need<engine::Image>().color.a = 1 - (1 - alphaOfLastNextOrderMarker) * number / last;
        nextOrderMarkers.emplace_back(marker);
    }
    for (int i = 0; i < static_cast<int>(nextOrderMarkers.size()); ++i)
        nextOrderMarkers[static_cast<std::size_t>(i)]->SetActive(i < shown);
}

// Its place

Rect Bubble::AreaAt(Vector2 point) const {
    const Rect own = object->transform.LocalRect();
    // A flip of -1 swaps the ends, so they are sorted again: -20 to 80 becomes -80 to 20.
    const Vector2 one = own.min * flip;
    const Vector2 other = own.max * flip;
    return {point + Vector2{std::min(one.x, other.x), std::min(one.y, other.y)},
            point + Vector2{std::max(one.x, other.x), std::max(one.y, other.y)}};
}

void Bubble::SetPositions(Vector2 bubblePosition, Vector2 newCharacterPosition) {
    characterPosition = newCharacterPosition;
    // Kept relative to the character, so a bubble follows one who walks without a new glide.
    const Vector2 wanted = bubblePosition - newCharacterPosition;
    // During a glide the comparison is with its target; otherwise repeated calls with the same
    // place would start it over each time.
    if (!IsNear(wanted, glide.IsRunning() ? targetShift : shift)) {
        glide.Kill();
        glide = Change(*this, shift, wanted, alignTime, [this](Vector2 present) {
                    shift = present;
                }).Unscaled(type != BubbleType::Hearts);
    }
    targetShift = wanted;
    Place();
}

void Bubble::MoveToTargetAtOnce() {
    // Killed first, or the glide would go on writing to shift.
    glide.Kill();
    shift = targetShift;
    Place();
}

void Bubble::Place() {
    object->transform.SetPosition(characterPosition + shift);
    // The tip's place depends on shift, so it is set again with every step of a glide.
    PlaceTip();
}

}  // namespace Root
