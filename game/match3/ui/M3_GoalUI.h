#pragma once

#include <vector>

#include "engine/data/Event.h"
#include "game/ui/level/ROOT_ObjectivesUI.h"

namespace Root {
class ROOT_FlyingObject;
}

namespace Match3 {

/// A goal beside the board. What is gathered for it flies there, and counts when it arrives.
class M3_GoalUI : public Root::ROOT_ObjectivesUI {
    DESCRIBED(M3_GoalUI, Root::ROOT_ObjectivesUI)
public:
    engine::Event<> onArrival;
    Ref<Object> crown;  ///< of a goal that isn't needed to win

    void Gather(const Vector3& from);
    int ShownCount() const override;
    /// Once everything has arrived.
    void SetCompleted(bool success) override;

private:
    int CountUnderway() const;
    void OnArrival();

    std::vector<Ref<Root::ROOT_FlyingObject>> flights;
};

}  // namespace Match3
