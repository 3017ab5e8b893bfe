#pragma once

#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"

namespace Root {

/// What a cell of a script says besides its name: "Walk(speed=2, flp)" is "Walk", "speed" with "2", and "flp" with
/// nothing.
using TimelineParams = engine::OrderedMap<std::string, std::string>;

/// The name itself stands under the main one. A key that comes twice keeps its first value. Old scripts may still
/// write "Walk@speed:2@flp", and are told so.
TimelineParams GetTimelineParams(std::string_view argString, std::string_view mainParamName);

}  // namespace Root
