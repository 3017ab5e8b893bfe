#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/Random.h"
#include "engine/base/Ref.h"
#include "game/Forward.h"

namespace TimeManagement {

class Item;
class OperativeTarget;
class TM_Customer;
class TM_Operative;

/// Looks at the floor as a player does, and says what to tap next. Whenever a worker rests it sees who wants what,
/// weighs what is worth its way, and plans all the places of that way ahead. Players differ in how fast and how
/// well they do so. It only knows what can be seen, and touches nothing.
class FloorJudgement {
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

    // What is seen at a glance
    /// Somebody works there, or is on the way.
    static bool IsPlanned(const OperativeTarget& place);
    /// Goods fly from the tray: what is left there is seen when they have landed.
    static bool IsServing();
    /// Guests wait for a seat.
    static bool IsCrowded();
    /// A bar runs out over the guest's head.
    static bool IsInHurry(const TM_Customer& guest);
    /// On the fire, or in a helper's hands.
    static bool IsBeingMade(const Item* good);
    /// What can be seen to before a guest's turn comes: cookers with nothing on them, and what helpers fetch or
    /// fill up.
    static std::vector<OperativeTarget*> WantedAhead();
    /// The places of the best way on which this guest is served, and others with it. None while something can't be
    /// had.
    static std::vector<OperativeTarget*> RoundFor(TM_Customer& guest, const TM_Operative& worker);
    /// Who wants something done on the spot, and hooks with a key that makes a place for somebody who waits for it.
    static std::vector<OperativeTarget*> WantedByVisitors();
    /// One of these.
    static bool IsWanted(OperativeTarget& place);

private:
    /// A place to go to. What is made of another good comes after the place where that one is fetched.
    struct Step {
        OperativeTarget* place = nullptr;
        const OperativeTarget* after = nullptr;
    };
    using Way = std::vector<Step>;
    struct Idea {
        float worth = 0;
        Way way;
    };
    using Guests = std::vector<TM_Customer*>;
    using Goods = std::vector<Item*>;

    // What there is to do
    std::vector<Idea> Ideas(const TM_Operative& worker);
    void ThinkOfGuests(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfVisitors(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfPayments(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfCooking(const TM_Operative& worker, std::vector<Idea>& ideas);
    void ThinkOfChores(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    void ThinkOfLongTasks(const TM_Operative& worker, std::vector<Idea>& ideas) const;
    /// Of one guest alone, and with each more who can be served on the same way.
    static std::vector<Idea> RoundsFrom(TM_Customer* first, const Guests& waiting, const TM_Operative& worker,
                                        std::size_t most);
    /// Over the stations to the guests. None when something can't be had yet, or carried.
    static std::optional<Way> WayTo(const Guests& guests, const Goods& wishes, const TM_Operative& worker);
    static bool AddSource(Item* wish, const TM_Operative& worker, Way& way);
    static void Straighten(Way& way, const TM_Operative& worker);

    // What is tapped for it
    Things TapsFor(Way way, const TM_Operative& worker);
    static Object* FindUselessGood(const TM_Operative& worker);
    Object* LookForAnimal();
    static Things LookForClues();

    engine::Random chance;
    Kind kind;
    double nextLook = 0;
    bool hasSeenAnimal = false;  ///< or missed it, while it is there
};

}  // namespace TimeManagement
