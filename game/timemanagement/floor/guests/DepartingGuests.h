#pragma once

namespace Root {
class ROOT_PathWalker;
}

namespace TimeManagement {

/// The level's list of those who are on their way to a door. The cash desk opens and closes what stands open for
/// them.
class DepartingGuests {
public:
    static void Add(Root::ROOT_PathWalker& guest);
    static void Remove(Root::ROOT_PathWalker& guest);
    /// Once those who were added have set out: some things stand open only for a certain door.
    static void UpdateDoors();
};

}  // namespace TimeManagement
