#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "game/timeline/walking/ROOT_PathWalker.h"

namespace TimeManagement {

class Follower;
class TM_Order;

/// A guest with company: all of them act alike, and show the guest's mood.
class CustomerGroup : public Root::ROOT_PathWalker {
    DESCRIBED(CustomerGroup, Root::ROOT_PathWalker)
public:
    enum class Mood { Happy = 0, Neutral = 1, Annoyed = 2, Angry = 3 };

    struct Playing {
        bool hardcodedMood = false;  ///< the animation as it is named, whatever the mood
        bool setLastPlayedAnimation = true;
        bool followersWaitForStopWalking = false;
    };

    std::vector<Ref<Follower>> Followers;
    std::string LastPlayedAnimationName = "ambient";
    Mood mood = Mood::Happy;

    int GroupSize() const { return static_cast<int>(Followers.size()) + 1; }

    /// "eat_happy" for "eat".
    static std::string PrepareAnimationFromMood(const std::string& animationName, Mood mood);
    void GroupPlayAnimation(const std::string& animationName, Playing how);
    void PlayAnimation(const std::string& animationName) { GroupPlayAnimation(animationName, Playing()); }
    void PlayLastPlayedAnimation() { PlayAnimation(LastPlayedAnimationName); }
    /// After an interlude: they do again what they did before, unless something else has begun meanwhile.
    void GoOnAfter(const std::string& interlude, const std::string& before);
    /// For one of them only, who has just sat down.
    void PlayAnimationForWalker(const std::string& animationName, const Root::ROOT_PathWalker& walker);
    /// They go on with what they do, but in this mood.
    void UpdateAnimationWithMood(Mood newMood);

    // Eating, drinking, reading
    /// One thing each. The place may have an animation for all.
    void GroupConsume(const std::string& consumeAnimation);
    /// Remembers one for each good of this order.
    void GetConsumeAnimations(const TM_Order* order);
    std::string NextConsumeAnimation(const std::string& animationOfPlace);

    // The company
    /// They get up from their places.
    void FollowersRelease();
    void FollowersWalkTo(const std::vector<Ref<Root::ROOT_PathTarget>>& pathTargets,
                         const std::string& onSuccessAnimationName) const;

    /// They go with the guest.
    void Destroyed() override;

protected:
    using Targets = std::vector<Root::ROOT_PathTarget*>;
    using OnArrival = std::function<void(Follower&, Root::ROOT_PathTarget&)>;

    /// Each to its own target, and those who are too many to the last one. Where no way leads they are at once.
    void SendFollowers(const Targets& targets, const std::string& walkAnimation, const OnArrival& onArrival) const;

private:
    std::deque<std::string> _consumeAnimations;
    std::deque<std::string> _priorityConsumeAnimations;  ///< of goods that have their own
};

}  // namespace TimeManagement
