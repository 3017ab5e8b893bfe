#pragma once

#include "game/mechanics/ROOT_InteractableObject.h"
#include "game/timemanagement/floor/service/OperativeKinds.h"

namespace TimeManagement {

/// Says what it achieves when a worker works at the place on the same object.
class TM_InteractableObject : public Root::ROOT_InteractableObject {
    DESCRIBED(TM_InteractableObject, Root::ROOT_InteractableObject)
public:
    /// Whatever step of a compound the worker holds is given up.
    void OnActionStart(Object& source, Action onSuccess, Action onFailure) override;
    void OnActionEnd(Object&) override {}

    virtual InteractionType GetSuccessInteractionType() const { return InteractionType::Default; }
    InteractionType GetInteractionType() const {
        return SuccessAvailable() ? GetSuccessInteractionType() : GetFailInteractionType();
    }
    static InteractionType GetFailInteractionType() { return InteractionType::NoNo; }
};

}  // namespace TimeManagement
