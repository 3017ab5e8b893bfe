/*
 * Keeps the data of one goal, writes its progress on the button and tells the HUD's shared
 * description of changes. It has to lie below an MRG_HUD, through which it finds that description.
 */
#include "game/merge/ui/MRG_HudObjective.h"

#include "engine/base/Format.h"
#include "engine/data/Describe.h"
#include "game/merge/ui/MRG_HUD.h"
#include "game/merge/ui/MRG_ObjectiveDescription.h"
#include "game/ui/level/ObjectiveSet.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Merge {

DESCRIBE(MRG_HudObjective) {
    NEEDS(skinableButton);
    FIELDS(objectiveSet, Description, ItemName, Goal, Score);
}

void MRG_HudObjective::Init() {
    skinableButton->clicked.DisconnectAll();
    skinableButton->clicked.Connect(this, &MRG_HudObjective::ShowDescription);
    object->SetActive(false);
}

void MRG_HudObjective::SetObjectiveData(const std::string& itemName, const std::string& description, int goal) {
    ItemName = itemName;
    Description = description;
    // Set before SetScore, which writes both numbers: a goal of 10 begins as "0/10".
    Goal = goal;
    object->SetActive(true);
    SetScore(0);
}

void MRG_HudObjective::SetScore(int score) {
    Score = score;
    if (skinableButton->text) skinableButton->text->Set(engine::Format("{0}/{1}", Score, Goal));
    // Told of each score; the description itself leaves out goals that it isn't showing.
    object->GetAbove<MRG_HUD>()->ObjectiveDescription()->Refresh(*this);
}

void MRG_HudObjective::ShowDescription() {
    object->GetAbove<MRG_HUD>()->ObjectiveDescription()->ToggleObjectiveDescription(*this);
}

}  // namespace Merge
