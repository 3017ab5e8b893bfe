#pragma once

#include "game/timeline/labels/ScoreLabel.h"

namespace Root {

/// A label that says what the points are for, or that only warns.
class BonusLabel : public ScoreLabel {
    DESCRIBED(BonusLabel, ScoreLabel)
public:
    enum class Type { Bonus = 0, Warning = 1, Critter = 2, FullOrder = 3, InARow = 4, QuickService = 5 };

    Ref<engine::Text> title;
    Type type = Type::Bonus;  ///< whose look it has, and among whose it waits for its next use

    void SetText(const std::string& text);
    /// The title is there at once, and the points a little later.
    void Show(ScoreLabelCanvas& canvas) override;
    void ClearLabel() override;

private:
    Routine ShowScore();
};

}  // namespace Root
