#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Root {

/// One row of a timeline's table: an event, and whom or what it is about.
struct TimelineSheetData {
    std::string ev;
    std::vector<std::string> actors;

    /// Without the dots that order events.
    std::string_view EventName() const {
        const std::string_view name = ev;
        const std::size_t first = name.find_first_not_of(" .");
        return first == std::string_view::npos ? "" : name.substr(first, name.find_last_not_of(" .") - first + 1);
    }
};

/// The script of a scene. No table holds one yet.
class ROOT_TimelineSheet {
public:
    std::vector<TimelineSheetData> Rows;
};

}  // namespace Root
