/*
 * Holds the description of a figure: its parts, animations and skins. Parents and Pictures are
 * worked out at the first call and kept, one entry for each part in the same order. Parts that
 * change afterwards are not noticed.
 */
#include "engine/motion/FigureFile.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"

namespace engine {

DESCRIBE(FigurePart) {
    FIELDS(name, parent, pivot);
}
DESCRIBE(FigureTrack) {
    FIELDS(turn, at, scale);
}
DESCRIBE(FigureAnimation) {
    FIELDS(length, parts);
}
DESCRIBE(FigureFile) {
    FIELDS(drawing, parts, animations, skins);
}

int FigureFile::IndexOf(std::string_view part) const {
    const auto found = std::ranges::find(parts, part, &FigurePart::name);
    return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

const std::vector<int>& FigureFile::Parents() const {
    if (!parents.empty()) return parents;
    for (const FigurePart& part : parts) parents.push_back(IndexOf(part.parent));
    // Climbing from a part takes at most as many steps as there are parts, so more mean a loop. Of
    // two parts that hang on each other, the first is cut loose and the second stays on it.
    for (std::size_t i = 0; i < parents.size(); ++i) {
        std::size_t steps = 0;
        for (int above = parents[i]; above >= 0 && steps <= parents.size(); ++steps)
            above = parents[static_cast<std::size_t>(above)];
        if (steps <= parents.size()) continue;
        Log::Error("{}: {} hangs on itself", Path(), text::Excerpt(parts[i].name));
        parents[i] = -1;
    }
    return parents;
}

const std::vector<Ref<Sprite>>& FigureFile::Pictures() const {
    if (!pictures.empty()) return pictures;
    for (const FigurePart& part : parts) {
        // An arm whose child is a hand gives "#arm!hand" behind the drawing's path; only direct
        // children are named.
        std::string path = drawing + '#' + part.name;
        for (const FigurePart& other : parts)
            if (other.parent == part.name) path += '!' + other.name;
        pictures.push_back(Assets::Load<Sprite>(path));
    }
    return pictures;
}

}  // namespace engine
