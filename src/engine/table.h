#pragma once

#include <span>
#include <string_view>
#include <variant>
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
    using Key = std::variant<Int64, std::string_view>;

    static Key keyOf(Int64 number) { return number; }
    static Key keyOf(std::string_view text) { return text; }
    /// Of the first row with that key.
    std::optional<std::size_t> position(const Key& key) const;

private:
    /// False after any fault.
    virtual bool append(std::string_view json, const JsonFaultHandler& onFault) = 0;
    /// Keeps the first `count` rows, and makes room for `expected` in all.
    virtual void keep(std::size_t count, std::size_t expected) = 0;
    virtual std::size_t size() const = 0;
    virtual Key keyAt(std::size_t position) const = 0;

    void readFile(const String& file);
    bool readInPieces(const String& file);
    void orderByKey(std::string_view name);
    void report(String fault);

    std::vector<std::size_t> _byKey;  // the positions by rising key; empty where the rows stand in that order
    std::vector<String> _faults;
};

/// What those who look something up need to know of a table.
template <class Row>
class Table : public TableBase {
public:
    std::span<const Row> rows() const { return _rows; }

    const Row* find(const auto& key) const {
        const auto found = position(keyOf(key));
        return found ? &_rows[*found] : nullptr;
    }

protected:
    std::vector<Row> _rows;
};

/// How a table takes its rows from the files: see TABLE_KIND.
template <class Row>
class StoredTable final : public Table<Row> {
    using Table<Row>::_rows;

    bool append(std::string_view json, const JsonFaultHandler& onFault) override {
        std::vector<Row> read;
        const bool sound = readJson(json, read, onFault);
        for (Row& row : read) _rows.push_back(std::move(row));
        return sound;
    }

    void keep(std::size_t count, std::size_t expected) override {
        while (_rows.size() > count) _rows.pop_back();
        _rows.reserve(expected);
    }

    std::size_t size() const override { return _rows.size(); }
    TableBase::Key keyAt(std::size_t position) const override { return TableBase::keyOf(_rows[position].tableKey()); }
};

}  // namespace ovri
