#pragma once

#include <concepts>
#include <functional>

namespace ovri {

/// A callback that may take what it is told, or nothing. An empty one can be called.
template <class Argument>
class Handler {
public:
    Handler() = default;
    Handler(std::function<void()> function) {
        if (function) _function = [function = std::move(function)](Argument) { function(); };
    }
    template <class Function>
    requires(!std::same_as<Function, Handler> && (std::invocable<Function&> || std::invocable<Function&, Argument>))
        Handler(Function function) {
        if constexpr (std::invocable<Function&>) {
            _function = [function = std::move(function)](Argument) mutable { function(); };
        } else {
            _function = std::move(function);
        }
    }

    explicit operator bool() const { return static_cast<bool>(_function); }

    /// Calls a copy, since a callback may well replace itself.
    void operator()(Argument argument) const {
        if (const auto function = _function) function(argument);
    }

private:
    std::function<void(Argument)> _function;
};

}  // namespace ovri
