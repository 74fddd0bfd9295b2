#include "models/models.h"

namespace ovri::art {

Livery liveryOf(int grade) {
    struct Paints {
        uint32_t base, blotches, trim;
    };
    constexpr Paints PAINTS[WEAPON_GRADES] = {
        {0x66733c, 0x5c6a34, 0xe9e4d6}, {0x5c6a34, 0x8f7c4a, 0xe9e4d6}, {0x46633a, 0x6f8248, 0xe8b02e},
        {0xb39a62, 0x8a7044, 0xe9e4d6}, {0x69747c, 0x566068, 0xe9e4d6}, {0x9a8a52, 0x55603a, 0xc0392b},
        {0xc2c6c0, 0x858f90, 0xc0392b}, {0x456582, 0x6f8ca3, 0xe9e4d6}, {0x3b6e69, 0x35504e, 0xe8b02e},
        {0x4e555e, 0x6c757e, 0xd8432e}, {0x44464e, 0x8a7440, 0xe8b02e},
    };
    const Paints& paints = PAINTS[grade];
    Material coat = COAT(paints.base);
    coat.second = rgb(paints.blotches);
    return {coat, ARMY(paints.base), YELLOW(paints.trim)};
}

Livery liveryOf(const Pose& pose) {
    Livery livery = liveryOf(pose.look);
    if (!pose.hostile) return livery;
    for (Material* paint : {&livery.coat, &livery.plain}) paint->colour = mix(paint->colour, rgb(0x2c2a2c), .6f);
    livery.coat.second = rgb(0x8c2a20);
    livery.trim = RED(0xe02a1e);
    return livery;
}

void enemyFlag(Kit& kit, Vec3 foot, float height) {
    constexpr float SIZE = .85f;
    if (!kit.pose.hostile || kit.pose.wreck) return;
    const auto small = kit.at(foot.x, foot.y, foot.z, 180, 0, 0, SIZE);
    kit.flag(0, 0, 0, height / SIZE, RED(0xe02a1e));
}

std::vector<Point> mirrored(std::vector<Point> half) {
    for (size_t i = half.size(); i--;) half.push_back({half[i].x, -half[i].y});
    return half;
}

}  // namespace ovri::art
