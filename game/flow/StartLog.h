#pragma once

#include <chrono>
#include <string>
#include <string_view>

namespace Root {

/// Says once, when the game has started, how long each stage took.
class StartLog {
public:
    void Note(std::string_view stage);
    void Finish();

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point begin = Clock::now();
    Clock::time_point last = begin;
    std::string stages;
};

}  // namespace Root
