#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/Random.h"
#include "engine/base/Ref.h"
#include "game/Forward.h"
#include "game/timemanagement/autoplay/FloorWay.h"

namespace TimeManagement {

/// Looks at the floor as a player does, and says what to tap next. Whenever a worker rests it sees who wants what,
/// weighs what is worth its way, and plans all the places of that way ahead. Players differ in how fast and how
/// well they do so. It touches nothing.
class FloorJudgement : FloorEyes {
public:
    struct Kind {
        const char* name;
        float pause;        ///< seconds from one plan to the next
        float blur;         ///< of the view of what is worth most
        std::size_t round;  ///< guests who are served on one way
        float wrong;        ///< share of the plans with a good that nobody wants
        float forgets;      ///< share of those without one that somebody does want
        float notices;      ///< share of the animal's visits
        float ahead;        ///< how often something is put on before anybody asks
    };
    static constexpr std::array<Kind, 3> kinds{Kind{"careless", 1.9F, 0.9F, 1, 0.12F, 0.35F, 0.25F, 0.1F},
                                               Kind{"average", 0.9F, 0.4F, 1, 0.04F, 0.08F, 0.55F, 0.5F},
                                               Kind{"good", 0.35F, 0.1F, 3, 0.01F, 0, 0.9F, 1}};
    static constexpr const Kind& good = kinds[2];
    using Things = std::vector<Ref<Object>>;

    bool seeksSideGoal = false;  ///< long tasks are worked at when nobody waits

    FloorJudgement(const Kind& usual, std::uint64_t seed);

    /// One after another; none while there is nothing to do, or the eyes are still elsewhere.
    Things Decide();

private:
    using Idea = FloorWay::Round;

    // What there is to do
    std::vector<Idea> Ideas(const TM_Operative& worker);
    void ThinkOfGuests(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfVisitors(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfPayments(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfCooking(const TM_Operative& worker, std::vector<Idea>& ideas);
    void ThinkOfChores(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfLongTasks(const TM_Operative& worker, std::vector<Idea>& ideas) const;

    // What is tapped for it
    Things TapsFor(FloorWay way, const TM_Operative& worker);
    static Object* FindUselessGood(const TM_Operative& worker);
    Object* LookForAnimal();
    static Things LookForClues();

    engine::Random chance;
    Kind kind;
    double nextLook = 0;
    bool hasSeenAnimal = false;  ///< or missed it, while it is there
};

}  // namespace TimeManagement
