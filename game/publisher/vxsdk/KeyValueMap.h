#pragma once

#include <string>

#include "engine/base/OrderedMap.h"

namespace vxsdk {

/// What an event or an ad says about itself, in this order.
using KeyValueMap = engine::OrderedMap<std::string, std::string>;

}  // namespace vxsdk
