/*
 * Lends a test a folder that the assets are read from as long as the object lives. Write puts
 * files into it, and the end clears the assets before it deletes the folder.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <string>

#include <gtest/gtest.h>

#include "engine/data/Asset.h"

namespace engine {

/// A content folder for one test, which writes what it loads.
class Content {
public:
    Content() { Assets::AddFolder(folder); }
    ~Content() {
        Assets::Clear();
        std::filesystem::remove_all(folder);
    }
    Content(const Content&) = delete;
    Content& operator=(const Content&) = delete;

    void Write(const std::string& name, const std::string& text) const {
        const std::filesystem::path file = folder / (name + ".json");
        std::filesystem::create_directories(file.parent_path());
        // The stream is gone after this statement, so the file is complete when Write returns.
        std::ofstream(file) << text;
    }

private:
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "content";
};

}  // namespace engine
