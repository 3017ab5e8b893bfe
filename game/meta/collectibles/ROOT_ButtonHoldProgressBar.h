#pragma once

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class Image;

/// Fills while a button is held that acts only after a while. There is one, which goes to the button that is held.
class ROOT_ButtonHoldProgressBar : public Component {
    DESCRIBED(ROOT_ButtonHoldProgressBar, Component)
public:
    float progressIncreaseSpeed = 1.5F;  ///< a second
    Ref<Image> imageWithFillAmount;

    float Progress() const;  ///< 1 is full
    void IncreaseProgress();
    void Clear();
    /// Empty in either case.
    void SetActive(bool on);
    void ChangePosition(Vector2 position);

    void Created() override;
    void Update() override;

private:
    /// The player is busy elsewhere; a tutorial goes on showing it.
    void HideUnlessTaught();
};

}  // namespace Root
