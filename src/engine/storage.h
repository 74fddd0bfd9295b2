#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

class Files;

/// Small values that stay on the device. Saved on flush(), in the background and at exit.
class Storage {
public:
    explicit Storage(Files& files);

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
};

Storage& storage();

}  // namespace ovri
