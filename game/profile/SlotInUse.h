#pragma once

namespace Root {

class ROOT_Slot;

/// What all parts of a player's profile stand on: the slot of who plays, and its way into the file.
class SlotInUse {
public:
    /// The player's, or in a game for two the one that both share.
    virtual ROOT_Slot& SelectedSlot() = 0;
    /// Writes now, or together with other changes at the end of the 15 seconds that follow a save.
    virtual void Save(bool cleanFirst = false, bool debugSave = false) = 0;
    /// Writes now.
    virtual void ForcedSave(bool cleanFirst = false) = 0;

protected:
    ~SlotInUse() = default;
};

}  // namespace Root
