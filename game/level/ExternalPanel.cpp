/*
 * Passes texts on to the panels beside a level. The widgets are optional: a panel whose layout
 * lacks one ignores the call, so callers needn't check which texts it has.
 */
#include "game/level/ExternalPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/Text.h"

namespace Root {

DESCRIBE(ExternalPanel) {}
DESCRIBE(ScorePanel) {
    FIELDS(levelDescriptionText, levelScoreText);
}
DESCRIBE(ROOT_LevelDescriptionPanel) {
    FIELDS(levelDescription);
}

void ScorePanel::SetLevelDescriptionText(const std::string& textId) {
    if (levelDescriptionText) levelDescriptionText->Set(textId);
}
void ScorePanel::SetLevelScoreText(const std::string& score) {
    if (levelScoreText) levelScoreText->Set(score);
}

void ROOT_LevelDescriptionPanel::SetText(const std::string& textId) {
    if (levelDescription) levelDescription->Set(textId);
}

}  // namespace Root
