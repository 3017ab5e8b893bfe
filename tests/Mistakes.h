#pragma once

#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

/// Listens to the log while a test runs: the warnings and errors that it wrote.
class Mistakes {
public:
    Mistakes() {
        Log::Written().Connect(&listener, [this](Log::Level level, const std::string& line) {
            if (level != Log::Level::Info) lines.push_back(line);
        });
    }

    std::vector<std::string> lines;

private:
    Referable listener;
};

}  // namespace engine
