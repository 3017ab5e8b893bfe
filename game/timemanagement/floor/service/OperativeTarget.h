#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/timemanagement/floor/service/OperativeKinds.h"
#include "game/timemanagement/floor/service/TM_PathTarget.h"

namespace engine {
class SoundClip;
class SpriteRenderer;
}  // namespace engine

namespace Root {
class ROOT_Actor;
class ROOT_Chair;
}  // namespace Root

namespace TimeManagement {

class Stageable;
class TM_Customer;
class TM_InteractableObject;
class TM_Operative;

/// A place where workers work: a station, a guest's table, the cash desk, a worker's home. It says who comes, how
/// long the work takes and how it looks; what comes of it is up to the interactable object beside it.
class OperativeTarget : public TM_PathTarget {
    DESCRIBED(OperativeTarget, TM_PathTarget)
public:
    using InteractionType = TimeManagement::InteractionType;
    using Callback = std::function<void()>;
    enum class PostInteractionTargetBehaviourType { Always = 0, OnSuccess = 1, WhenIdle = 2 };
    /// Somebody in the scene who lends a hand, for as long as the work takes.
    struct OperativeHelper {
        RECORD(OperativeHelper)
        std::string actorName;
        std::string interactionAnimation;      ///< empty for "work"
        std::string postInteractionAnimation;  ///< empty for "ambient"
    };

    OperativeRole operativeRole = OperativeRole::Main;
    bool useStorySpeed = false;
    bool noAnimationDisabler = false;  ///< nobody shakes the head here
    bool forcePulseOnClick = false;
    std::string interactionAnimation;  ///< empty for "work"
    std::vector<OperativeHelper> mainOperativeHelpers;
    Ref<Root::ROOT_PathTarget> targetToUnlock;
    float unlockDelay = 0;
    bool useCustomWorkTime = false;
    float customWorkTime = 0;
    bool hideObjectsWhileWorking = false;
    std::vector<Ref<engine::SpriteRenderer>> objectsToHideWhileWorking;
    bool showObjectsWhileWorking = false;
    std::vector<Ref<engine::SpriteRenderer>> objectsToShowWhileWorking;
    bool sitInChair = false;
    Ref<Root::ROOT_Chair> chair;
    bool disappearAfterInteraction = false;
    Ref<OperativeTarget> postInteractionTarget;  ///< comes next for whoever worked here
    PostInteractionTargetBehaviourType postInteractionTargetBehaviour = PostInteractionTargetBehaviourType::Always;
    bool ignoreLockForPostInteractionTarget = false;
    bool ignoreAmbientAfterInteraction = false;
    bool overrideOnTargetAddedSound = false;
    Ref<engine::SoundClip> onTargetAddedSound;

    InteractionType interactionType = InteractionType::Default;  ///< of the last work here

    void Created() override;
    /// As before anybody has worked here, whatever the last run of the level broke off.
    void Reset();

    /// Whose tap it is now: a dirty place may be another worker's.
    OperativeRole Role() const;
    /// Who comes when a player taps here. What its guest wants may name somebody else than the place does, and a
    /// second player has a worker of their own.
    TM_Operative* WorkerFor(int player) const;
    bool IsWorking() const { return working; }
    bool OverrideOnTargetAddedSound() const { return overrideOnTargetAddedSound && onTargetAddedSound; }

    void OnTargetAdded();
    /// Nobody comes after all.
    void OnTargetRemoved();
    void OnBubbleCicked();
    /// Where a planned visit really leads.
    virtual OperativeTarget* GetTarget() { return this; }
    void Interact(Root::ROOT_PathWalker& walker, Callback onFinish) override;

    bool CanSitHere() const { return sitInChair && chair; }
    bool TrySittingDown(Root::ROOT_PathWalker& walker);
    void PlayInteractionAnimation(Root::ROOT_PathWalker& walker, const std::string& animationName) const;
    void HandlePostInteractionTarget(InteractionType type, bool breakLock);

protected:
    virtual Routine UnlockNextTarget();
    void Disappear() const;
    /// Who has come to work; none while somebody else works here.
    TM_Operative* Welcome(Root::ROOT_PathWalker& walker);
    void ToggleObjectsToHide(bool value) const;
    /// Goes on after this frame, so that whoever calls it is done.
    static void Finish(const Callback& onFinish);

    Ref<TM_Operative> operative;                           ///< who came last
    Ref<Stageable> stageable;                              ///< what the work changes here
    Ref<TM_InteractableObject> currentInteractableObject;  ///< what it is done with; none for a mere visit
    bool working = false;

private:
    Routine Interaction(Ref<TM_Operative> worker, Callback onFinish, Ref<TM_InteractableObject> used);
    TM_Customer* WaitingGuest() const;
    Routine StandStill(Callback onFinish);
    float WorkTime(bool isRefusal) const;
};

}  // namespace TimeManagement
