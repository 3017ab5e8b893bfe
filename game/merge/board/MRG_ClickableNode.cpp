/*
 * Turns the pointer's events into signals, and moves a thing's object and the picture below it,
 * which may part for a while. A move on the board and one across the screen have a routine each,
 * and a new move ends the former one of its kind. The object's place is the one that counts:
 * leaning and lifting touch only the picture, while CarryTo sets the object at once and lets the
 * picture catch up. Animations pass through WithController, which first gives the animator the
 * right file.
 */
#include "game/merge/board/MRG_ClickableNode.h"

#include <utility>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/draw/Group.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/GameplayRoutines.h"
#include "game/merge/board/MRG_BoardManager.h"
#include "game/merge/core/MRG_EventManager.h"
#include "game/merge/core/MRG_Managers.h"
#include "game/ui/input/ROOT_ClickCallback.h"

namespace Merge {

using Mechanics::AnimatorControllerEnum;
using Root::ActionButtonEventType;

DESCRIBE(MRG_ClickableNode) {
    NEEDS(rect, clickCallback, sortingGroup, spriteRenderer, lockedObjectSprite, lockedObjectText, hourglassSprite,
          hourglassFill, bubbleSprite);
    FIELDS(rockSprite, acceleration, screenVelocity, isActive, animatorControllerBase, animatorControllerCustom);
    CALLS(PlayAnimationIdle, OnSparkAnimationEnd);
}

void MRG_ClickableNode::Created() {
    ResetHourglass();
    // As long as no parentNode is set, this only hides the bubble and leaves the board's list
    // alone.
    ReleaseItemFromBubble();
    clickCallback->AddAction(ActionButtonEventType::ButtonDown, this, [this] { OnButtonDown(); });
    clickCallback->AddAction(ActionButtonEventType::ButtonUp, this, [this] { OnButtonUp(); });
    clickCallback->AddAction(ActionButtonEventType::ButtonDoubleClick, this, [this] { OnButtonDoubleClick(); });
}

void MRG_ClickableNode::SetParentNode(MRG_NodeData* node) {
    parentNode = node;
}

void MRG_ClickableNode::SetIndex(const Mechanics::Cell& newIndex) {
    ClickableNode::SetIndex(newIndex);
    // The thing keeps its own Index, which has to agree with that of its visual; before
    // SetParentNode there is none to tell.
    if (parentNode) parentNode->Index = newIndex;
}

void MRG_ClickableNode::ResetTutorialEvents() {
    ClickableNode::ResetTutorialEvents();
    TutorialDoubleClick.DisconnectAll();
}

Vector2 MRG_ClickableNode::AnchoredPosition() const {
    return rect->transform.AnchoredPosition();
}

// The pointer

void MRG_ClickableNode::OnButtonDown() {
    if (!isActive) return;
    isPointerDownPressed = true;
    IsActionManagedByTutorial ? OnTutorialPointerDown() : OnPointerDown();
}

void MRG_ClickableNode::OnButtonUp() {
    // An up counts only after a down that was heard. The exchange clears the mark, so that one
    // press gives one release at most.
    if (!isActive || !std::exchange(isPointerDownPressed, false)) return;
    IsActionManagedByTutorial ? OnTutorialPointerUp() : OnPointerUp();
}

void MRG_ClickableNode::OnButtonDoubleClick() {
    (IsActionManagedByTutorial ? TutorialDoubleClick : DoubleClick).Raise();
}

// What covers it

void MRG_ClickableNode::ShowHourglass(bool show) const {
    hourglassSprite->SetEnabled(show);
    hourglassFill->SetEnabled(show);
}

void MRG_ClickableNode::SetHourglass(float seconds) {
    ShowHourglass(true);
    // An earlier run would go on writing fillAmount beside the new one. The share grows evenly:
    // after 3 of 12 seconds it is a quarter.
    engine::KillTweens(*hourglassFill);
    engine::Change(*hourglassFill, 0, 1, seconds, [this](float share) {
        hourglassFill->fillAmount = share;
    }).With(engine::Ease::Linear);
}

void MRG_ClickableNode::PutItemInBubble() {
    bubbleSprite->SetEnabled(true);
    MRG_Managers::BoardManager()->ItemsInBubble.emplace_back(parentNode);
}

void MRG_ClickableNode::ReleaseItemFromBubble() {
    bubbleSprite->SetEnabled(false);
    // Takes out every entry of this thing, also if PutItemInBubble was called for it more than
    // once.
    if (parentNode) std::erase(MRG_Managers::BoardManager()->ItemsInBubble, parentNode);
}

void MRG_ClickableNode::SetLockedLevelImage(int level) {
    // A level of 3 locks it and shows the number; 0 or less unlocks it and hides the number.
    level < 1 ? AnimateUnlock() : AnimateLock();
    lockedObjectText->object->SetActive(level > 0);
    lockedObjectText->Set(std::to_string(level));
}

/// The picture says it all.
void MRG_ClickableNode::SetRockImage() {
    lockedObjectSprite->sprite = rockSprite;
    lockedObjectText->object->SetActive(false);
    AnimateLock();
}

// Moving

void MRG_ClickableNode::MovePieceOnBoard(Move move) {
    // Ends the former move before the new one may set isActive. The arrived of a stopped move
    // isn't called, nor is its end told to the event manager.
    StopMoveOnBoardRoutine();
    moveOnBoardRoutine = Root::GameplayRoutines::StartGameplayCoroutine(*this, GoOnBoard(std::move(move)));
}

void MRG_ClickableNode::StopMoveOnBoardRoutine() {
    if (!moveOnBoardRoutine.IsRunning()) return;
    moveOnBoardRoutine.Stop();
    // The stopped routine no longer reaches its own line that lets the pointer in again, so a move
    // with withDeactivation would leave the thing deaf.
    isActive = true;
}

Routine MRG_ClickableNode::GoOnBoard(Move move) {
    if (move.withDeactivation) isActive = false;
    float speed = move.velocity > 0 ? move.velocity : boardVelocity;
    // Here 0 is a real choice, a steady speed, and only a negative value stands for the thing's
    // own. For the velocity, 0 already does so.
    const float gain = move.acceleration >= 0 ? move.acceleration : acceleration;
    const auto target = [cell = move.target] {  // another window may move the cell meanwhile
        return MRG_Managers::BoardManager()->GetPositionFromPoint(cell);
    };
    // The comparison can be exact because the last step sets the target itself: with 5 units left
    // and a step of 8, it lands right on it. A thing that is already there skips the loop, and
    // arrived is called all the same.
    while (AnchoredPosition() != target()) {
        const Vector2 way = target() - AnchoredPosition();
        const float step = speed * engine::Time::Delta();
        rect->transform.SetAnchoredPosition(way.Length() <= step ? target()
                                                                 : AnchoredPosition() + way.Normalized() * step);
        if (move.onMove) move.onMove();
        // The gain is meant for a 60th of a second. At 30 frames a second the factor is 2, so the
        // speed grows at the same rate whatever the frame rate.
        speed += gain * engine::Time::Delta() * 60;
        co_await NextFrame();
    }
    if (move.withDeactivation) isActive = true;
    // What arrived does may end the thing or this visual. The reference is therefore taken before
    // the call, and no member is used after it.
    const Ref<MRG_NodeData> item = parentNode;
    if (move.arrived) move.arrived();
    if (item) MRG_Managers::EventManager()->OnItemEndMoveOnBoard(item);
}

void MRG_ClickableNode::MovePieceOnScreen(Vector2 target, float velocity) {
    moveOnScreenRoutine.Stop();
    moveOnScreenRoutine = Root::GameplayRoutines::StartGameplayCoroutine(*this, GoOnScreen(target, velocity));
}

Routine MRG_ClickableNode::GoOnScreen(Vector2 target, float velocity) {
    const float speed = velocity > 0 ? velocity : screenVelocity;
    for (;;) {
        const Vector2 place = object->transform.WorldPosition();
        const Vector2 way = target - place;
        const float step = speed * engine::Time::Delta();
        if (way.Length() <= 1e-5F) co_return;
        // While the mouse holds the thing, the routine waits without moving it. Way and step are
        // worked out anew each frame, so once let go it heads for the target from wherever it is.
        if (!IsMovingByMouse)
            object->transform.SetWorldPosition(way.Length() <= step ? target : place + way.Normalized() * step);
        co_await NextFrame();
    }
}

void MRG_ClickableNode::ComeOutOf(const Mechanics::Cell& cell) {
    rect->transform.SetAnchoredPosition(MRG_Managers::BoardManager()->GetPositionFromPoint(cell));
    Start(LetPointerThroughIn(cell));
}

Routine MRG_ClickableNode::LetPointerThroughIn(Mechanics::Cell cell) {
    const Ref<engine::Collider> touched = object->Get<engine::Collider>();
    if (!touched) co_return;
    touched->SetEnabled(false);
    // The second condition is for a move that ends or is stopped within the cell: without it the
    // collider would stay off for good. It also means that the move has to be running when this is
    // first asked, or the collider comes back at once.
    co_await Until([this, cell] {
        const bool hasLeft = MRG_Managers::BoardManager()->GetPointFromPosition(AnchoredPosition()) != cell;
        return hasLeft || !moveOnBoardRoutine.IsRunning();
    });
    touched->SetEnabled(true);
}

void MRG_ClickableNode::Lift(bool isHeld) {
    engine::ScaleTo(*spriteRenderer->object, isHeld ? 1.15F : 1, 0.08F);
}

void MRG_ClickableNode::CarryTo(Vector2 anchoredPosition) const {
    Object& picture = *spriteRenderer->object;
    // The picture moves along with its object, so its place in the world is noted before and
    // restored after. From there it glides back to the object's middle.
    const Vector2 seen = picture.transform.WorldPosition();
    rect->transform.SetAnchoredPosition(anchoredPosition);
    picture.transform.SetWorldPosition(seen);
    engine::MoveLocallyTo(picture, {}, 0.1F);
}

void MRG_ClickableNode::LeanTowards(const Vector2* worldPosition) {
    constexpr float share = 0.14F;  // of a cell
    // Only the direction counts: a place 2 units away and one 10 units away give the same lean.
    // Without a place the way is zero, which brings the picture back to the middle.
    const Vector2 way =
        worldPosition ? (*worldPosition - object->transform.WorldPosition()).Normalized() * share : Vector2();
    engine::MoveLocallyTo(*spriteRenderer->object, way, 0.12F);
}

void MRG_ClickableNode::NodTowards(const MRG_ClickableNode& other) const {
    const Vector2 way = (other.AnchoredPosition() - AnchoredPosition()).Normalized();
    engine::PunchPosition(*spriteRenderer->object, way * 0.14F, 0.9F, 3, 0);
}

// Hangs the picture beside its object, at the same place in the world, so that it outlasts the
// object. From then on the caller has to destroy it.
Object& MRG_ClickableNode::TakePicture() const {
    Object& picture = *spriteRenderer->object;
    engine::KillTweens(picture);  // it may still lean
    picture.SetParent(object->Parent(), engine::Keep::World);
    return picture;
}

// Ends only the picture and leaves the object to the caller, whereas MergeInto destroys both.
void MRG_ClickableNode::ShrinkAway() const {
    Object& picture = TakePicture();
    engine::ScaleTo(picture, 0, 0.18F).With(engine::Ease::InQuad).Finally(&picture, [&picture] {
        picture.Destroy();
    });
}

void MRG_ClickableNode::MergeInto(Vector2 worldPosition) {
    Object& picture = TakePicture();
    engine::MoveTo(picture, worldPosition, 0.14F).With(engine::Ease::InQuad).Finally(&picture, [&picture] {
        picture.Destroy();
    });
    // The picture has left the object by now, so it isn't destroyed along with it.
    object->Destroy();
}

// Animations

Animator* MRG_ClickableNode::WithController(AnimatorControllerEnum controller) const {
    // Without an animator the callers do nothing, so a thing without animations needs no check of
    // its own.
    if (!animator) return nullptr;
    const auto& file =
        controller == AnimatorControllerEnum::CUSTOM ? animatorControllerCustom : animatorControllerBase;
    // A controller without a file leaves the animator with the one it has.
    if (file && animator->File() != file) animator->SetFile(file);
    return animator;
}

void MRG_ClickableNode::SetTriggerToController(std::string_view trigger, AnimatorControllerEnum controller) const {
    if (Animator* const player = WithController(controller)) player->SetTrigger(trigger);
}
void MRG_ClickableNode::ResetTriggerToController(std::string_view trigger,
                                                 AnimatorControllerEnum controller) const {
    if (Animator* const player = WithController(controller)) player->ResetTrigger(trigger);
}
void MRG_ClickableNode::PlayAnimationToController(std::string_view animation,
                                                  AnimatorControllerEnum controller) const {
    if (Animator* const player = WithController(controller)) player->Play(animation);
}

void MRG_ClickableNode::StartAnimateShine() const {
    SetTriggerToController("StartShine", AnimatorControllerEnum::BASE);
}
void MRG_ClickableNode::ResetAnimateShine() {
    // A trigger that is still waiting could start the shine again after Idle, so it is taken back
    // first.
    ResetTriggerToController("StartShine", AnimatorControllerEnum::BASE);
    PlayAnimationIdle();
}
void MRG_ClickableNode::PlayAnimationSpark() const {
    PlayAnimationToController("Spark", AnimatorControllerEnum::BASE);
}
void MRG_ClickableNode::PlayAnimationIdle() {
    PlayAnimationToController("Idle", AnimatorControllerEnum::BASE);
}
void MRG_ClickableNode::OnSparkAnimationEnd() {
    object->transform.SetScale(MRG_Managers::BoardManager()->SizeOfAPiece());
}
void MRG_ClickableNode::PlayAnimationHint(bool locked) const {
    SetTriggerToController(locked ? "Hint_locked" : "Hint_unlocked", AnimatorControllerEnum::BASE);
}

}  // namespace Merge
