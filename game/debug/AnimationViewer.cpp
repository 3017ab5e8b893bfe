#include "game/debug/AnimationViewer.h"

#include "engine/data/Describe.h"

namespace Root {

DESCRIBE(AnimationViewer) {}

}  // namespace Root
