#pragma once

#include <initializer_list>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/Forward.h"
#include "game/data/sheets/Sheet.h"

namespace Root {

class RowSheet;

/// A column that a table reads, as a member of it: `SheetColumn price{*this, "#price"};` Its name has to stand in
/// the header row exactly so; where it stands twice, the last one counts.
class SheetColumn {
public:
    enum Need { Required, Optional };
    SheetColumn(RowSheet& sheet, std::string name, Need need = Required);

    const std::string Name;
    const Need Needed;
    int Index = -1;
    operator int() const { return Index; }
};

/// What tables of rows have in common, whatever they make of a row.
class RowSheet : public Sheet {
public:
    int RowNumber = 2;  ///< of the row that is being read, as a person counts them: the header is row 1

    void LogMissingColumnError(const std::string& columnName);
    void LogRowColumnError(const std::string& columnName, const std::string& text, const std::string& value = "");
    void LogRowError(const std::string& text, const std::string& value = "");

    void PreprocessCells(const SheetRows& rows) override { PrepareColumnsIndices(rows[0]); }

protected:
    std::string LogPrefix() const override;
    /// Finds the table's columns, and reports each one that is required and missing.
    virtual void PrepareColumnsIndices(const SheetRowAccessor& columnNames);

    /// The places of columns that are numbered from 1 on, such as "#S{0}". Each may have several spellings; the
    /// leftmost column counts, and the first missing number ends the list.
    static std::vector<int> FindNumberedColumns(const SheetRowAccessor& columnNames,
                                                std::initializer_list<std::string_view> spellings);

private:
    friend class SheetColumn;
    std::vector<SheetColumn*> columns;
};

/// A table that makes one value of each row.
template <class T>
class RowBasedSheet : public RowSheet {
public:
    void ParseCells(const SheetRows& rows) override {
        for (int row = 1; row < rows.Count(); ++row) AddRow(rows[row]);
    }

protected:
    /// Reads one row. Setting isValid to false drops it.
    virtual T ParseRow(const SheetRowAccessor& row, bool& isValid) = 0;
    virtual void AddRowAfterParsing(T row) = 0;

private:
    void AddRow(const SheetRowAccessor& row) {
        bool isValid = true;
        T value = ParseRow(row, isValid);
        if (isValid) AddRowAfterParsing(std::move(value));
        ++RowNumber;
    }
};

/// Keeps its rows in the order of the table.
template <class T>
class ListBasedSheet : public RowBasedSheet<T> {
public:
    std::vector<T> Rows;

    void ParseCells(const SheetRows& rows) override {
        Rows.reserve(static_cast<std::size_t>(rows.Count()));
        RowBasedSheet<T>::ParseCells(rows);
    }

protected:
    void AddRowAfterParsing(T row) override { Rows.push_back(std::move(row)); }
};

/// Finds its rows by a key. A later row with the same key replaces an earlier one.
template <class Key, class T>
class DictionaryBasedSheet : public RowBasedSheet<std::pair<Key, T>> {
public:
    OrderedMap<Key, T> Rows;

    void ParseCells(const SheetRows& rows) override {
        Rows.Reserve(static_cast<std::size_t>(rows.Count()));
        RowBasedSheet<std::pair<Key, T>>::ParseCells(rows);
    }

protected:
    void AddRowAfterParsing(std::pair<Key, T> row) override { Rows[row.first] = std::move(row.second); }
};

}  // namespace Root
