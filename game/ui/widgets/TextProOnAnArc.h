#pragma once

#include <optional>

#include "engine/base/Affine.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

/// Bends the text beside it along an arc, for titles and ribbons. Lengths are those of the text: pixels on a
/// canvas.
class TextProOnAnArc : public Component {
    DESCRIBED(TextProOnAnArc, Component)
public:
    /// Where a line lies in the text.
    struct Line {
        int number = 0;
        float length = 0;
        int lettersPerLine = 0;  ///< of the whole text
        float top = 0;           ///< of the first line
    };

    float radius = 10;
    float arcDegrees = 90;  ///< from the first letter to the last; negative bends it the other way
    float angularOffset = -90;
    float maxDegreesPerLetter = 360;  ///< so that short texts aren't torn apart
    bool scaleAccordingToArcLength = true;
    bool shiftToMiddle = true;  ///< the ends' middle is the text's own place

    /// It is bent anew in this frame.
    void TextChanged() { m_forceUpdate = true; }
    /// Since it was asked last.
    bool ParametersHaveChanged();
    /// Where a character gets that stands at this share of the text's width, from 0 to 1, on its baseline.
    engine::Affine ComputeTransformationMatrix(float along, const Line& line) const;

    void LateUpdate() override;
    void Disabled() override;

private:
    struct Parameters {
        float radius, arcDegrees, angularOffset, maxDegreesPerLetter;
        bool scaleAccordingToArcLength, shiftToMiddle;
        friend bool operator==(const Parameters&, const Parameters&) = default;
    };

    void Bend() const;

    std::optional<Parameters> before;
    std::string bentText;
    bool m_forceUpdate = false;
};

}  // namespace Root
