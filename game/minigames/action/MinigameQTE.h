#pragma once

#include <string>
#include <vector>

#include "game/Forward.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/ui/skins/SkinTypes.h"

namespace Root {

class ROOT_Actor;
class SkinableButton;
class Slider;

/// The right one of several buttons has to be pressed, again and again, while the bar sinks. People of the scene
/// can work along, the quicker the fuller the bar. It lies over the scene itself, without a popup.
class MinigameQTE : public ROOT_Minigame {
    DESCRIBED(MinigameQTE, ROOT_Minigame)
public:
    float secondsToCompleteFall = 60;
    float minimalValue = 0.2F;  ///< of the bar, also at the start
    float increment = 0.1F;     ///< of each right press
    Ref<Slider> progressBar;
    std::vector<Ref<SkinableButton>> buttons;  ///< each stands for the digit of its place
    std::vector<Ref<Component>> buttonHints;
    ButtonSkinType rightButtonSkin = ButtonSkinType::buttonGreen;
    ButtonSkinType wrongButtonSkin = ButtonSkinType::buttonBrown;
    std::vector<std::string> sequences;  ///< of digits; each win leads on to the next
    float maximumAnimationSpeed = 1;

    std::string Name() const override { return "MinigameQTE"; }
    bool WithoutPopup() const override { return true; }
    bool IsInPicture() const override { return false; }
    using ROOT_Minigame::Init;
    void Init(const MinigameParameters& parameters) override;
    void OnStart(Action onFinish) override;

protected:
    bool CanBePlayed() override;
    void OnInternalUpdate(float seconds) override;

private:
    void Bind();
    void Press(std::size_t button);
    bool IsRight(std::size_t button) const;
    void UpdateButtons() const;
    void UpdateProgress(float change);

    std::string currentSequence = "0";
    std::size_t currentSequenceIx = 0;
    std::size_t currentSegmentIx = 0;  ///< the highest one that the bar has reached
    std::vector<Ref<ROOT_Actor>> actors;
    std::string animName;
    bool isBound = false;
};

}  // namespace Root
