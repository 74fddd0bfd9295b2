#pragma once

#include <unistd.h>

#include <utility>

namespace ovri {

/// Owns an open file or socket of the system and closes it.
class Descriptor {
public:
    Descriptor() = default;
    explicit Descriptor(int number) : _number(number) {}
    Descriptor(Descriptor&& other) noexcept : _number(std::exchange(other._number, NONE)) {}
    Descriptor& operator=(Descriptor other) noexcept {
        std::swap(_number, other._number);
        return *this;
    }
    ~Descriptor() {
        if (*this) ::close(_number);
    }

    explicit operator bool() const { return _number != NONE; }
    int get() const { return _number; }

private:
    static constexpr int NONE = -1;

    int _number = NONE;
};

}  // namespace ovri
