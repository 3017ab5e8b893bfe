#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/mechanics/BaseAutoplay.h"
#include "game/timemanagement/autoplay/FloorJudgement.h"

namespace TimeManagement {

/// Somebody who serves guests by himself, with the pointer, as players do. What to do is FloorJudgement's; this is
/// the hand. It also notices how long workers rest, and what went wrong.
class TM_Autoplay : public Mechanics::BaseAutoplay {
    DESCRIBED(TM_Autoplay, Mechanics::BaseAutoplay)
public:
    /// Another evening, and perhaps another player.
    void PlayAs(const FloorJudgement::Kind& kind, std::uint64_t seed);
    /// Places that were tapped and to which nobody went.
    const std::vector<std::string>& UnheardTaps() const { return unheardTaps; }

    void Started() override;
    void OnUpdate() override;
    void OnPreLevelIntroState() override;
    void OnGameplayStarted() override;
    std::string Remarks() const override;

private:
    /// Of one worker, in seconds.
    struct Rest {
        float now = 0;
        float longest = 0;
        float all = 0;
    };
    void WatchWorkers();
    Routine Tap(FloorJudgement::Things things);
    void CheckWhetherHeard(const Object& thing);
    static Routine GoIn();
    static Routine ChooseUpgrades();

    FloorJudgement judgement{FloorJudgement::good, 1};
    Running tapping;
    Ref<OperativeTarget> heard;  ///< where a worker was sent to by the last tap
    std::array<Rest, 4> rests;   ///< by the workers' roles
    std::vector<std::string> unheardTaps;
    std::vector<std::string> lostGuests;
};

}  // namespace TimeManagement
