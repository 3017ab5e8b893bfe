#pragma once

namespace Root {

enum class BubbleType {
    Simple = 0,
    Hearts = 1,
    Fill = 2,
    Thought = 3,
    Compound = 4,
    Mind = 5,
    SimpleNoTip = 6,
    TutorialQuestion = 7,
    TutorialQuestionNoTip = 8,
    None = 9,
};

/// What a bubble points at its speaker with.
enum class TipType { Simple = 0, SimpleLong = 1, SimpleCentered = 2, Mind = 3, Jagged = 4, Tilt = 5, None = 6 };
enum class TipPlace { Down = 0, Left = 1, Right = 2 };

}  // namespace Root
