#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/json.h"

/// The last line of a table's row: the table's name, then the columns, the key first (an integer or a text).
/// The rows stand in config/NAME.json, or in all the files of the folder config/NAME.
///
///     struct JunXianCfg {
///         Int64 id = 0;
///         String name;
///         TABLE("JunXianCfg", id, name)
///     };
#define TABLE(tableName, keyColumn, ...)                      \
    static constexpr std::string_view TABLE_NAME = tableName; \
    const auto& tableKey() const {                            \
        return keyColumn;                                     \
    }                                                         \
    FIELDS(keyColumn __VA_OPT__(, ) __VA_ARGS__)

namespace ovri {

/// What all tables share: reading their files and finding a key.
class TableBase {
public:
    virtual ~TableBase() = default;

    /// Reads the table. Each fault is logged with table, row and column, and the reading goes on.
    void load(std::string_view name);
    const std::vector<String>& faults() const { return _faults; }

protected:
    std::optional<std::size_t> position(Int64 key) const;
    std::optional<std::size_t> position(std::string_view key) const;
    void index(Int64 key, std::size_t position) { _numbers.emplace_back(key, position); }
    void index(std::string_view key, std::size_t position) { _texts.emplace_back(key, position); }

private:
    virtual void append(std::string_view json, const JsonFaultHandler& onFault) = 0;
    virtual void indexRows() = 0;

    void readFile(const String& file);
    void report(String fault);
    template <class Index>
    void sortAndCheck(Index& index, std::string_view name);

    // Sorted by key. The texts point into the rows, which never change once they are read.
    std::vector<std::pair<Int64, std::size_t>> _numbers;
    std::vector<std::pair<std::string_view, std::size_t>> _texts;
    std::vector<String> _faults;
};

template <class Row>
class Table final : public TableBase {
public:
    std::span<const Row> rows() const { return _rows; }

    const Row* find(const auto& key) const {
        const auto found = position(key);
        return found ? &_rows[*found] : nullptr;
    }

private:
    void append(std::string_view json, const JsonFaultHandler& onFault) override {
        std::vector<Row> read;
        readJson(json, read, onFault);
        if (_rows.empty()) return _rows.swap(read);
        for (Row& row : read) _rows.push_back(std::move(row));
    }

    void indexRows() override {
        for (std::size_t i = 0; i < _rows.size(); ++i) index(_rows[i].tableKey(), i);
    }

    std::vector<Row> _rows;
};

}  // namespace ovri
