#include "engine/tables.h"

#include <utility>

namespace ovri {
namespace {

constinit const TableKind* firstKind = nullptr;  // written only before main()

}  // namespace

TableKind::TableKind(std::string_view tableName, Create createTable)
    : name(tableName), create(createTable), next(std::exchange(firstKind, this)) {}

const TableKind* TableKind::first() {
    return firstKind;
}

Tables::Tables() = default;

Tables::~Tables() = default;

const TableBase& Tables::get(const TableKind& kind) {
    auto& table = _tables[&kind];
    if (!table) {
        table = kind.create();
        table->load(kind.name);
    }
    return *table;
}

void Tables::clear() {
    _tables.clear();
}

}  // namespace ovri
