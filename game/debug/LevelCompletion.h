#pragma once

#include <string>

namespace Root {

enum class LevelTypeFlags;

/// Brings the selected slot to a chosen point of the story as if the player had played there: with the records, the
/// rewards and what was taught on the way. Developers begin there, and so do games for two.
class LevelCompletion {
public:
    /// Opens all levels up to this one and the way on from it, and completes those of these kinds. When the slot
    /// has other levels than the story it says which, and changes nothing.
    static bool TryCompleteUpTo(const std::string& levelId, bool markScenesAsWatched, LevelTypeFlags types);
    /// Opens all up to this one, and completes none. The diamonds are gone.
    static void SkipTo(const std::string& levelId);
    /// Of the story or beside it, whichever comes later.
    static std::string LevelBefore(const std::string& levelId);
    /// What was watched doesn't become skipped.
    static void MarkScenes(const std::string& levelId, bool asWatched);
};

}  // namespace Root
