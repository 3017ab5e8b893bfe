#pragma once

#include <functional>

#include "game/timemanagement/floor/service/TM_PathTarget.h"

namespace TimeManagement {

/// Where one of a guest's company stands. It lies on the object of the guest's own place, which takes as many
/// guests as it has of these, and one more.
class TM_FollowerTarget : public TM_PathTarget {
    DESCRIBED(TM_FollowerTarget, TM_PathTarget)
public:
    void Interact(Root::ROOT_PathWalker& walker, std::function<void()> onFinish) override;
    Color DebugMaterial() const override;
};

}  // namespace TimeManagement
