#pragma once

#include <functional>
#include <string_view>

#include "game/mechanics/board/ClickableNode.h"
#include "game/merge/items/MRG_ObjectTypeEnum.h"

namespace engine {
class AnimatorFile;
class Image;
class Text;
}  // namespace engine

namespace Merge {

class MRG_NodeData;

/// How a thing looks and moves: its picture with what covers it, and the way of the pointer to it. What the thing
/// does, its MRG_NodeData knows.
class MRG_ClickableNode : public Mechanics::ClickableNode {
    DESCRIBED(MRG_ClickableNode, Mechanics::ClickableNode)
public:
    Ref<engine::SpriteRenderer> spriteRenderer;
    Ref<engine::SpriteRenderer> hourglassSprite;  ///< while something is under way
    Ref<engine::Image> hourglassFill;             ///< how much of its time has passed
    Ref<engine::SpriteRenderer> bubbleSprite;     ///< while it waits beside the board
    Ref<engine::Text> lockedObjectText;           ///< the energy that it still needs
    Ref<Sprite> rockSprite;                       ///< takes the place of the lock
    float acceleration = 1;                       ///< speed gained in a 60th of a second
    float screenVelocity = 1;                     ///< units a second, of what flies by
    bool isActive = true;                         ///< hears the pointer
    Ref<engine::AnimatorFile> animatorControllerBase;
    Ref<engine::AnimatorFile> animatorControllerCustom;  ///< what only its kind plays

    Signal<> DoubleClick;
    Signal<> TutorialDoubleClick;

    MRG_NodeData* ParentNode() const { return parentNode; }
    void SetParentNode(MRG_NodeData* node);

    void Created() override;
    void SetIndex(const Mechanics::Cell& newIndex) override;
    void ResetTutorialEvents() override;
    Vector2 AnchoredPosition() const;

    // What covers it
    void SetHourglass(float seconds);
    void ResetHourglass() { ShowHourglass(false); }
    void PutItemInBubble();
    void ReleaseItemFromBubble();
    void SetLockedLevelImage(int level);
    void SetRockImage();

    // Moving
    struct Move {
        Mechanics::Cell target;
        float velocity = 0;       ///< units a second; 0: the thing's own
        float acceleration = -1;  ///< -1: the thing's own
        std::function<void()> arrived;
        std::function<void()> onMove;   ///< at each step
        bool withDeactivation = false;  ///< hears no pointer on its way
    };
    void MovePieceOnBoard(Move move);
    void MovePieceOnScreen(Vector2 target, float velocity = 0);
    void StopMoveOnBoardRoutine();
    void StopMoveOnScreenRoutine() { moveOnScreenRoutine.Stop(); }
    /// It starts there. Until it has left that cell, the pointer means what lies below.
    void ComeOutOf(const Mechanics::Cell& cell);
    /// In the player's hand it is a little nearer.
    void Lift(bool isHeld);
    /// It is there at once, and its picture follows.
    void CarryTo(Vector2 anchoredPosition) const;
    /// Its picture, towards where it would merge; without a place it goes back.
    void LeanTowards(const Vector2* worldPosition);
    /// The same for a moment, as a hint.
    void NodTowards(const MRG_ClickableNode& other) const;
    /// For a thing that is about to go: its picture stays a moment longer.
    void ShrinkAway() const;
    /// It is gone, and its picture goes on to where it merges.
    void MergeInto(Vector2 worldPosition);

    // Animations
    void SetTriggerToController(std::string_view trigger, Mechanics::AnimatorControllerEnum controller) const;
    void ResetTriggerToController(std::string_view trigger, Mechanics::AnimatorControllerEnum controller) const;
    void PlayAnimationToController(std::string_view animation, Mechanics::AnimatorControllerEnum controller) const;
    void StartAnimateShine() const;
    void ResetAnimateShine();
    void PlayAnimationSpark() const;
    void PlayAnimationIdle();
    /// For the clip that sparks: back to the size of the board's things.
    void OnSparkAnimationEnd();
    void PlayAnimationHint(bool locked) const;

private:
    Object& TakePicture() const;
    void OnButtonDown();
    void OnButtonUp();
    void OnButtonDoubleClick();
    void ShowHourglass(bool show) const;
    Animator* WithController(Mechanics::AnimatorControllerEnum controller) const;
    Routine GoOnBoard(Move move);
    Routine LetPointerThroughIn(Mechanics::Cell cell);
    Routine GoOnScreen(Vector2 target, float velocity);

    Ref<MRG_NodeData> parentNode;
    bool isPointerDownPressed = false;
    Running moveOnBoardRoutine;
    Running moveOnScreenRoutine;
};

}  // namespace Merge
