#pragma once

#include <string>

namespace Root {

/// Whether the end of a level's id marks it as one for developers, such as "1_4_d", which tables leave out.
inline bool IsDebugLevel(const std::string& levelId) {
    const std::size_t end = levelId.rfind('_');
    return levelId.find_first_of("dD", end == std::string::npos ? 0 : end) != std::string::npos;
}

}  // namespace Root
