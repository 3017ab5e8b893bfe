#pragma once

#include <string>

#include "game/timemanagement/floor/service/OperativeKinds.h"
#include "game/timemanagement/floor/service/TM_PathTarget.h"

namespace engine {
class SoundClip;
}

namespace TimeManagement {

class ActionOperative;
class TM_OrderTarget;

/// Where somebody with a skill is at home, or, beside a guests' place, where they show it.
class TM_ActionOperativeTarget : public TM_PathTarget {
    DESCRIBED(TM_ActionOperativeTarget, TM_PathTarget)
public:
    enum class OperativeAction { None = 0, AddHeart = 1 };

    OperativeRole operativeRole = OperativeRole::Main;  ///< whose it is
    OperativeAction operativeAction = OperativeAction::None;
    std::string ambientAnimation = "ambient";
    std::string waitingAnimation = "waiting";
    std::string workAnimation = "work";
    std::string postWorkAnimation = "postWork";
    bool usePostWorkAction = true;
    Ref<engine::SoundClip> onActionAudioClip;

    bool IsBusy = false;  ///< somebody is here, or on the way

    using TM_PathTarget::Interact;
    /// A tap at home picks the worker, or sets them free again; a tap at a guest's place sends them there.
    void Interact(ActionOperative& worker);

private:
    void SendHere(ActionOperative& worker);
    void Release(ActionOperative* worker);
    Routine ServeAction(Ref<ActionOperative> worker);
    Routine PostWorkAction(Ref<ActionOperative> worker);
    Routine CountDown(const char* valueName);
    TM_OrderTarget* Place() const;
};

}  // namespace TimeManagement
