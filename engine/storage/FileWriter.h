#pragma once

#include <filesystem>
#include <functional>
#include <string>

namespace engine {

/// Writes files beside the frame, one after the other, each as safely as WriteFile. For the main thread.
class FileWriter {
public:
    /// The content is made beside the frame too, so it must not touch anything that lives on. It takes the place
    /// of what still waits to be written to the same file.
    static void Write(std::filesystem::path file, std::function<std::string()> content);
    /// Waits until everything is on the disk. Whoever reads, moves or deletes such a file comes after this.
    static void Finish();
};

}  // namespace engine
