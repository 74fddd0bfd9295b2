#include "engine/storage.h"

#include <charconv>
#include <optional>

#include "engine/digest.h"
#include "engine/files.h"
#include "engine/log.h"

namespace ovri {

namespace {

// The file is a row of items, each "LENGTH:BYTES\n": the digest of all that follows, then keys and values in turn.
constexpr std::string_view FILE_NAME = "storage";

using Values = std::map<String, String, std::less<>>;

template <class Number>
std::optional<Number> wholeNumber(std::string_view text) {
    Number number{};
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error != std::errc() || end != text.end()) return {};
    return number;
}

void appendItem(String& bytes, std::string_view item) {
    bytes.append(std::to_string(item.size())).append(":").append(item).append("\n");
}

std::optional<std::string_view> takeItem(std::string_view& bytes) {
    const auto colon = bytes.find(':');
    if (colon == bytes.npos) return {};
    const auto length = wholeNumber<std::size_t>(bytes.substr(0, colon));
    bytes.remove_prefix(colon + 1);
    if (!length || *length >= bytes.size()) return {};
    const auto item = bytes.substr(0, *length);
    bytes.remove_prefix(*length + 1);
    return item;
}

String encode(const Values& values) {
    String body;
    for (const auto& [key, value] : values) {
        appendItem(body, key);
        appendItem(body, value);
    }
    String head;
    appendItem(head, md5(body));
    return head + body;
}

std::optional<Values> decode(std::string_view bytes) {
    if (const auto digest = takeItem(bytes); digest != md5(bytes)) return {};
    Values values;
    while (!bytes.empty()) {
        const auto key = takeItem(bytes);
        const auto value = takeItem(bytes);
        if (!key || !value) return {};
        values.emplace(*key, *value);
    }
    return values;
}

}  // namespace

Storage::Storage(Files& files) : _files(files) {
    const auto bytes = files.read(files.writablePath() + String(FILE_NAME));
    if (!bytes) return;
    if (auto values = decode(*bytes)) {
        _values = std::move(*values);
    } else {
        logLine("The stored values are damaged; starting without them");
    }
}

Storage::~Storage() {
    flush();
}

String Storage::getText(std::string_view key, std::string_view fallback) const {
    const auto found = _values.find(key);
    return found == _values.end() ? String(fallback) : found->second;
}

Int64 Storage::getInteger(std::string_view key, Int64 fallback) const {
    return wholeNumber<Int64>(getText(key)).value_or(fallback);
}

bool Storage::getBool(std::string_view key, bool fallback) const {
    const auto text = getText(key);
    return text == "true" || (fallback && text != "false");
}

void Storage::setText(std::string_view key, String text) {
    const auto [entry, isNew] = _values.try_emplace(String(key));
    _changed = _changed || isNew || entry->second != text;
    entry->second = std::move(text);
}

void Storage::setInteger(std::string_view key, Int64 number) {
    setText(key, std::to_string(number));
}

void Storage::setBool(std::string_view key, bool flag) {
    setText(key, flag ? "true" : "false");
}

bool Storage::has(std::string_view key) const {
    return _values.contains(key);
}

void Storage::erase(std::string_view key) {
    if (_values.erase(String(key)) > 0) _changed = true;
}

bool Storage::flush() {
    if (_changed) _changed = !_files.write(FILE_NAME, encode(_values));
    return !_changed;
}

}  // namespace ovri
