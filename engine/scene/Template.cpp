/*
 * Reads a template's tree and owns it; the gaps found in it are kept until someone needs it whole,
 * and told then.
 */
#include "engine/scene/Template.h"

#include "engine/scene/TreeReader.h"

namespace engine {

DESCRIBE(TemplateFile) {}

TemplateFile::~TemplateFile() {
    delete root;
}

bool TemplateFile::Load(const std::filesystem::path& file) {
    const std::optional<Json> json = ParseJsonFile(file);
    if (!json) return false;
    TreeReader reader(file.string());
    root = reader.Build(*json);
    if (!root) return false;
    missing = reader.Missing(*root);
    // Whoever asked during the reading came before the gaps were known.
    if (isWhole) MustBeWhole();
    return true;
}

void TemplateFile::MustBeWhole() {
    isWhole = true;
    for (const std::string& line : std::exchange(missing, {})) Log::Warning("{}", line);
}

}  // namespace engine
