#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class ObjectiveSet;
class SkinableButton;
}  // namespace Root

namespace Merge {

/// A goal's place beside the board: its picture and how far it has come. A click tells more.
class MRG_HudObjective : public Component {
    DESCRIBED(MRG_HudObjective, Component)
public:
    std::string Description;
    std::string ItemName;
    int Goal = 0;
    int Score = 0;
    Ref<Root::SkinableButton> skinableButton;  ///< its background lights up when a side goal is reached
    Ref<Root::ObjectiveSet> objectiveSet;      ///< flies here when the goal is reached

    /// Hidden until there is a goal to show.
    void Init();
    void SetObjectiveData(const std::string& itemName, const std::string& description, int goal);
    void SetScore(int score);
    void ShowDescription();

    Root::SkinableButton* SkinableButton() const { return skinableButton; }
    Root::ObjectiveSet* ObjectiveSet() const { return objectiveSet; }
};

}  // namespace Merge
