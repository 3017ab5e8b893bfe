#pragma once

#include <set>
#include <string>

namespace Root {

/// Tells the player what went wrong with the saves, since nothing else would show it. Each trouble is told once in
/// a run, on the first screen on which it can be read.
class SaveTroubles {
public:
    void Tell(const std::string& textId);

private:
    std::set<std::string> told;
};

}  // namespace Root
