#pragma once

#include <string>
#include <vector>

#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

/// Something to be found. The same spot in another picture may count for it.
class HiddenDifference : public MinigameElementButton {
    DESCRIBED(HiddenDifference, MinigameElementButton)
public:
    std::vector<Ref<Object>> checkImages;  ///< shown once it is found
    Ref<MinigameElementButton> originalEquivalentButton;
    engine::Event<> onClickAction;

    bool IsToBeFound() const { return isToBeFound; }
    /// As nobody has found it yet; or not part of this run, and out of sight.
    void InitDifference(bool isInPlay);
    /// False when nothing is left to find there.
    bool TryToFind();
    /// Found things are to be found again, and play their way back.
    void RestartToInitialState();
    /// On it and on the same spot in the other picture.
    void TriggerAnimation(const std::string& trigger);

private:
    void ToggleChecks(bool on) const;
    void ToggleEquivalent(bool on) const;

    bool isToBeFound = false;
};

/// One of those from which a run chooses, where not all are played.
class ROOT_ObjectToChoose : public HiddenDifference {
    DESCRIBED(ROOT_ObjectToChoose, HiddenDifference)
};

}  // namespace Root
