#pragma once

namespace Root {

/// What one run of a level has earned. It will hold the rewards that the summary shows.
class LevelRewardData {};

}  // namespace Root
