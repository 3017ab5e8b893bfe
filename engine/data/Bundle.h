#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A part of the content that comes as one file, a zip archive, so that it can be delivered by itself. As long as
/// somebody holds it, its files are found as if they lay in a content folder, behind the others. What was loaded
/// from it stays. Copies are the same bundle.
///
/// It may come from anywhere: nothing of it is used before all of it has been checked and unpacked, which happens
/// once, into the cache folder, beside the frame.
class Bundle {
public:
    Bundle() = default;
    /// The sum tells one version from another; an empty one takes any. Failures are told in one line.
    static Bundle Open(const std::filesystem::path& file, std::string_view sum = "");
    /// Whether the file is there, and that version. Its content isn't looked at.
    static bool IsVersion(const std::filesystem::path& file, std::string_view sum);

    /// A routine can wait for it.
    bool IsDone() const;
    /// False also for one that is damaged, or still on its way.
    bool IsOpen() const;

private:
    struct State;
    std::shared_ptr<State> state;
};

}  // namespace engine
