#pragma once

#include <string>
#include <vector>

#include "game/timemanagement/floor/service/OperativeKinds.h"
#include "game/timemanagement/goals/TimeoutSideObjective.h"

/// Side goals about what workers do, and what the player finds beside the work.

namespace Root {
enum class BonusType;
}

namespace TimeManagement {

/// The same work several times in a row; each further one counts too.
class SideObjectiveDoNInteractionsInARow : public TM_Objective {
    DESCRIBED(SideObjectiveDoNInteractionsInARow, TM_Objective)
public:
    InteractionType interactionType = InteractionType::Default;
    int minimumSeriesLength = 0;

protected:
    void Listen() override;
};

/// So many of one good are fetched.
class SideObjectivePickUpNItems : public TM_Objective {
    DESCRIBED(SideObjectivePickUpNItems, TM_Objective)
public:
    std::string itemName;  ///< or a group of the level's goods, of which one is drawn

protected:
    void Listen() override;
};

class SideObjectiveDontWasteItems : public TM_Objective {
    DESCRIBED(SideObjectiveDontWasteItems, TM_Objective)
protected:
    void Listen() override;
};

/// A worker comes to certain places.
class SideObjectiveReachTarget : public TM_Objective {
    DESCRIBED(SideObjectiveReachTarget, TM_Objective)
public:
    OperativeRole operativeRole = OperativeRole::Main;
    bool hasMultipleTargets = false;
    std::string targetName;
    Names subTargetNames;  ///< each entry counts

protected:
    void Listen() override;
};

/// One worker never stands idle for long.
class SideObjectiveMoveBeforeTimeout : public TimeoutSideObjective {
    DESCRIBED(SideObjectiveMoveBeforeTimeout, TimeoutSideObjective)
public:
    OperativeRole operativeRole = OperativeRole::Main;

protected:
    void Listen() override;
};

/// Somebody with a special skill is called so many times.
class SideObjectiveUseCharacterNTimes : public TM_Objective {
    DESCRIBED(SideObjectiveUseCharacterNTimes, TM_Objective)
public:
    std::string characterName;

protected:
    void Listen() override;
};

class SideObjectivesEarnNBonusesOfType : public TM_Objective {
    DESCRIBED(SideObjectivesEarnNBonusesOfType, TM_Objective)
public:
    Root::BonusType bonusType{};

protected:
    void Listen() override;
};

/// So many hidden objects are found.
class SideObjectiveHOPA : public TM_Objective {
    DESCRIBED(SideObjectiveHOPA, TM_Objective)
protected:
    void Listen() override;
};

/// Somebody who makes for a place is sent back each time.
class SideObjectiveStopActorFromReachingTarget : public TM_Objective {
    DESCRIBED(SideObjectiveStopActorFromReachingTarget, TM_Objective)
public:
    struct ActorAnimPair {
        RECORD(ActorAnimPair)
        std::string actorName;
        std::string animationName;
        bool loopAnimation = false;
    };
    std::string actorName;
    std::vector<ActorAnimPair> failAnimations;  ///< what people do when it has got there

protected:
    void Listen() override;

private:
    void PlayFailAnimations() const;
};

}  // namespace TimeManagement
