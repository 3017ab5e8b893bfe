/*
 * Fills the texts and the picture of panels shown beside a level or its briefing. The texts listed
 * under FIELDS may be missing and are tested before use, while SideGoalPanel uses its parts,
 * listed under NEEDS, without a test.
 */
#include "game/ui/level/ExternalPanel.h"

#include "engine/data/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/level/ROOT_Objective.h"

namespace Root {

DESCRIBE(ExternalPanel) {}
DESCRIBE(ScorePanel) {
    FIELDS(levelDescriptionText, levelScoreText);
}
DESCRIBE(ROOT_LevelDescriptionPanel) {
    FIELDS(levelDescription);
}
DESCRIBE(SideGoalPanel) {
    NEEDS(icon, count, description);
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

void SideGoalPanel::SetGoal(const ROOT_Objective& goal) {
    icon->sprite = goal.icon;
    // A goal of 3 shows "×3". For 1 the text is emptied, which also clears the count of a goal
    // shown before.
    count->Set(goal.goal > 1 ? "×" + std::to_string(goal.goal) : "");
    description->Set(goal.Description());
}

}  // namespace Root
