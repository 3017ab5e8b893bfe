#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/CONSTANTS.h"
#include "game/data/sheets/SheetReader.h"
#include "game/debug/ROOT_DebugManager.h"
#include "tests/Mistakes.h"

namespace Root {

/// Reads tables from texts, and hears what is reported.
class TablesFixture : public testing::Test {
protected:
    void SetUp() override {
        CONSTANTS::SET_IF_DEBUG_MODE(true);
        CONSTANTS::LOG_FILE_NAME = "tables.csv";
        engine::Object::Create("debug").Add<ROOT_DebugManager>();
    }
    void TearDown() override { CONSTANTS::SET_IF_DEBUG_MODE(false); }

    /// The rows are written as in a file, without the outer list.
    template <class Table, class... Arguments>
    std::shared_ptr<Table> Load(const std::string& rows, const Arguments&... arguments) {
        std::shared_ptr<Table> table;
        SheetReader::TryLoad(R"({"values": [)" + rows + "]}", "Main/T",
                             [&] { return std::make_shared<Table>(arguments...); }, table);
        return table;
    }
    std::vector<std::string> TakeMistakes() { return std::exchange(mistakes.lines, {}); }

    engine::World world;
    engine::Mistakes mistakes;
};

}  // namespace Root
