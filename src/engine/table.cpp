#include "engine/table.h"

#include <algorithm>
#include <fstream>
#include <numeric>
#include <ranges>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr std::size_t PIECE_BYTES = 16 * 1024;
/// No text holds a bare line break, so this always ends an object.
constexpr std::string_view ROW_END = "},\n";

/// Appends the next bytes of the file; false when these were its last.
bool readOn(std::istream& file, String& text) {
    const std::size_t before = text.size();
    text.resize(before + PIECE_BYTES);
    file.read(&text[before], PIECE_BYTES);
    text.resize(before + file.gcount());
    return file.good();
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

void TableBase::load(std::string_view name) {
    const auto found = filesOfTable(name);
    if (found.empty()) report(join(name, ": there is no such table"));
    for (const String& file : found) readFile(file);
    orderByKey(name);
}

void TableBase::readFile(const String& file) {
    const std::size_t before = size();
    if (readInPieces(file)) return;
    keep(before, before);
    append(files().read(file).value_or(""), [&](const JsonFault& fault) {
        const String place = fault.row ? join(", row ", *fault.row + 1, ", column ", fault.column) : "";
        report(join(file, place, ": ", fault.problem));
    });
}

/// Read whole, a file needs five times its size in fresh memory, and getting that takes longer than the reading.
/// This gives up at any fault, and so also where it has cut inside a row that runs over several lines.
bool TableBase::readInPieces(const String& file) {
    const JsonFaultHandler unheard = [](const JsonFault&) {};  // with a handler, an unknown column is a fault
    std::ifstream stream(files().resolve(file).value_or(""), std::ios::binary | std::ios::ate);
    const std::size_t pieces = std::max<std::streamoff>(stream.tellg(), 0) / PIECE_BYTES + 1;
    stream.seekg(0);

    const std::size_t before = size();
    String text;
    for (bool first = true; readOn(stream, text); first = false) {
        const std::size_t end = text.rfind(ROW_END);
        if (end == String::npos) return false;
        text[end + 1] = ']';
        if (!append({text.data(), end + 2}, unheard)) return false;
        text.replace(0, end + 2, "[");
        if (first) keep(size(), size() + (size() - before) * pieces);
    }
    return append(text, unheard);
}

void TableBase::orderByKey(std::string_view name) {
    const auto key = [this](std::size_t position) { return keyAt(position); };
    const auto positions = std::views::iota(std::size_t{0}, size());
    if (std::ranges::adjacent_find(positions, std::greater_equal(), key) == positions.end()) return;

    _byKey.resize(size());
    std::iota(_byKey.begin(), _byKey.end(), 0);
    std::ranges::stable_sort(_byKey, {}, key);
    for (std::size_t i = 1; i < size(); ++i) {
        if (key(_byKey[i]) != key(_byKey[i - 1])) continue;
        std::visit([&](auto twice) { report(join(name, ": the key ", twice, " stands twice")); }, key(_byKey[i]));
    }
}

void TableBase::report(String fault) {
    logLine(fault);
    _faults.push_back(std::move(fault));
}

std::optional<std::size_t> TableBase::position(const Key& key) const {
    const auto place = [this](std::size_t rank) { return _byKey.empty() ? rank : _byKey[rank]; };
    const auto ranks = std::views::iota(std::size_t{0}, size());
    const auto found = std::ranges::lower_bound(ranks, key, {}, [&](std::size_t rank) { return keyAt(place(rank)); });
    if (found == ranks.end() || keyAt(place(*found)) != key) return std::nullopt;
    return place(*found);
}

}  // namespace ovri
