#pragma once

#include <deque>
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
    /// For one of them only, who has just sat down.
    void PlayAnimationForWalker(const std::string& animationName, const Root::ROOT_PathWalker& walker);
    /// What they do, they go on with in another mood.
    void UpdateAnimationWithMood(Mood newMood);

    /// They eat, drink and read what was ordered, one thing each.
    void GroupConsume(const std::string& consumeAnimation);
    void GetConsumeAnimations(const TM_Order* order);
    std::string NextConsumeAnimation(const std::string& animationOfPlace);

    /// Each to its own place, or to the last one.
    void FollowersWalkTo(const std::vector<Ref<Root::ROOT_PathTarget>>& pathTargets,
                         const std::string& onSuccessAnimationName);

protected:
    std::deque<std::string> _consumeAnimations;
    std::deque<std::string> _priorityConsumeAnimations;  ///< of goods that have their own

private:
    std::vector<Root::ROOT_Actor*> FollowerActors() const;
};

}  // namespace TimeManagement
