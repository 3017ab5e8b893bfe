#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/base/Ref.h"

namespace TimeManagement {

/// Notices what developers want to know of an evening: how long workers rest, and who was lost.
class EveningReport : public engine::Referable {
public:
    void Listen();
    void Begin();
    /// In every frame of play.
    void Watch();
    std::string ToString() const;

private:
    /// Of one worker, in seconds.
    struct Rest {
        float now = 0;
        float longest = 0;
        float all = 0;
    };
    std::array<Rest, 4> rests;  ///< by the workers' roles
    std::vector<std::string> lostGuests;
};

}  // namespace TimeManagement
