#pragma once

#include <string>
#include <vector>

namespace TimeManagement {

class TM_Customer;
class TM_OrderTarget;

/// Finds the place at which a guest is served: exactly the one that a script names, or the one that suits best
/// among all tables, rooms or lines of the desk.
class OrderTargetChoice {
public:
    using Places = std::vector<TM_OrderTarget*>;

    /// None when there is none: whoever asks says for whom. Nobody has to be there yet.
    static TM_OrderTarget* Find(const std::string& place, const TM_Customer* customer, int groupSize);

private:
    static Places GetTargetsInCategory(const std::string& category);
    /// With room for all, and as little more as can be.
    static TM_OrderTarget* GetSmallestTarget(const Places& places, int groupSize);
};

}  // namespace TimeManagement
