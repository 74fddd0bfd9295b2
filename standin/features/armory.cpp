#include "ovri/data/UnitTables.h"
#include "standin/features/features.h"

namespace ovri {

void serveArmory(Worlds& worlds) {
    worlds.answer<WeaponInfoReq>([](auto&, World& world) { return WeaponInfoRsp{.weaponList = world.units}; });
    worlds.answer<WeaponPowerListReq>([](auto&, World&) {
        std::vector<WeaponBaseInfo> strengths;
        for (const WuQiCfg& unit : rows<WuQiCfg>())
            strengths.push_back({UInt32(unit.id), unit.zhanli, UInt32(unit.zaizhong)});
        return WeaponPowerListRsp{strengths};
    });
}

}  // namespace ovri
