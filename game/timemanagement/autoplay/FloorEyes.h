#pragma once

#include <vector>

#include "game/Forward.h"

namespace TimeManagement {

class Item;
class OperativeTarget;
class TM_Customer;
class TM_Operative;

/// What a player sees of the floor at a glance, and nothing else.
class FloorEyes {
public:
    using Goods = std::vector<Item*>;
    using Guests = std::vector<TM_Customer*>;
    using Places = std::vector<OperativeTarget*>;

    // Guests
    /// Those whose wishes stand in their bubbles, can be brought, and aren't on their way yet.
    static Guests Waiting();
    static Goods WishesOf(const TM_Customer& guest);
    static float Patience(const TM_Customer& guest);
    /// A bar runs out over the guest's head.
    static bool IsInHurry(const TM_Customer& guest);
    /// Guests wait for a seat.
    static bool IsCrowded();

    // Workers
    static Goods Carried(const TM_Operative& worker);
    /// Whose tap it would be.
    static bool BelongsTo(const TM_Operative& worker, const OperativeTarget& place);
    /// Somebody works there, or is on the way.
    static bool IsPlanned(const OperativeTarget& place);
    /// Goods fly from the tray: what is left there is seen when they have landed.
    static bool IsServing();

    // Goods
    /// How many are wished for and not carried yet.
    static int Missing(const Item* good, const TM_Operative& worker);
    /// The further somebody thinks ahead, from 0 to 1, the sooner they see it.
    static bool IsRunningLow(const Item& stocked, float ahead);
    /// On the fire, or in a helper's hands.
    static bool IsBeingMade(const Item* good);

    // Places that want a worker
    /// What can be seen to before a guest's turn comes: cookers with nothing on them, and what helpers fetch or
    /// fill up.
    static Places WantedAhead();
    /// Who wants something done on the spot, and hooks with a key that makes a place for somebody who waits for it.
    static Places WantedByVisitors();
    /// One of these.
    static bool IsWanted(OperativeTarget& place);
};

}  // namespace TimeManagement
