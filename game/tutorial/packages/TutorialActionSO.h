#pragma once

#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/scene/Routine.h"
#include "game/Forward.h"
#include "game/tutorial/packages/TutorialHelper.h"
#include "game/ui/ROOT_Spotlight.h"

namespace TutorialSystemPrototype {

class TutorialPackageSO;

/// What a phase does when it begins or ends. What an action shows goes when its phase does. Genres derive their
/// own.
class TutorialActionSO : public engine::DataAsset {
    DESCRIBED(TutorialActionSO, engine::DataAsset)
public:
    /// The phase goes on when this is over.
    virtual Routine Run() const {
        Invoke();
        co_return;
    }

protected:
    virtual void Invoke() const {}
};

/// Lets game time stand still, or go on.
class PauseGameSO : public TutorialActionSO {
    DESCRIBED(PauseGameSO, TutorialActionSO)
public:
    bool toggle = false;

protected:
    void Invoke() const override;
};

/// The present package is over then.
class StartTutorialPackageSO : public TutorialActionSO {
    DESCRIBED(StartTutorialPackageSO, TutorialActionSO)
public:
    Ref<TutorialPackageSO> tutorialPackage;
    Routine Run() const override;
};

class ShowBubbleSO : public TutorialActionSO {
    DESCRIBED(ShowBubbleSO, TutorialActionSO)
public:
    std::string bubbleMessageLangKey;
    std::string bubbleSpeakerID;
    Ref<Sprite> characterSprite;  ///< whose face stands beside the words

protected:
    void Invoke() const override;
};

/// Asks whether the player knows it already. Yes ends the package, for good.
class ShowSkipTutorialBubble : public ShowBubbleSO {
    DESCRIBED(ShowSkipTutorialBubble, ShowBubbleSO)
public:
    Routine Run() const override;
};

/// The base of what lights something up.
class BaseShowSpotlightSO : public TutorialActionSO {
    DESCRIBED(BaseShowSpotlightSO, TutorialActionSO)
public:
    Root::ROOT_Spotlight::SearchLightType searchLightType = Root::ROOT_Spotlight::SearchLightType::Circle;
    bool adjustSpotlightSizeToTarget = false;  ///< for parts of screens
    bool usePulseAnimation = true;

protected:
    void Light(Object& target, float size, Vector2 offset = {}) const;
};

struct SearchlightSettings : TutorialObjectTargetData {
    RECORD(SearchlightSettings)
    Vector2 positionOffset;
    float size = 300;
};

class ShowSpotlightSO : public BaseShowSpotlightSO {
    DESCRIBED(ShowSpotlightSO, BaseShowSpotlightSO)
public:
    std::vector<SearchlightSettings> searchlights;

protected:
    void Invoke() const override;
};

/// A hand that goes from thing to thing.
class ShowTutorialCursorSO : public TutorialActionSO {
    DESCRIBED(ShowTutorialCursorSO, TutorialActionSO)
public:
    Ref<Sprite> cursorSprite;
    std::vector<TutorialObjectTargetData> targetObjectsData;
    bool loopMovement = false;

protected:
    void Invoke() const override;
};

}  // namespace TutorialSystemPrototype
