// Chance that is the same in every run. All of it lies between 0 and 1.
#pragma once

#include "render/vector.h"

namespace ovri::art {

inline float hash(uint32_t x, uint32_t y, uint32_t z = 0) {
    uint32_t bits = x * 0x8da6b343u ^ y * 0xd8163841u ^ z * 0xcb1ab31fu;
    bits = (bits ^ bits >> 15) * 0x2c1b3c6du;
    bits = (bits ^ bits >> 12) * 0x297a2d39u;
    return (bits ^ bits >> 15) * (1 / 4294967296.f);
}

/// A grid index within a pattern that repeats; a period of 0 never repeats.
inline int wrapped(int index, int period) {
    return period ? (index % period + period) % period : index;
}

/// Soft blotches about one step wide. With a period they repeat after so many steps along x and twice as many along y.
inline float noise(Vec3 at, int period = 0) {
    const int x = whole(at.x), y = whole(at.y), z = whole(at.z);
    const auto ease = [](float share) { return share * share * (3 - 2 * share); };
    const float alongX = ease(at.x - x), alongY = ease(at.y - y), alongZ = ease(at.z - z);
    const int left = wrapped(x, period), right = wrapped(x + 1, period);
    const int near = wrapped(y, 2 * period), far = wrapped(y + 1, 2 * period);
    const auto row = [&](int j, int k) { return mix(hash(left, j, k), hash(right, j, k), alongX); };
    const auto layer = [&](int k) { return mix(row(near, k), row(far, k), alongY); };
    return mix(layer(z), layer(z + 1), alongZ);
}

/// Noise with finer noise on it.
inline float clouds(Vec3 at, int octaves = 3, int period = 0) {
    float sum = 0, weights = 0;
    for (float weight = .5f; octaves--; weight *= .5f, period *= 2) {
        sum += weight * noise(at, period);
        weights += weight;
        at = period ? at * 2 + Vec3{7, 3, 5.7f} : at * 2.03f + Vec3{7.1f, 3.3f, 5.7f};
    }
    return sum / weights;
}

}  // namespace ovri::art
