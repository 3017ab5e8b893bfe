/*
 * Turns the drawn tables of a level's board into three grids of pieces. PreprocessCells has to run
 * before ParseCells, since it makes BoardLevelData in its final size. ParseCells then looks for
 * layer names in the first column and hands the rows below each to ParseLayer, which makes a piece
 * of every cell through the virtual TryParseLevelObjectData. Mistakes in the table are logged, and
 * reading goes on with what is left.
 */
#include "game/data/sheets/BoardLevelDataSheet.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "game/data/sheets/ROOT_LevelSettings.h"

namespace Root {

// The layers are declared after width and height, so they can be built from the clamped members;
// this-> is needed because the parameters hide them. The second and third layer copy a grid of
// null pointers, so no piece is shared.
BoardLevelSheetData::BoardLevelSheetData(int width, int height)
    : width(std::clamp(width, 0, LARGEST)),
      height(std::clamp(height, 0, LARGEST)),
      tilesElements(static_cast<std::size_t>(this->height),
                    std::vector<std::shared_ptr<BoardPieceData>>(static_cast<std::size_t>(this->width))),
      backElements(tilesElements),
      frontElements(tilesElements) {}

// An unknown id sets elements to null, which is returned as false.
bool BoardLevelSheetData::TryGetLayer(std::string_view id, Layer*& elements) {
    elements = id == BoardCONSTANTS::BOARD_TILES_LAYER        ? &tilesElements
               : id == BoardCONSTANTS::BOARD_BACKGROUND_LAYER ? &backElements
               : id == BoardCONSTANTS::BOARD_FOREGROUND_LAYER ? &frontElements
                                                              : nullptr;
    return elements;
}

void BoardLevelDataSheet::PreprocessCells(const SheetRows&) {
    SetLevelDataObject();
    // ParseCells uses BoardLevelData without a check, so a genre that made none gets an empty
    // board.
    if (!BoardLevelData) BoardLevelData = std::make_shared<BoardLevelSheetData>(0, 0);
}

void BoardLevelDataSheet::MakeBoard(const ROOT_LevelSettings* settings) {
    const int width = ReadSize(settings, BoardCONSTANTS::LEVEL_SETTINGS_BOARD_WIDTH);
    const int height = ReadSize(settings, BoardCONSTANTS::LEVEL_SETTINGS_BOARD_HEIGHT);
    BoardLevelData = std::make_shared<BoardLevelSheetData>(width, height);
}

int BoardLevelDataSheet::ReadSize(const ROOT_LevelSettings* settings, const char* key) {
    const std::string* const text = settings ? settings->Rows.Find(key) : nullptr;
    const auto size = engine::text::ToInteger(text ? *text : "");
    // A side of 1 to 100 is taken as it is; "0", "101" or a missing setting is logged and gives 0.
    if (size && *size > 0 && *size <= BoardLevelSheetData::LARGEST) return static_cast<int>(*size);
    LogError(engine::Format("Wrong value in {0}, should be int.", key), text ? *text : "");
    return 0;
}

void BoardLevelDataSheet::ParseCells(const SheetRows& rows) {
    for (int row = 0; row < rows.Count(); ++row) {
        BoardLevelSheetData::Layer* layer = nullptr;
        if (!BoardLevelData->TryGetLayer(rows[row].At(0).Raw(), layer)) continue;
        ParseLayer(rows, row + 1, *layer);
        // Skips the rows just read: with a name in row 3 and a height of 8, rows 4 to 11 belong to
        // the layer, and the loop goes on at 12.
        row += BoardLevelData->height;
    }
    const bool hasTiles = std::ranges::any_of(BoardLevelData->tilesElements, [](const auto& tiles) {
        return std::ranges::any_of(tiles, [](const auto& tile) { return tile != nullptr; });
    });
    // A piece counts even without a name, so this reports a layer into which nothing was put: its
    // name is absent, no rows follow it, or a side of the board is 0.
    if (!hasTiles) LogError("Tiles lack data! Check if #board_tiles board is set up correctly.");
}

void BoardLevelDataSheet::ParseLayer(const SheetRows& rows, int firstRow, BoardLevelSheetData::Layer& layer) {
    for (int y = 0; y < BoardLevelData->height; ++y) {
        // The cells of the missing rows stay null.
        if (firstRow + y >= rows.Count()) return LogError("There is no enough rows to cover the entire board!");
        for (int x = 0; x < BoardLevelData->width; ++x) {
            std::shared_ptr<BoardPieceData> piece;
            if (!TryParseLevelObjectData(rows[firstRow + y].At(x).Raw(), piece)) {
                LogError(engine::Format("Couldn't parse level object data at coords ({0},{1})", x, y));
                piece = std::make_shared<BoardPieceData>();
            }
            layer[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)] = std::move(piece);
        }
    }
}

bool BoardLevelDataSheet::TryParseLevelObjectData(std::string_view data,
                                                  std::shared_ptr<BoardPieceData>& boardPieceData) {
    // "box(2)" is named "box"; without a "(" the whole text is the name.
    boardPieceData = std::make_shared<BoardPieceData>(std::string(data.substr(0, data.find('('))));
    return true;
}

}  // namespace Root
