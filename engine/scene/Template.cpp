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
    root = TreeReader(file.string()).Build(*json);
    return root;
}

}  // namespace engine
