#include "engine/table.h"

#include <algorithm>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"

namespace ovri {
namespace {

template <class Key>
std::optional<std::size_t> lookUp(const std::vector<std::pair<Key, std::size_t>>& index, Key key) {
    const auto found = std::ranges::lower_bound(index, key, {}, &std::pair<Key, std::size_t>::first);
    if (found == index.end() || found->first != key) return std::nullopt;
    return found->second;
}

std::vector<String> filesOfTable(std::string_view name) {
    const String folder = join("config/", name);
    if (files().exists(folder + ".json")) return {folder + ".json"};
    std::vector<String> found;
    for (const String& file : files().list(folder)) {
        if (file.ends_with(".json")) found.push_back(join(folder, "/", file));
    }
    return found;
}

}  // namespace

template <class Index>
void TableBase::sortAndCheck(Index& index, std::string_view name) {
    // Equal keys are sorted by their place, so a look-up finds the first of them.
    if (!std::ranges::is_sorted(index)) std::ranges::sort(index);
    for (std::size_t i = 1; i < index.size(); ++i) {
        if (index[i].first == index[i - 1].first) report(join(name, ": the key ", index[i].first, " stands twice"));
    }
}

void TableBase::load(std::string_view name) {
    const auto found = filesOfTable(name);
    if (found.empty()) report(join(name, ": there is no such table"));
    for (const String& file : found) readFile(file);
    indexRows();
    sortAndCheck(_numbers, name);
    sortAndCheck(_texts, name);
}

void TableBase::readFile(const String& file) {
    append(files().read(file).value_or(""), [&](const JsonFault& fault) {
        const String place = fault.row ? join(", row ", *fault.row + 1, ", column ", fault.column) : "";
        report(join(file, place, ": ", fault.problem));
    });
}

void TableBase::report(String fault) {
    logLine(fault);
    _faults.push_back(std::move(fault));
}

std::optional<std::size_t> TableBase::position(Int64 key) const {
    return lookUp(_numbers, key);
}

std::optional<std::size_t> TableBase::position(std::string_view key) const {
    return lookUp(_texts, key);
}

}  // namespace ovri
