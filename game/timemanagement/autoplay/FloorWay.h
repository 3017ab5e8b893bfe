#pragma once

#include <cstddef>
#include <optional>
#include <vector>

#include "game/timemanagement/autoplay/FloorEyes.h"

namespace TimeManagement {

/// A way of one worker over the floor, as a player plans it: from station to station, then to the guests.
class FloorWay {
public:
    using Goods = FloorEyes::Goods;
    using Guests = FloorEyes::Guests;

    /// A place to go to. What is made of another good comes after the place where that one is fetched.
    struct Step {
        OperativeTarget* place = nullptr;
        const OperativeTarget* after = nullptr;
    };
    /// A way on which guests are served, and how much that is worth.
    struct Round;

    std::vector<Step> steps;

    FloorWay() = default;
    /// To one place only.
    explicit FloorWay(OperativeTarget* place) : steps{{place}} {}

    /// None when something can't be had yet, or carried.
    static std::optional<FloorWay> To(const Guests& guests, const Goods& wishes, const TM_Operative& worker);
    /// Of one guest alone, and with each more, up to so many, who can be served on the same way.
    static std::vector<Round> RoundsFrom(TM_Customer* first, const Guests& waiting, const TM_Operative& worker,
                                         std::size_t most);
    /// The places of the best way on which this guest is served, and others with it. None while something can't be
    /// had.
    static FloorEyes::Places RoundFor(TM_Customer& guest, const TM_Operative& worker);
    /// Of serving this guest now.
    static float Worth(const TM_Customer& guest);

    /// Judged by eye.
    float SecondsFor(const TM_Operative& worker) const;

private:
    bool AddSource(Item* wish, const TM_Operative& worker);
    void Straighten(const TM_Operative& worker);
};

struct FloorWay::Round {
    float worth = 0;
    FloorWay way;
};

}  // namespace TimeManagement
