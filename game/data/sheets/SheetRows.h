#pragma once

#include <cstdint>
#include <deque>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Root {

/// One cell of a table. It refers to the table's text, which is gone when the table is loaded: keep what it
/// answers, not the cell.
class SheetCellAccessor {
public:
    SheetCellAccessor() = default;
    explicit SheetCellAccessor(std::string_view cell) : cell(cell) {}

    /// As it stands in the table.
    std::string_view Raw() const { return cell; }
    /// Without blanks at its ends, and with single ones inside.
    std::string Trimmed() const;
    bool IsBlank() const;
    /// The cell's words.
    std::vector<std::string> AsArrayOfStrings() const;
    /// A whole number, none when the cell holds anything else.
    std::optional<std::int32_t> Int() const;
    std::optional<std::uint32_t> UnsignedInt() const;

private:
    std::string_view cell;
};

/// One row of a table. Cells that it doesn't have are empty.
class SheetRowAccessor {
public:
    SheetRowAccessor() = default;
    explicit SheetRowAccessor(std::span<const std::string_view> cells) : cells(cells) {}

    /// Of a column that every such table has.
    SheetCellAccessor At(int index) const { return AtOrNull(index); }
    /// Of a column that a table may leave out: its index is -1 then.
    SheetCellAccessor AtOrNull(int index) const {
        const bool isThere = index >= 0 && static_cast<std::size_t>(index) < cells.size();
        return isThere ? SheetCellAccessor(cells[static_cast<std::size_t>(index)]) : SheetCellAccessor();
    }
    int Count() const { return static_cast<int>(cells.size()); }

private:
    std::span<const std::string_view> cells;
};

/// All cells of a table, the header row first. They lie in the JSON text that they were read from, which has to
/// stay as long.
class SheetRows {
public:
    int Count() const { return static_cast<int>(ends.size()); }
    SheetRowAccessor operator[](int row) const;

    /// Reads {"values": [["#id", "#value"], ...]} at several times the speed of a parser for all of JSON. False
    /// for whatever has another shape, be it right or wrong.
    bool TryReadPlain(std::string_view json);

    void Clear();
    void AddCell(std::string text);
    void EndRow() { ends.push_back(cells.size()); }

private:
    std::vector<std::string_view> cells;
    std::vector<std::size_t> ends;    ///< of the rows, in the cells
    std::deque<std::string> written;  ///< texts that differ from what stands in the JSON
};

}  // namespace Root
