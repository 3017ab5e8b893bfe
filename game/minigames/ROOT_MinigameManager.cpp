/*
 * Keeps the minigames of the loaded scenes under the names of their objects and finds them by
 * name. TryGetMinigame knows only what CollectMinigames gathered last, so that has to run again
 * when the scenes change. Collecting also sets the visibility of minigames that aren't running and
 * reports incomplete tutorials.
 */
#include "game/minigames/ROOT_MinigameManager.h"

#include "engine/data/Describe.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/minigames/ROOT_Minigame.h"

namespace Root {

LOCATED_AS(MinigameManager, ROOT_MinigameManager)
DESCRIBE(ROOT_MinigameManager) {}

void ROOT_MinigameManager::CollectMinigames() {
    _minigames = {};
    for (ROOT_Minigame* const minigame : engine::FindAll<ROOT_Minigame>(engine::Seek::All)) {
        // A new name gets an empty entry here, so a filled one means that the name was met before.
        // The first minigame found keeps the name.
        Ref<ROOT_Minigame>& known = _minigames[minigame->object->Name()];
        if (known)
            Report::Log("Duplicated minigame in the scene: {0}", minigame->object->Name());
        else
            known = minigame;
    }
    for (const auto& [name, minigame] : _minigames) {
        // Collecting during a run must not hide the minigame that is being played.
        if (minigame->IsRunning()) continue;
        minigame->object->SetActive(minigame->visibleBeforeStart);
        CheckTutorial(*minigame);
    }
}

bool ROOT_MinigameManager::TryGetMinigame(const std::string& name, ROOT_Minigame*& minigame) const {
    const Ref<ROOT_Minigame>* const found = _minigames.Find(name);
    // Written in either case, so an unknown name leaves null and not an older value.
    minigame = found ? found->Get() : nullptr;
    return minigame;
}

void ROOT_MinigameManager::CheckTutorial(const ROOT_Minigame& minigame) {
    const MinigameTutorialData& data = minigame.tutorialData;
    if (data.IsComplete()) return;
    if (data.sprite)
        Report::InspectorError("The MinigameTutorialData of minigame {0} has a picture and no text id!",
                               minigame.Name());
    else if (data.HasText())
        Report::InspectorError("The MinigameTutorialData of minigame {0} has a text id and no picture!",
                               minigame.Name());
    else
        Report::InspectorError("MinigameTutorialData for minigame {0} is not defined!", minigame.Name());
}

}  // namespace Root
