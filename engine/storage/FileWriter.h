#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace engine {

/// Writes files beside the frame, one after the other, each as safely as WriteFile. What fails, on a full disk, is
/// tried again with the next write. For the main thread.
class FileWriter {
public:
    /// The content is made beside the frame too, so it must not touch anything that lives on. It takes the place
    /// of what still waits to be written to the same file.
    static void Write(std::filesystem::path file, std::function<std::string()> content);
    /// Waits until everything is on the disk that can get there. Whoever reads such a file comes after this.
    static void Finish();
    /// The same before a file is moved or deleted, or written by others: what failed isn't tried again.
    static void Forget(const std::filesystem::path& file);
    /// Whether something waits for the next write because it failed. The player should know.
    static bool HasFailed();
};

}  // namespace engine
