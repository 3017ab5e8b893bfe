/*
 * Bends a text by giving each of its letters a transformation of its own. LateUpdate compares the
 * settings and the text with those of the last bending and calls Bend only if something is new;
 * Bend finds the line of each letter and has ComputeTransformationMatrix place it on the circle.
 * Disabled takes the transformations away again.
 */
#include "game/ui/widgets/TextProOnAnArc.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Math.h"
#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(TextProOnAnArc) {
    FIELDS(radius, arcDegrees, angularOffset, maxDegreesPerLetter, scaleAccordingToArcLength, shiftToMiddle);
    CALLS(TextChanged);
}

namespace {

// Angles run clockwise, as y points up: -90 gives (0, 1), the top of the circle, and 0 its right
// side.
Vector2 OnCircle(float degrees) {
    const float angle = degrees * engine::DegreesToRadians;
    return {std::cos(angle), -std::sin(angle)};
}

// There has to be at least one letter.
engine::Rect BoundsOf(const std::vector<engine::Rect>& letters) {
    engine::Rect bounds = letters.front();
    for (const engine::Rect& letter : letters) bounds = bounds.Union(letter);
    return bounds;
}

/// Of the one with this upper edge.
float LengthOfLine(std::vector<engine::Rect> letters, float edge) {
    // Compared exactly, which works as the edge was copied from one of these letters; so at least
    // that one is left for BoundsOf.
    std::erase_if(letters, [edge](const engine::Rect& letter) { return letter.max.y != edge; });
    return BoundsOf(letters).Width();
}

}  // namespace

bool TextProOnAnArc::ParametersHaveChanged() {
    const Parameters now{radius,       arcDegrees, angularOffset, maxDegreesPerLetter, scaleAccordingToArcLength,
                         shiftToMiddle};
    // Asking also remembers. An empty "before" equals no settings, so the first question is
    // answered with yes.
    return std::exchange(before, now) != now;
}

engine::Affine TextProOnAnArc::ComputeTransformationMatrix(float along, const Line& line) const {
    // With 10 degrees per letter and 5 letters, an arc of 90 shrinks to 50, and one of -90 to -50.
    const float most = maxDegreesPerLetter * static_cast<float>(line.lettersPerLine);
    const float arc = arcDegrees > 0 ? std::min(arcDegrees, most) : std::max(arcDegrees, -most);
    const float arcLength = 2 * std::numbers::pi_v<float> * radius * arc / 360;
    // A negative arc makes this negative too, which turns the letters by half a turn.
    const float scale = scaleAccordingToArcLength && line.length > 0 ? arcLength / line.length : 1;
    const float angle = (along - 0.5F) * arc + angularOffset;
    // The first line has number 0 and lies on the full radius.
    Vector2 place = OnCircle(angle) * (radius - static_cast<float>(line.number) * line.top);
    // With radius 10, an arc of 90 and an offset of -90 the ends lie at (-7.07, 7.07) and (7.07,
    // 7.07). Their middle, (0, 7.07), is taken off, so the top of the arc comes to 2.93 above the
    // text's place.
    if (shiftToMiddle)
        place -= (OnCircle(angularOffset - arc / 2) + OnCircle(angularOffset + arc / 2)) * (radius / 2);
    // At the top of the circle, -90, the turn is 0 and the letter stands upright.
    return engine::Affine::Make(place, -angle - 90, {scale, scale});
}

void TextProOnAnArc::LateUpdate() {
    const auto* const text = object->Get<engine::Text>();
    if (!text) return;
    // Outside of the condition below, which may stop at its first part: the new text has to be
    // remembered even if the settings changed in the same frame.
    const bool isOther = std::exchange(bentText, text->Get()) != text->Get();
    if (!ParametersHaveChanged() && !isOther && !std::exchange(m_forceUpdate, false)) return;
    Bend();
}

/// Letters are moved about the middles of their boxes, and bent about their places on the baseline.
void TextProOnAnArc::Bend() const {
    constexpr float baseline = 0.215F;  // above the lower edge, as a share of the line's height
    auto& text = object->Need<engine::Text>();
    const std::vector<engine::Rect>& letters = text.Block().Characters();
    text.characters.clear();
    if (letters.empty()) return;

    const float pixel = engine::Canvas::PixelAt(*object);
    const Vector2 origin = text.BlockOrigin();
    const engine::Rect whole = BoundsOf(letters);
    // The number starts at -1 because the first letter already counts as a new line. Letters per
    // line are rounded down: 11 letters in 2 lines make 5.
    Line line{.number = -1,
              .lettersPerLine = static_cast<int>(letters.size()) / std::max(text.Block().LineCount(), 1),
              .top = origin.y + letters.front().max.y * pixel};
    float lineEdge = 1;  // none has this one: the text lies below 0
    for (const engine::Rect& letter : letters) {
        // Another upper edge means another line. This relies on the letters coming line by line.
        if (std::exchange(lineEdge, letter.max.y) != letter.max.y) {
            ++line.number;
            line.length = LengthOfLine(letters, lineEdge) * pixel;
        }
        const float along = whole.Width() > 0 ? (letter.Center().x - whole.min.x) / whole.Width() : 0.5F;
        engine::Affine move = ComputeTransformationMatrix(along, line);
        const Vector2 aboveBaseline{0, letter.Height() * (0.5F - baseline)};
        // The place on the arc goes back into the units of the letters' boxes. The middle of a box
        // lies 0.285 of its height above the baseline, 5.7 for a height of 20, and that way is
        // turned along with the letter.
        move.origin = (move.origin - origin) / pixel + move.Direction(aboveBaseline) - letter.Center();
        text.characters.push_back(move);
    }
}

void TextProOnAnArc::Disabled() {
    if (auto* const text = object->Get<engine::Text>()) text->characters.clear();
    // So that the text is bent again once this is enabled, though no setting has changed.
    before.reset();
}

}  // namespace Root
