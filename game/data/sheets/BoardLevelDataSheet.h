#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "game/data/sheets/Sheet.h"

namespace Root {

class ROOT_LevelSettings;

/// Names that the tables of boards share.
class BoardCONSTANTS {
public:
    static constexpr const char* BOARD_TILES_LAYER = "#board_tiles";
    static constexpr const char* BOARD_BACKGROUND_LAYER = "#board_back";
    static constexpr const char* BOARD_FOREGROUND_LAYER = "#board_front";
    static constexpr const char* LEVEL_SETTINGS_BOARD_WIDTH = "boardWidth";
    static constexpr const char* LEVEL_SETTINGS_BOARD_HEIGHT = "boardHeight";
};

/// What lies on one cell of a board. Genres know more of it.
struct BoardPieceData {
    BoardPieceData() = default;
    explicit BoardPieceData(std::string name) : name(std::move(name)) {}
    virtual ~BoardPieceData() = default;
    virtual std::string ToString() const { return "name: " + name; }

    std::string name;
};

/// The three layers of a board, each a list of rows from the top.
class BoardLevelSheetData {
public:
    using Layer = std::vector<std::vector<std::shared_ptr<BoardPieceData>>>;
    static constexpr int LARGEST = 100;  ///< what a table may ask for, in cells

    BoardLevelSheetData(int width, int height);
    const int width;
    const int height;
    Layer tilesElements;
    Layer backElements;
    Layer frontElements;

    /// By the name that stands above it in the table.
    bool TryGetLayer(std::string_view id, Layer*& elements);
};

/// A level's board as it is drawn in its table: a row that starts with "#board_tiles", "#board_back" or
/// "#board_front", and below it the rows of the board.
class BoardLevelDataSheet : public Sheet {
public:
    std::shared_ptr<BoardLevelSheetData> BoardLevelData;

    void PreprocessCells(const SheetRows& rows) override;
    void ParseCells(const SheetRows& rows) override;

protected:
    /// Makes a piece of a cell. By itself it takes the text before the first "(" for its name.
    virtual bool TryParseLevelObjectData(std::string_view data, std::shared_ptr<BoardPieceData>& boardPieceData);
    /// Makes BoardLevelData in the size of the level's board.
    virtual void SetLevelDataObject() = 0;
    /// In the size that stands among the level's settings. What can't be the side of a board is reported, and
    /// leaves a board without tiles.
    void MakeBoard(const ROOT_LevelSettings* settings);

private:
    int ReadSize(const ROOT_LevelSettings* settings, const char* key);
    void ParseLayer(const SheetRows& rows, int firstRow, BoardLevelSheetData::Layer& layer);
};

}  // namespace Root
