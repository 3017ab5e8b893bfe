/*
 * Measures how far a point is filled, by time or by brushing a picture in or away. OnUpdate only
 * adds progress: FillPossible says when enough is done, and Filled stays false until Fill is
 * called. For pictures, each stroke changes the share of the pixels it covers, and Show keeps the
 * shown pixels and the sum of their opacity in step with these shares. Refresh starts over.
 */
#include "game/minigames/fillpoints/PointFillCondition.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "game/core/Report.h"

namespace Root {

DESCRIBE(PointFillCondition) {}
DESCRIBE(ROOT_TimePassedCondition) {
    FIELDS(requiredPointingTime, currentPointingTime);
}
DESCRIBE(SpriteModConditionBase) {
    FIELDS(brush, requiredPercent, brushSize, minBrushValue);
    fields.AddAnswer<&SpriteModConditionBase::Progress>("Progress");
}
DESCRIBE(ROOT_SpriteHiddenCondition) {}
DESCRIBE(ROOT_SpriteRevealedCondition) {}

// Time

float ROOT_TimePassedCondition::Progress() const {
    // 1.5 of 2 seconds gives 0.75; if no time is required, it is full from the start.
    return requiredPointingTime > 0 ? std::min(currentPointingTime / requiredPointingTime, 1.0F) : 1;
}

void ROOT_TimePassedCondition::OnUpdate(Vector2) {
    currentPointingTime += engine::Time::UnscaledDelta();
}

void ROOT_TimePassedCondition::Refresh() {
    currentPointingTime = 0;
    finished = false;
}

void ROOT_TimePassedCondition::Fill() {
    // The time is filled up too, so that Progress and FillPossible agree with the flag.
    currentPointingTime = requiredPointingTime;
    finished = true;
}

// A picture. Its pixels hold their colour multiplied by their opacity, so that a share of a pixel is a share of all
// four.

void SpriteModConditionBase::Created() {
    spriteRenderer = object->Get<engine::SpriteRenderer>();
    const char* const missing = !spriteRenderer           ? "spriteRenderer"
                                : !spriteRenderer->sprite ? "Sprite in SpriteRenderer"
                                : !brush                  ? "Brush"
                                                          : nullptr;
    // Whatever is missing, copy stays null, and strokes and ShowAll then do nothing.
    if (missing) return Report::InspectorError("{0} missing in {1}", missing, object->Name());
    originalSprite = spriteRenderer->sprite;
    shown = originalSprite->Pixels();
    // All shares begin at 0 although the whole picture is still shown. Refresh or Fill must run
    // before strokes or progress mean anything.
    shares.resize(static_cast<std::size_t>(shown.Width()) * static_cast<std::size_t>(shown.Height()));
    for (int y = 0; y < shown.Height(); ++y)
        for (int x = 0; x < shown.Width(); ++x) originalAlphaSum += originalSprite->Pixels().Row(y)[x] >> 24U;
    // Strokes change this copy, so others that use the original picture don't see them.
    copy = Sprite::FromPixels(shown);
    spriteRenderer->sprite = copy.get();
}

void SpriteModConditionBase::Destroyed() {
    // The copy goes away with this component, so the renderer must not keep pointing to it.
    if (spriteRenderer) spriteRenderer->sprite = originalSprite;
}

void SpriteModConditionBase::Refresh() {
    finished = false;
    lastPointer = std::nullopt;
    ShowAll(IsRevealing() ? 0 : 255);
}

void SpriteModConditionBase::Fill() {
    finished = true;
    ShowAll(IsRevealing() ? 255 : 0);
}

void SpriteModConditionBase::ShowAll(std::uint8_t share) {
    if (!copy) return;
    currentAlphaSum = 0;
    // Shares and sum go to zero together, because Show adds only differences; clearing just one
    // would leave the sum wrong for good.
    std::ranges::fill(shares, std::uint8_t{0});
    for (int y = 0; y < shown.Height(); ++y)
        for (int x = 0; x < shown.Width(); ++x) Show(x, y, share);
    copy->SetPixels(shown);
}

void SpriteModConditionBase::Show(int x, int y, std::uint8_t share) {
    const std::uint32_t original = originalSprite->Pixels().Row(y)[x];
    const std::size_t place =
        static_cast<std::size_t>(y) * static_cast<std::size_t>(shown.Width()) + static_cast<std::size_t>(x);
    const auto part = [original](unsigned shift, unsigned of) {
        // Adding 127 rounds to the nearest: 200 at a share of 127 gives 100, where plain division
        // would give 99.
        return ((original >> shift & 0xFFU) * of + 127) / 255;
    };
    // Takes out what the pixel gave before and adds what it gives now, so the picture needn't be
    // summed again. It must come before the share is overwritten. An opacity of 200 going from
    // share 255 to 127 lowers the sum by 100.
    currentAlphaSum +=
        static_cast<std::int64_t>(part(24, share)) - static_cast<std::int64_t>(part(24, shares[place]));
    shares[place] = share;
    shown.Row(y)[x] = part(0, share) | part(8, share) << 8U | part(16, share) << 16U | part(24, share) << 24U;
}

float SpriteModConditionBase::ColorProgress() const {
    // Nothing visible to brush counts as done and avoids a division by zero.
    if (originalAlphaSum == 0) return 1;
    const float seen = static_cast<float>(currentAlphaSum) / static_cast<float>(originalAlphaSum);
    return IsRevealing() ? seen : 1 - seen;
}

float SpriteModConditionBase::Progress() const {
    // With 0.9 required, 0.45 of the picture done is a progress of 0.5.
    return requiredPercent > 0 ? std::min(ColorProgress() / requiredPercent, 1.0F) : 1;
}

void SpriteModConditionBase::OnUpdate(Vector2 pointer) {
    if (!copy) return;
    const engine::Rect bounds = spriteRenderer->WorldBounds();
    const Vector2 share = (pointer - bounds.min) / bounds.Size();
    const Vector2 pixel{share.x * static_cast<float>(shown.Width()),
                        (1 - share.y) * static_cast<float>(shown.Height())};
    const int length =
        std::max(1, static_cast<int>(brushSize * static_cast<float>(std::min(shown.Width(), shown.Height()))));
    const Vector2 from = lastPointer.value_or(pixel);
    // Strokes lie less than a quarter of the brush apart: 100 pixels with a brush of 80 take 6. A
    // pointer that rests still makes one each update.
    const int strokes = 1 + static_cast<int>(Distance(from, pixel) * 4 / static_cast<float>(length));
    for (int i = 1; i <= strokes; ++i)
        StrokeAt(engine::Lerp(from, pixel, static_cast<float>(i) / static_cast<float>(strokes)), length);
    lastPointer = pixel;
    copy->SetPixels(shown);
}

void SpriteModConditionBase::StrokeAt(Vector2 pixel, int length) {
    const engine::Bitmap& strength = brush->Pixels();
    const int left = static_cast<int>(std::floor(pixel.x)) - length / 2;
    const int top = static_cast<int>(std::floor(pixel.y)) - length / 2;
    // Weaker parts of the brush are ignored: 0.1 gives 25, so values up to 24 do nothing.
    const int least = static_cast<int>(minBrushValue * 255);
    // Only the part of the brush that lies on the picture is gone through.
    for (int y = std::max(top, 0); y < std::min(top + length, shown.Height()); ++y) {
        const std::uint32_t* const row = strength.Row((y - top) * strength.Height() / length);
        for (int x = std::max(left, 0); x < std::min(left + length, shown.Width()); ++x) {
            const int value = static_cast<int>(row[(x - left) * strength.Width() / length] & 0xFFU);
            const int now = shares[static_cast<std::size_t>(y) * static_cast<std::size_t>(shown.Width()) +
                                   static_cast<std::size_t>(x)];
            // Strokes add up and stop at the ends: with a value of 100, revealing goes 0, 100,
            // 200, 255.
            const int wanted = IsRevealing() ? std::min(now + value, 255) : std::max(now - value, 0);
            if (value >= least && wanted != now) Show(x, y, static_cast<std::uint8_t>(wanted));
        }
    }
}

}  // namespace Root
