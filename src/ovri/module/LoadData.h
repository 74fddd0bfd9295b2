#pragma once

#include <any>

#include "engine/json.h"

namespace ovri {

/// What a screen is opened or closed with: nothing, a struct with FIELDS or a plain value, or JSON from a table, a chat
/// link, the tutorial or the console.
///
///     if (auto* army = data.as<ArmyData>()) showEnemy(army->enemyType);
class LoadData {
public:
    struct Place {
        double x = 0, y = 0;
        FIELDS(x, y)
    };

    LoadData() = default;

    template <class T>
    requires Record<T> || std::is_arithmetic_v<T> LoadData(T value) : _value(value) {
        if constexpr (requires { value.startPos = std::optional<Place>(); }) _origin.startPos = value.startPos;
    }

    /// Hears what did not fit, each time that the JSON is read as some kind.
    using Proofreader = std::function<void(std::vector<JsonFault>)>;

    static LoadData fromJson(String json, Proofreader proofreader = {}) {
        LoadData data;
        data._proofreader = std::move(proofreader);
        data._json = std::move(json);
        return data;
    }

    /// Empty when there is nothing, or something of another kind. It lives as long as this object.
    template <class T>
    const T* as() const {
        if (const T* value = std::any_cast<T>(&_value)) return value;
        T parsed{};
        if (_json.empty() || !read(FieldRef(parsed))) return nullptr;
        auto kept = std::make_shared<T>(std::move(parsed));
        _parsed.push_back(kept);
        return kept.get();
    }

    /// Where on the display the screen opens from. Any kind of data may say so, in a `std::optional<Place> startPos`.
    std::optional<Place> startPos() const;

    bool empty() const { return !_value.has_value() && _json.empty(); }

private:
    struct Origin {
        std::optional<Place> startPos;
        FIELDS(startPos)
    };

    bool read(FieldRef into) const;

    Origin _origin;
    std::any _value;
    String _json;
    Proofreader _proofreader;
    mutable std::vector<Ref<void>> _parsed;
};

}  // namespace ovri
