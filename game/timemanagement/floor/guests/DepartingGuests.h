#pragma once

namespace Root {
class ROOT_PathWalker;
}

namespace TimeManagement {

/// The level's list of those who are on their way to a door. Whenever it changes, the cash desk may open or close
/// what stands open for them.
class DepartingGuests {
public:
    static void Add(Root::ROOT_PathWalker& guest);
    static void Remove(Root::ROOT_PathWalker& guest);

private:
    static void UpdateDoors();
};

}  // namespace TimeManagement
