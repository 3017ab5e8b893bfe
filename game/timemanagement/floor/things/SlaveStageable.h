#pragma once

#include "game/timemanagement/floor/things/Stageable.h"

namespace TimeManagement {

/// Follows another thing through its stages. What is done to it is done to that one, and so to all that follow.
class SlaveStageable : public Stageable {
    DESCRIBED(SlaveStageable, Stageable)
public:
    void Interact(ActionTypes action) override;
    void SlaveInteract(ActionTypes action) { Change(action); }
    Stageable* GetMasterStageable() const { return master; }
    void SetMaster(Stageable* newMaster) { master = newMaster; }

private:
    Ref<Stageable> master;
};

}  // namespace TimeManagement
