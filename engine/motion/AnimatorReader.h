#pragma once

#include "engine/motion/AnimatorPlan.h"

namespace engine {

/// Makes a plan of what stands in an animator file. Each mistake is one line, and the rest can be played.
AnimatorPlan ReadAnimator(const Json& json, const std::string& source);

}  // namespace engine
