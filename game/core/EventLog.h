#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>
#include <vector>

namespace Root {

/// A table of what happened in a run, one line each, for a spreadsheet program. Every line is on its way to
/// the disk before the game goes on; a full disk is reported once, and play continues.
class EventLog {
public:
    explicit EventLog(std::filesystem::path file) : file(std::move(file)) {}

    void Append(std::string_view type, std::string_view message, std::string_view valueNames,
                const std::vector<std::string>& values);

private:
    void Open();

    std::filesystem::path file;
    std::ofstream stream;
    bool hasFailed = false;
};

}  // namespace Root
