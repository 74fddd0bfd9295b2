#include "ovri/module/fightModule/FightConfig.h"

namespace ovri::FightConfig {

Point EnterDstLocation(int location) {
    static constexpr std::array<Point, SLOTS> POINTS{{
        {147, 613},
        {210, 560},
        {285, 505},
        {35, 555},
        {95, 505},
        {170, 445},  // own
        {350, 710},
        {430, 675},
        {495, 620},
        {455, 765},
        {530, 720},
        {590, 670},  // enemy
    }};
    return POINTS.at(static_cast<std::size_t>(location - 1));
}

Point EnterSrcLocation(int location) {
    constexpr BySide<Point> BEHIND{{-350, -200}, {250, 140}};
    return EnterDstLocation(location) + BEHIND[sideOf(location)];
}

std::span<const Point> SoldierLocs(int count, FightSide side) {
    static constexpr Point ONE[] = {{0, 0}};
    static constexpr Point TWO[] = {{-20, 5}, {20, -10}};
    static constexpr Point OWN_THREE[] = {{15, -10}, {-40, -25}, {-10, -40}};
    static constexpr Point ENEMY_THREE[] = {{-25, -30}, {0, 0}, {25, -20}};
    static constexpr Point FOUR[] = {{-20, 15}, {20, 10}, {-20, -20}, {20, -25}};
    if (count <= 1) return ONE;
    if (count == 2) return TWO;
    if (count == 3) return side == FightSide::Own ? OWN_THREE : ENEMY_THREE;
    return FOUR;
}

TankTube DoubleTankTubeCfg(Int64 look) {
    switch (look) {
        case 11020002: return {.offset = {{0, 5}, {-5, 10}}};
        case 11040002:
        case 11050004: return {.twoBarrels = true};
        case 11050001:
        case 11050002: return {.offset = {{0, 0}, {-5, 5}}, .twoBarrels = true};
        case 11050003: return {.offset = {{-5, 0}, {0, 20}}, .twoBarrels = true};
        default: return {};
    }
}

CarFire CarFireCfg(Int64 look) {
    switch (look) {
        case 14010001: return {.offset = {{15, 15}, {-25, -5}}};
        case 14020002: return {.offset = {{0, 0}, {0, -5}}};
        case 14040002: return {.offset = {{30, 5}, {-30, -10}}};
        case 14050001: return {.offset = {{30, 5}, {-30, -10}}, .reloads = true};
        case 14050002:
        case 14050003: return {.reloads = true};
        default: return {};
    }
}

}  // namespace ovri::FightConfig
