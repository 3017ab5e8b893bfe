#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Animated.h"
#include "engine/motion/AnimatorPlan.h"

namespace engine {

class Animator;

/// An animator file as one animator plays it: where each of its machines is, and which triggers and flags are
/// set.
class AnimatorPlayer {
public:
    AnimatorPlayer(Animator& animator, std::shared_ptr<AnimatorPlan> plan);

    /// False when nothing more happens by itself.
    bool Advance(float seconds);
    void Apply();
    void Restart();
    /// Of the same plan.
    void TakeOver(const AnimatorPlayer& other);

    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    bool IsTriggerSet(std::string_view name) const;
    void SetFlag(std::string_view name, bool on);
    bool GetFlag(std::string_view name) const;
    void Play(std::string_view state);
    void Play(int layer, std::string_view state);
    void SetStateSpeed(std::string_view state, float factor);

    int Layer(std::string_view name) const;
    const AnimatorPlan::State& StateIn(int layer) const;
    float Progress(int layer) const;
    bool HasState(std::string_view name) const;

private:
    /// Each machine uses triggers for itself: several may do so in one frame.
    struct Trigger {
        unsigned setting = 0;    ///< which of all settings of triggers it was; 0 when it isn't set
        bool isWaiting = false;  ///< for the end of what was set off by one that was set together with it
    };
    struct Machine {
        const AnimatorPlan::Machine* plan;
        const AnimatorPlan::State* state;
        std::vector<Trigger> triggers;
        std::vector<float> speeds;  ///< by state
        float time = 0;
        int rounds = 0;
        std::size_t nextCall = 0;
        unsigned entries = 0;  ///< tells whether a call has led to another state
        bool isShown = false;

        std::size_t Number() const { return static_cast<std::size_t>(state - plan->states.data()); }
        bool IsAtEnd() const { return time >= state->length; }
        bool HasCallsDue() const { return nextCall < state->calls.size() && state->calls[nextCall].time <= time; }
    };

    bool Advance(Machine& machine, float seconds);
    bool IsPlaying() const;
    const AnimatorPlan::Transition* Due(const Machine& machine) const;
    void Take(Machine& machine, const AnimatorPlan::Transition& transition);
    void Enter(Machine& machine, const AnimatorPlan::State& state);
    void Show(Machine& machine);
    void RunCalls(Machine& machine);
    void Run(const AnimatorPlan::Call& call);
    void ForgetUsed();
    void WarnOnce(std::string_view pattern, std::string_view name);

    Animator& animator;
    const std::shared_ptr<AnimatorPlan> plan;
    std::vector<Animated> animated;  ///< by the numbers of the plan's subjects
    std::vector<Machine> machines;
    std::vector<bool> flags;
    std::vector<std::pair<std::size_t, unsigned>> used;  ///< triggers of this frame, with their settings
    unsigned settings = 0;
};

}  // namespace engine
