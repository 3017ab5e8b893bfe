/*
 * Shows a title at once and the points after a delay from the main config, on top of the rise and
 * fade that the base label does.
 */
#include "game/timeline/labels/BonusLabel.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/data/ROOT_MainConfig.h"
#include "game/data/Tables.h"

namespace Root {

DESCRIBE(BonusLabel) {
    NEEDS(title);
    FIELDS(type);
}

void BonusLabel::SetText(const std::string& text) {
    title->Set(text);
}

void BonusLabel::Show(ScoreLabelCanvas& canvas) {
    ScoreLabel::Show(canvas);
    Start(ShowScore());
}

Routine BonusLabel::ShowScore() {
    const ROOT_MainConfig* const config = tables::Config();
    scoreText->object->SetActive(false);
    co_await Seconds(config ? config->bonusScoreShowDelay : 0);
    // A warning has an empty score, so its score text stays switched off.
    scoreText->object->SetActive(!scoreText->Get().empty());
}

void BonusLabel::ClearLabel() {
    ScoreLabel::ClearLabel();
    SetText("");
}

}  // namespace Root
