#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {
class ROOT_Actor;
class ROOT_PathTarget;
class SelectableStation;
}  // namespace Root

namespace TimeManagement {

/// Somebody who makes for a place, stop by stop, and whom the player sends home again by a tap: a cat on its way to
/// the fish. A script says where the way leads.
class TM_ClickableActor : public Component {
    DESCRIBED(TM_ClickableActor, Component)
public:
    std::vector<Ref<Root::ROOT_PathTarget>> Targets;      ///< the stops, and at last the place itself
    std::vector<Ref<Root::ROOT_Actor>> AssociatedActors;  ///< who look on at each stop
    std::string WalkAnimationName;

    /// With `ignoreClicksBetweenStops` only a tap at a stop sends them home.
    void Init(Root::ROOT_PathTarget* home, bool ignoreClicksBetweenStops);
    void OnClick();
    void TryReachTarget();

private:
    void WalkTo(Root::ROOT_PathTarget* target, const std::string& animation);
    Routine Arrive(Ref<Root::ROOT_PathTarget> target);
    void PlayAt(const Root::ROOT_PathTarget& target) const;
    void LetPlayersReachIt(const Root::ROOT_PathTarget& target);
    void ReleaseStation();

    Ref<Root::ROOT_PathTarget> _home;
    Ref<Root::SelectableStation> _station;  ///< leads players with a gamepad here
    std::size_t _currentTargetIndex = 0;
    bool _ignoreClicksBetweenStops = false;
    bool _isWalking = false;
    bool _targetReached = false;
    Running _arrival;
};

}  // namespace TimeManagement
