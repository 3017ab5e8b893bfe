#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/data/Asset.h"
#include "game/Forward.h"

namespace TutorialSystemPrototype {

/// A moment of the game for which packages and their phases wait. Genres derive their own.
class TutorialTriggerEventSO : public engine::DataAsset {
    DESCRIBED(TutorialTriggerEventSO, engine::DataAsset)
public:
    /// Calls at each such moment, as long as the listener is there.
    virtual void Listen(engine::Referable& listener, const std::function<void()>& call) = 0;
};

class CollectiblesLoadedSO : public TutorialTriggerEventSO {
    DESCRIBED(CollectiblesLoadedSO, TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

class GameplayStartedSO : public TutorialTriggerEventSO {
    DESCRIBED(GameplayStartedSO, TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

class MapLoadedSO : public TutorialTriggerEventSO {
    DESCRIBED(MapLoadedSO, TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

class PreIntroLoadedSO : public TutorialTriggerEventSO {
    DESCRIBED(PreIntroLoadedSO, TutorialTriggerEventSO)
public:
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

/// A menu, a view or what lies over one, by its name.
class MenuShownSO : public TutorialTriggerEventSO {
    DESCRIBED(MenuShownSO, TutorialTriggerEventSO)
public:
    std::string menuShown;
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

class PopupShownSO : public TutorialTriggerEventSO {
    DESCRIBED(PopupShownSO, TutorialTriggerEventSO)
public:
    std::string popupName;
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

class MinigameStartedSO : public TutorialTriggerEventSO {
    DESCRIBED(MinigameStartedSO, TutorialTriggerEventSO)
public:
    bool anyMinigame = true;
    std::vector<std::string> minigameGameObjectNames;  ///< otherwise one of these
    void Listen(engine::Referable& listener, const std::function<void()>& call) override;
};

}  // namespace TutorialSystemPrototype
