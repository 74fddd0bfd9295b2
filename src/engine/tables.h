#pragma once

#include <algorithm>
#include <map>

#include "engine/table.h"

namespace ovri {

/// A kind of table that the program reads. The kinds chain themselves up before main(), so one test can load them all.
struct TableKind {
    using Create = std::unique_ptr<TableBase> (*)();

    TableKind(std::string_view tableName, Create createTable);
    static const TableKind* first();

    std::string_view name;
    Create create;
    const TableKind* next;
};

template <class Row>
const TableKind& tableKind();

/// Beside its header, or after its struct: how the rows are read is compiled once. One that is forgotten does not link.
#define TABLE_KIND(Row)                                                                                        \
    static const TableKind KIND_OF_##Row{                                                                      \
        Row::TABLE_NAME, []() -> std::unique_ptr<TableBase> { return std::make_unique<StoredTable<Row>>(); }}; \
    template <>                                                                                                \
    const TableKind& tableKind<Row>() {                                                                        \
        return KIND_OF_##Row;                                                                                  \
    }

/// The data tables of the running program. Each is read when it is first asked for.
class Tables {
public:
    Tables();
    ~Tables();

    const TableBase& get(const TableKind& kind);
    /// After a content update. No pointer to a row may be kept beyond it.
    void clear();

private:
    std::map<const TableKind*, std::unique_ptr<TableBase>> _tables;
};

Tables& tables();

template <class Row>
const Table<Row>& table() {
    return static_cast<const Table<Row>&>(tables().get(tableKind<Row>()));
}

/// The row of that key, or an empty pointer: `if (auto* unit = row<WuQiCfg>(id))`.
template <class Row>
const Row* row(Int64 key) {
    return table<Row>().find(key);
}

template <class Row>
const Row* row(std::string_view key) {
    return table<Row>().find(key);
}

/// All rows, in the order of their files.
template <class Row>
std::span<const Row> rows() {
    return table<Row>().rows();
}

/// The largest value of a column, at least 0: `largest(&JunXianCfg::id)`.
template <class Row, class Value>
Value largest(Value Row::*column) {
    Value most = 0;
    for (const Row& each : rows<Row>()) most = std::max(most, each.*column);
    return most;
}

}  // namespace ovri
