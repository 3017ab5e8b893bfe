#pragma once

#include <string>
#include <typeinfo>

namespace engine {

/// The full name of a class: "Root::TimelineEventACT".
std::string ClassName(const std::type_info& info);

}  // namespace engine
