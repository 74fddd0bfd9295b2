#pragma once

#include <map>
#include <string_view>

#include "engine/types.h"

namespace ovri {

class Files;

/// Small values that stay on the device. Saved on flush(), in the background and at exit.
/// Every value is kept as text, so a number reads as its digits and a flag as "true" or "false".
class Storage {
public:
    /// A damaged store starts empty.
    explicit Storage(Files& files);
    ~Storage();
    Storage(const Storage&) = delete;
    Storage& operator=(const Storage&) = delete;

    String getText(std::string_view key, std::string_view fallback = {}) const;
    Int64 getInteger(std::string_view key, Int64 fallback = 0) const;
    bool getBool(std::string_view key, bool fallback = false) const;

    /// Any bytes, up to megabytes.
    void setText(std::string_view key, String text);
    void setInteger(std::string_view key, Int64 number);
    void setBool(std::string_view key, bool flag);

    bool has(std::string_view key) const;
    void erase(std::string_view key);
    bool flush();

private:
    Files& _files;
    std::map<String, String, std::less<>> _values;
    bool _changed = false;
};

Storage& storage();

}  // namespace ovri
