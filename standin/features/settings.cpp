#include "ovri/data/AvatarTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/ItemTables.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/util/findBy.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt32 OFFICE_TOO_LOW = 10016, SAME_NAME = 10108, NAME_TAKEN = 10109, NO_SUCH_CODE = 12065;
constexpr Int64 RENAME_CARD = 24000098;
constexpr std::string_view GIFT_CODE = "YUANDAO1943";

struct SettingsState {
    std::map<Int32, UInt16> options;
    bool giftTaken = false;
};

SystemOptionHeadRsp wear(const SystemOptionHeadReq& request, World& world) {
    constexpr const char* WORN[] = {"touXiang", "guaJian", "maoZi", "yanJing", "touBianKuang"};
    require(request.type >= 1 && request.type <= std::ssize(WORN));
    if (request.headId != 0 || request.type == 1) {
        const auto& piece = found(row<TouXiangCfg>(request.headId));
        require(static_cast<int>(piece.kind) == request.type);
        require(piece.lv_vip <= static_cast<int>(world.role.vip), Refusal::VIP_TOO_LOW);
        require(piece.lv_guanzhi == 0 || holdsOffice(world, piece.lv_guanzhi), OFFICE_TOO_LOW);
    }
    FieldRef(world.role).field(WORN[request.type - 1])->setInteger(request.headId);
    return {request.headId, request.type};
}

RenameRsp changeName(const RenameReq& request, World& world) {
    require(request.newName != world.role.jueSeMing, SAME_NAME);
    require(!findBy(world.worlds.neighbours, &Neighbour::name, request.newName), NAME_TAKEN);
    const bool outgrown =
        request.cardType == 1 && world.role.dengJi > found(row<DaoJbiaoCfg>(GameDef::ITEM_NEWPLAYER)).lv_2;
    require(!outgrown, Refusal::CONDITION_UNMET);
    world.pay(request.cardType == 1 ? GameDef::ITEM_NEWPLAYER : RENAME_CARD, 1);
    world.role.jueSeMing = request.newName;
    return {request.newName, request.cardType};
}

void redeem(const PackageCodeReq& request, World& world) {
    require(request.codeStr == GIFT_CODE, NO_SUCH_CODE);
    require(!std::exchange(world.state<SettingsState>().giftTaken, true), Refusal::ALREADY_CLAIMED);
    award(world, {{GameDef::ITEM_GOLD, 200}, {RENAME_CARD, 1}});
}

}  // namespace

void serveSettings(Worlds& worlds) {
    worlds.answer<SystemOptionInfoReq>([](auto&, World& world) {
        SystemOptionInfoRsp reply;
        for (const auto& [key, value] : world.state<SettingsState>().options) reply.infoList.push_back({key, value});
        return reply;
    });
    worlds.answer<SystemOptionReq>([](const SystemOptionReq& request, World& world) {
        world.state<SettingsState>().options[request.key] = request.value;
        return SystemOptionRsp{request.key, request.value};
    });
    worlds.answer<SystemOptionSignReq>([](const SystemOptionSignReq& request, World& world) {
        world.role.qianMing = request.sign;
        return SystemOptionSignRsp{request.sign};
    });
    worlds.answer<SystemOptionHeadReq>(wear);
    worlds.answer<RenameReq>(changeName);
    worlds.answer<PackageCodeReq>(redeem);
}

}  // namespace ovri
