#include "engine/json.h"

#include <simdjson.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>

namespace ovri {
namespace {

using Kind = FieldRef::Kind;
using JsonValue = simdjson::ondemand::value;
using JsonType = simdjson::ondemand::json_type;

/// Records that contain themselves could otherwise be nested until the stack runs out.
constexpr std::size_t MAX_DEPTH = 100;

class Writer {
public:
    explicit Writer(const JsonStyle& style) : _style(style) {}

    String finish(FieldRef value) {
        write(value);
        return std::move(_out);
    }

private:
    void write(FieldRef value) {
        std::vector<FieldRef> children;
        value.appendChildren(children);
        switch (value.kind()) {
            case Kind::Bool: _out += value.integer() ? "true" : "false"; break;
            case Kind::Signed: writeNumber(value.integer()); break;
            case Kind::Unsigned: writeNumber(static_cast<UInt64>(value.integer())); break;
            case Kind::Fraction: writeNumber(std::isfinite(value.number()) ? value.number() : 0); break;
            case Kind::Text: writeText(*value.text()); break;
            case Kind::Raw: _out += value.text()->empty() ? "null" : *value.text(); break;
            case Kind::Optional: children.empty() ? void(_out += "null") : write(children.front()); break;
            case Kind::List: writeList(children); break;
            case Kind::Map: writeMap(children); break;
            case Kind::Record: writeRecord(value.names(), children); break;
        }
    }

    void writeNumber(auto number) {
        char digits[32];
        _out.append(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
    }

    void writeText(std::string_view text) {
        constexpr std::string_view SPECIAL = "\"\\\n\r\t", ESCAPED = "\"\\nrt", HEX = "0123456789abcdef";
        _out += '"';
        for (unsigned char byte : text) {
            if (std::size_t at = SPECIAL.find(static_cast<char>(byte)); at != SPECIAL.npos) {
                _out += {'\\', ESCAPED[at]};
            } else if (byte < ' ') {
                _out += {'\\', 'u', '0', '0', HEX[byte / 16], HEX[byte % 16]};
            } else {
                _out += static_cast<char>(byte);
            }
        }
        _out += '"';
    }

    void writeList(std::span<const FieldRef> elements) {
        _out += '[';
        for (FieldRef element : elements) {
            write(element);
            _out += ',';
        }
        closeWith(']');
    }

    void writeMap(std::span<const FieldRef> keysAndValues) {
        _out += '{';
        for (std::size_t i = 0; i < keysAndValues.size(); i += 2) {
            FieldRef key = keysAndValues[i];
            writeEntry(key.text() ? *key.text() : writeJson(key), keysAndValues[i + 1]);
        }
        closeWith('}');
    }

    void writeRecord(FieldNames names, std::span<const FieldRef> fields) {
        _out += '{';
        std::string_view previous;  // a field that travels twice is named twice
        for (FieldRef field : fields) {
            std::string_view name = names.next();
            if (!isAbsent(field) && name != previous) writeEntry(name, field);
            previous = name;
        }
        closeWith('}');
    }

    void writeEntry(std::string_view name, FieldRef value) {
        writeText(name);
        _out += ':';
        std::ranges::count(_style.hidden, name) ? writeText("***") : write(value);
        _out += ',';
    }

    void closeWith(char bracket) {
        if (_out.back() == ',') _out.pop_back();
        _out += bracket;
    }

    static bool isAbsent(FieldRef field) {
        if (field.kind() != Kind::Optional) return field.kind() == Kind::Raw && field.text()->empty();
        std::vector<FieldRef> content;
        field.appendChildren(content);
        return content.empty();
    }

    const JsonStyle& _style;
    String _out;
};

/// Reads straight from the text into the fields, without a tree in between. Broken syntax arrives as an exception.
class Reader {
public:
    explicit Reader(const JsonFaultHandler& onFault) : _onFault(onFault) {}

    bool readDocument(std::string_view text, FieldRef into) {
        constexpr std::string_view BYTE_ORDER_MARK = "\xef\xbb\xbf";  // some editors begin a file with it
        if (text.starts_with(BYTE_ORDER_MARK)) text.remove_prefix(BYTE_ORDER_MARK.size());
        // In brackets, a lone number or text is a value like any other.
        String padded;
        padded.reserve(text.size() + 2 + simdjson::SIMDJSON_PADDING);
        padded.append("[").append(text).append("]");
        simdjson::ondemand::parser parser;  // holds the names on the path, which a report still needs
        try {
            simdjson::ondemand::document document = parser.iterate(padded.data(), padded.size(), padded.capacity());
            int values = 0;
            for (JsonValue value : document.get_array()) {
                if (++values == 1) read(value, into);
            }
            bool atEnd = document.current_location().error() == simdjson::OUT_OF_BOUNDS;
            if (values != 1 || !atEnd) report(JsonFault::Kind::Syntax, "expected exactly one value");
        } catch (const simdjson::simdjson_error& error) {
            report(JsonFault::Kind::Syntax, error.what());
        }
        return _sound;
    }

private:
    /// One step of the way to the value being read: a name, or else a list index.
    struct Step {
        std::string_view name;
        std::size_t index = 0;
    };

    void read(JsonValue value, FieldRef into) {
        JsonType type = value.type();
        if (type == JsonType::null) return readNull(value, into);
        if (_path.size() > MAX_DEPTH) return badValue("nested too deeply");
        switch (into.kind()) {
            case Kind::Bool:
                if (type == JsonType::boolean) return void(into.setInteger(bool(value.get_bool())));
                return type == JsonType::number ? readNumber(value, into) : badValue("expected true or false");
            case Kind::Signed:
            case Kind::Unsigned:
            case Kind::Fraction:
                return type == JsonType::number ? readNumber(value, into) : badValue("expected a number");
            case Kind::Text:
                if (type != JsonType::string) return badValue("expected a text");
                return void(*into.text() = std::string_view(value.get_string()));
            case Kind::Raw: return readRaw(value, *into.text());
            case Kind::Optional: return read(value, *into.addChild(0));
            case Kind::List: return type == JsonType::array ? readList(value, into) : badValue("expected a list");
            case Kind::Map: return type == JsonType::object ? readMap(value, into) : badValue("expected an object");
            case Kind::Record:
                if (type == JsonType::array && !_path.empty()) return readInOrder(value, into);
                return type == JsonType::object ? readRecord(value, into) : badValue("expected an object");
        }
    }

    void readNull(JsonValue value, FieldRef into) {
        if (!bool(value.is_null())) throw simdjson::simdjson_error(simdjson::N_ATOM_ERROR);
        if (into.kind() == Kind::Optional) into.clear();
    }

    void readNumber(JsonValue value, FieldRef into) {
        if (!storeNumber(value, into)) badValue("the number does not fit");
    }

    static bool storeNumber(JsonValue value, FieldRef into) {
        if (into.kind() != Kind::Fraction) {
            if (Int64 number = 0; !value.get(number)) return into.setInteger(number);
            if (UInt64 number = 0; !value.get(number)) return into.setUnsigned(number);
        }
        double number = 0;
        return !value.get(number) && into.setNumber(number);
    }

    static void readRaw(JsonValue value, String& text) {
        std::string_view raw = simdjson::to_json_string(value);
        text = raw.substr(0, raw.find_last_not_of(" \t\r\n") + 1);
    }

    void readList(JsonValue value, FieldRef into) {
        into.clear();
        _path.emplace_back();
        for (JsonValue element : value.get_array()) {
            auto slot = into.addChild(_path.back().index);
            slot ? read(element, *slot) : badValue("too many elements");
            ++_path.back().index;
        }
        _path.pop_back();
    }

    void readMap(JsonValue value, FieldRef into) {
        into.clear();
        for (simdjson::ondemand::field entry : value.get_object()) {
            std::string_view key = entry.unescaped_key();
            _path.push_back({key});
            auto slot = into.addChild(0, key);
            slot ? read(entry.value(), *slot) : badValue("the key does not fit");
            _path.pop_back();
        }
    }

    void readRecord(JsonValue value, FieldRef into) {
        const std::size_t first = _fields.size();
        into.appendChildren(_fields);
        const std::span<const std::string_view> names = namesOf(into);
        std::size_t next = 0;
        for (simdjson::ondemand::field entry : value.get_object()) {
            // In a table the columns come in their order, so the next name is a hit and nothing is searched or copied.
            const bool expected = next < names.size() && entry.key().unsafe_is_equal(names[next]);
            const std::string_view key = expected ? names[next] : entry.unescaped_key();
            const std::size_t index = expected ? next : std::ranges::find(names, key) - names.begin();
            _path.push_back({key});
            if (index < names.size()) {
                read(entry.value(), _fields[first + index]);
                next = index + 1;
            } else if (_onFault) {
                report(JsonFault::Kind::UnknownField, "unknown field");
            }
            _path.pop_back();
        }
        closeRecord(first);
    }

    /// A small record inside another may be written as a list of its fields: [x, y].
    void readInOrder(JsonValue value, FieldRef into) {
        const std::size_t first = _fields.size();
        into.appendChildren(_fields);
        _path.emplace_back();
        for (JsonValue element : value.get_array()) {
            const std::size_t index = first + _path.back().index;
            index < _fields.size() ? read(element, _fields[index]) : badValue("too many elements");
            ++_path.back().index;
        }
        _path.pop_back();
        closeRecord(first);
    }

    void closeRecord(std::size_t firstField) {
        _fields.erase(_fields.begin() + static_cast<std::ptrdiff_t>(firstField), _fields.end());
    }

    /// Splits the list of names once for each kind of record.
    std::span<const std::string_view> namesOf(FieldRef record) {
        FieldNames list = record.names();
        std::string_view name = list.next();
        const auto [entry, isNew] = _names.try_emplace(name.data());
        for (; isNew && !name.empty(); name = list.next()) entry->second.push_back(name);
        return entry->second;
    }

    void badValue(const char* problem) { report(JsonFault::Kind::BadValue, problem); }

    void report(JsonFault::Kind kind, const char* problem) {
        _sound = false;
        if (!_onFault) return;
        JsonFault fault{.kind = kind, .problem = problem};
        for (const Step& step : _path) {
            if (step.name.data()) {
                fault.path.append(fault.path.empty() ? "" : ".").append(step.name);
                if (fault.column.empty()) fault.column = step.name;
            } else {
                fault.path += "[" + std::to_string(step.index) + "]";
                if (!fault.row) fault.row = step.index;
            }
        }
        _onFault(fault);
    }

    const JsonFaultHandler& _onFault;
    std::vector<Step> _path;
    std::vector<FieldRef> _fields;  // of all the records that are open, the innermost last
    std::map<const char*, std::vector<std::string_view>> _names;  // by the address of the first
    bool _sound = true;
};

}  // namespace

String writeJson(FieldRef value, const JsonStyle& style) {
    return Writer(style).finish(value);
}

bool parseJson(std::string_view text, FieldRef into, const JsonFaultHandler& onFault) {
    return Reader(onFault).readDocument(text, into);
}

}  // namespace ovri
