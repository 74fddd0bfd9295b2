// Points, directions and colours, and the little arithmetic that shading needs.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

namespace ovri::art {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float DEGREE = PI / 180;
constexpr float FAR = 1e9f;

struct Point {
    float x = 0, y = 0;
};

/// A place or direction: x runs to the lower right of the picture, y to the upper right, z up. Also a colour as light.
struct Vec3 {
    float x = 0, y = 0, z = 0;
};

inline Vec3 operator+(Vec3 a, Vec3 b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
}
inline Vec3 operator-(Vec3 a, Vec3 b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
}
inline Vec3 operator*(Vec3 a, Vec3 b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}
inline Vec3 operator/(Vec3 a, Vec3 b) {
    return {a.x / b.x, a.y / b.y, a.z / b.z};
}
inline Vec3 operator*(Vec3 a, float factor) {
    return {a.x * factor, a.y * factor, a.z * factor};
}
inline Vec3 all(float value) {
    return {value, value, value};
}
inline Vec3 abs(Vec3 a) {
    return {std::fabs(a.x), std::fabs(a.y), std::fabs(a.z)};
}
inline Vec3 min(Vec3 a, Vec3 b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)};
}
inline Vec3 max(Vec3 a, Vec3 b) {
    return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
}
inline float least(Vec3 a) {
    return std::min(a.x, std::min(a.y, a.z));
}
inline float most(Vec3 a) {
    return std::max(a.x, std::max(a.y, a.z));
}
inline float dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
inline Vec3 cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float length(Vec3 a) {
    return std::sqrt(dot(a, a));
}
inline float length(float x, float y) {
    return std::sqrt(x * x + y * y);
}
inline Vec3 unit(Vec3 a) {
    return a * (1 / std::max(length(a), 1e-9f));
}
inline Vec3 mix(Vec3 a, Vec3 b, float share) {
    return a + (b - a) * share;
}
inline float mix(float a, float b, float share) {
    return a + (b - a) * share;
}
inline float clamp(float value, float low = 0, float high = 1) {
    return std::min(std::max(value, low), high);
}
inline float fract(float value) {
    return value - std::floor(value);
}
inline int whole(float value) {
    return static_cast<int>(std::floor(value));
}

/// Rises softly from 0 at `from` to 1 at `to`, which may lie on either side of it.
inline float smooth(float from, float to, float value) {
    const float share = clamp((value - from) / (to - from));
    return share * share * (3 - 2 * share);
}

/// Colours are written as on the screen and kept as light.
inline Vec3 rgb(uint32_t hex) {
    const auto light = [](uint32_t channel) { return std::pow((channel & 255) / 255.f, 2.2f); };
    return {light(hex >> 16), light(hex >> 8), light(hex)};
}

/// A box along the axes. It starts empty and grows.
struct Bounds {
    Vec3 low = all(FAR), high = all(-FAR);

    void include(Vec3 point) {
        low = min(low, point);
        high = max(high, point);
    }
    Vec3 middle() const { return (low + high) * .5f; }
    Vec3 size() const { return high - low; }
    Vec3 corner(int index) const {
        return {index & 1 ? high.x : low.x, index & 2 ? high.y : low.y, index & 4 ? high.z : low.z};
    }
};

/// A place with its own axes.
struct Frame {
    Vec3 origin, x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
    float scale = 1;

    Vec3 outward(Vec3 direction) const { return x * direction.x + y * direction.y + z * direction.z; }
    Vec3 inward(Vec3 direction) const { return {dot(direction, x), dot(direction, y), dot(direction, z)}; }
};

}  // namespace ovri::art
