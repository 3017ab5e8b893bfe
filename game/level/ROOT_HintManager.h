#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace Root {

class ROOT_HintPointer;

/// Owns the hand that shows a resting player what could be done, and hides it when it would be in the way. What it
/// points at is decided by the genre that is played.
class ROOT_HintManager : public Component {
    DESCRIBED(ROOT_HintManager, Component)
public:
    Template<ROOT_HintPointer> hintPointerPrefab;

    /// Whether the player wants any.
    bool HintsEnabled() const;
    bool Initialized() const { return initialized; }  ///< from the preparation of play to its end
    /// Made with the first level; none without its template.
    ROOT_HintPointer* HintPointer() const { return hintPointer; }

    void HideHint();
    /// A tutorial begins, and points at something itself.
    void DisableCurrentHint();
    void Clear();

    void Started() override;
    void Update() override;

private:
    Routine Subscribe();
    void Init();

    Ref<ROOT_HintPointer> hintPointer;
    bool initialized = false;
};

}  // namespace Root
