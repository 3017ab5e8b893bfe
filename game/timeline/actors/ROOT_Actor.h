#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Forward.h"
#include "game/timeline/walking/Direction.h"

namespace engine {
class Figure;
class FigureFile;
class SpriteRenderer;
}  // namespace engine

namespace Root {

class BubbleSpeaker;
class ROOT_Movement;
class ROOT_PathWalker;
struct ActorAnimation;

/// Somebody whom scripts and genres let act: a drawing for each way to look, and animations by name. West is east,
/// mirrored.
///
/// An animation's name may say more, as ActorAnimation tells. And what the actor wears picks one that fits: with a
/// hat on, "walk" is "walk_hat" if there is such an animation.
class ROOT_Actor : public Component {
    DESCRIBED(ROOT_Actor, Component)
public:
    enum class SkeletonType { S = 0, E = 1, N = 2, Sit = 3, Boat = 4, Default = 5 };
    using Skeleton = Ref<engine::FigureFile>;
    using Animations = std::deque<std::string>;

    std::string IdleAnimationText = "ambient";
    std::string idleHurtAnimationText = "ambientHurt";
    bool UseHurtIdleAnimation = false;
    std::string walkServingTrayAnimation;
    std::string ambientServingTrayAnimation;
    std::string idleServingTrayAnimation;
    Skeleton defaultSkeleton;
    Skeleton skeletonS;
    Skeleton skeletonN;
    Skeleton skeletonE;
    Skeleton skeletonSit;
    Skeleton skeletonBoat;
    Ref<engine::Figure> skeletonAnimation;  ///< the figure; that of its own object when none is named
    Ref<engine::SpriteRenderer> sitLegs;    ///< drawn in front of a chair
    std::string CurrentAnimation;           ///< as it was asked for last
    std::string missingAnimation;           ///< the last one that the drawing doesn't have

    /// Once. No animation is its idle one. Whoever comes again only changes: what it wears was noted in the
    /// ROOT_ActorStateManager, under the second name.
    virtual void Init(const std::string& initAnimationName, const std::string& initGenericName);
    bool IsInitialized() const { return initialized; }

    void SetSkeleton(SkeletonType type, bool flip);
    void SetSkeleton(const std::string& name, bool flip);  ///< as ActorAnimation names it
    SkeletonType GetCurrentSkeletonType() const;
    const Skeleton& GetSkeletonDataAsset(SkeletonType type) const;
    static SkeletonType DirectionToSkeletonType(Direction direction, bool& flip);
    static SkeletonType DirectionToSkeletonType(Direction direction);
    static bool ShouldFlipSkin(Direction direction);

    /// One that plays already goes on, unless it is forced to begin again. With an altered duration it takes so
    /// many seconds.
    void PlayAnimation(const std::string& animation, bool loop, float timescale = 1, bool force = false,
                       float alteredDuration = 0);
    void PlayAnimation(SkeletonType type, const std::string& animation, bool loop, bool flip, float timescale = 1,
                       bool force = false);
    /// Once it stands still.
    void PlayAnimationAfterMovement(const std::string& animation, bool loop, float timescale = 1,
                                    bool force = false, float alteredDuration = 0);
    /// One after the other, and empties the list. Answers how many seconds they take.
    float PlaySequence(Animations& animations, bool loopLastAnimation);
    /// Its own way to rest, unless another one is named.
    virtual void Idle(const std::string& idleAmbientAnimationName);
    void ClearAnimation();  ///< back to its own way to rest, as if nothing had been asked for
    void SetSkin(const std::string& skinName);
    void SetCurrentAnimationTimescale(float timescale);
    float GetAnimationDuration(const std::string& animationName) const;
    /// Whether the figure has what the text asks for, or something that stands in for it.
    bool Knows(const std::string& animation) const;
    std::string CurrentAnimationName() const;

    /// Puts something on, or takes it off. Other animations show it at once, the present one after SetAttachments.
    void ToggleAnimationAttachment(const std::string& attachment);
    void SetAttachments();
    const std::vector<std::string>& WornAttachments() const { return animationAttachments; }
    /// Whether a part of the figure has another look of this name.
    bool HasAttachment(const std::string& slot, const std::string& attachment) const;

    void EnableSitLegs(const Vector3& seatPosition);
    Ref<Sprite> GetSpeechVisualsSprite(const std::string& speechVisualsName) const;

    /// Takes its walker and its movement on by one frame, however often it is called in that frame.
    void OnLateUpdate();
    void OnPause();   ///< whatever it is to play, it stands still
    void OnResume();  ///< as quick as it was, or as has been asked for meanwhile

    ROOT_Movement* Movement() const;
    ROOT_PathWalker* PathWalker() const;
    void SetPathWalker(ROOT_PathWalker* walker);
    engine::Figure* MeshRenderer() const { return skeletonAnimation; }
    BubbleSpeaker* Speaker() const;

private:
    struct Found {
        std::string name;  ///< empty when there is none
        float length = 0;
    };
    /// One of several animations that follow each other.
    struct Step {
        const ActorAnimation* wanted;
        bool flip;
        SkeletonType skeleton{};
        std::string name;
        float length = 0;
        bool loops = false;
    };

    static SkeletonType SkeletonTypeFromName(const std::string& name, bool& flip);
    Found Find(const Skeleton& skeleton, const std::string& name) const;
    Found FindLike(const Skeleton& skeleton, const std::string& name) const;
    void Show(const ActorAnimation& wanted, const std::string& name, bool loop);
    void ReportMissing(const std::string& name);
    const Ref<Sprite>* FindAttachment(const std::string& slot, const std::string& attachment) const;
    void ShowAttachment(const std::string& slot, const std::string& attachment);
    void WearWhatIsNoted(const std::string& genericName);
    Step Plan(const ActorAnimation& wanted);
    void PlayNextOfSequence();
    Routine PlayOnceStanding(std::string animation, bool loop, float timescale, bool force, float alteredDuration);

    Skeleton currentSkeleton;
    SkeletonType previousSkeletonType = SkeletonType::Default;
    std::vector<std::string> animationAttachments;  ///< what it wears, in order of the alphabet
    std::string notedAttachment;                    ///< one of these
    std::deque<Step> sequence;                      ///< what comes after the present animation
    Ref<ROOT_Movement> movement;
    Ref<ROOT_PathWalker> pathWalker;
    Running afterMovement;
    std::string skin;
    std::optional<float> speedBeforePause;  ///< while it stands still
    std::int64_t latestFrame = -1;          ///< in which it was taken on
    bool initialized = false;
};

}  // namespace Root
