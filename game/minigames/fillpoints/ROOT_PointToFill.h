#pragma once

#include "engine/collide/Collider.h"
#include "engine/data/Event.h"
#include "game/Forward.h"
#include "game/minigames/elements/MinigameElementButton.h"

namespace Root {

class PointFillCondition;

/// What is held over the points of a minigame: a can, a brush, a torch.
class ROOT_FillingPointer : public MinigameElementButton {
    DESCRIBED(ROOT_FillingPointer, MinigameElementButton)
public:
    engine::Event<> onPicked;
    engine::Event<> onDropped;
};

/// A place that fills while the pointer is over its area, as its condition says.
class ROOT_PointToFill : public Component, public engine::ContactListener {
    DESCRIBED(ROOT_PointToFill, Component)
public:
    bool resetProgressOnLeave = false;
    bool callEnterExitEventsWhenFinished = false;
    Ref<PointFillCondition> pointFillCondition;
    engine::Event<> onPointInit;
    engine::Event<> onPointerEnter;
    engine::Event<> onPointerExit;
    engine::Event<> onPointFinished;
    engine::Event<> onProgressReset;
    engine::Event<float> onProgressUpdate;

    void Created() override;
    void FirstLaunchInit(const ROOT_FillingPointer& newPointer);
    void EveryLaunchInit();
    void Clear() const;
    void OnUpdate();
    bool Finished() const;

    void ContactBegan(engine::Collider& own, engine::Collider& other) override;
    void ContactEnded(engine::Collider& own, engine::Collider& other) override;

private:
    bool IsHeard() const { return !Finished() || callEnterExitEventsWhenFinished; }

    Ref<Object> pointer;
    bool pointedAt = false;
};

}  // namespace Root
