/*
 * Turns a JSON file into the plan that animators play; when parsing fails, Load says so and the
 * plan stays as it was.
 */
#include "engine/motion/AnimatorFile.h"

#include "engine/data/Describe.h"
#include "engine/motion/AnimatorReader.h"

namespace engine {

DESCRIBE(AnimatorFile) {}

bool AnimatorFile::Load(const std::filesystem::path& file) {
    const std::optional<Json> json = ParseJsonFile(file);
    if (json) plan = std::make_shared<AnimatorPlan>(ReadAnimator(*json, file.string()));
    return json.has_value();
}

}  // namespace engine
