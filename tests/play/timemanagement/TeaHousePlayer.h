#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "game/Forward.h"
#include "tests/Hand.h"

namespace TimeManagement {

class Item;
class OperativeTarget;
class TM_Customer;
class TM_Operative;

/// Plays a level of the tea house with the pointer. Whenever a worker rests it looks who wants what, weighs what is
/// worth its way, and taps all the places of that way ahead. Players differ in how fast and how well they do so.
class TeaHousePlayer {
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

    TeaHousePlayer(engine::World& world, const Kind& kind, std::uint64_t seed);

    /// Looks, and taps what is worth it; otherwise lets a frame pass.
    void Act();
    /// Places that were tapped and to which nobody went.
    const std::vector<std::string>& UnheardTaps() const { return unheard; }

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
    /// Over the stations to the guests. None when something can't be had yet, or carried.
    static std::optional<Way> WayTo(const Guests& guests, const Goods& wishes, const TM_Operative& worker);
    static bool AddSource(Item* wish, const TM_Operative& worker, Way& way);
    static void Straighten(Way& way, const TM_Operative& worker);

    // Doing it
    void Begin(Way way, const TM_Operative& worker);
    void Tap(const OperativeTarget& place);
    bool ThrowAwayUseless(const TM_Operative& worker);
    void LookForAnimal();
    /// What a guest has asked for, while the evening waits.
    bool LookForClues();

    engine::Hand hand;
    engine::Random chance;
    Kind kind;
    double nextLook = 0;
    bool hasSeenAnimal = false;  ///< or missed it, while it is there
    std::vector<std::string> unheard;
    Ref<OperativeTarget> heard;  ///< where a worker was sent to by the last tap
    engine::Referable listener;
};

}  // namespace TimeManagement
