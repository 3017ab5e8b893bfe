#pragma once

#include <memory>
#include <string>

namespace Root {

class ROOT_LevelsHierarchy;
class ROOT_MainConfig;
class ROOT_MainSpreadSheet;
class ROOT_StoryLevelsSheet;

/// The tables that the profile reads, wherever the start has come. Each is none while it isn't loaded.
namespace tables {

const ROOT_MainSpreadSheet* Main();
const std::shared_ptr<ROOT_StoryLevelsSheet>& StoryLevels();
const ROOT_LevelsHierarchy* Hierarchy();
const ROOT_MainConfig* Config();
/// The key of a story level's genre; empty when its row has a mistake, which has been reported then.
std::string GenreOf(const std::string& levelId);

}  // namespace tables
}  // namespace Root
