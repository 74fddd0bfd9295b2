#include "standin/Worlds.h"

#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Option.h"
#include "standin/names.h"

namespace ovri {
namespace {

constexpr std::string_view NEW_ROLE_PREFIX = "new:";
constexpr Int64 FIRST_ROLE_ID = 100001;
constexpr UInt16 PARTS_CAPACITY = 100;

UInt32 wholeSeconds() {
    return static_cast<UInt32>(now());
}

PlayerLoginRes logIn(World& world) {
    PlayerLoginRes reply{.roleId = world.roleId,
                         .playerData = world.role,
                         .buildData = world.buildings,
                         .weaponData = world.units,
                         .viewPos = world.role.zuoBiao,
                         .serverTime = wholeSeconds(),
                         .guideId = world.guideId,
                         .isOut = !world.newCreate};
    // The stand-in does not follow the tutorial, so a new role is past it when it comes back.
    if (std::exchange(world.newCreate, false)) world.guideId = -1;
    return reply;
}

}  // namespace

Worlds::Worlds(GameServer& game, int chatPort) : _game(game) {
    serveLogin();
    serveBelongings();
    serveSettings();
    game.on<FetchServerTimeReq>(
        [](const FetchServerTimeReq&, Session& session) { session.send(FetchServerTimeRsp{wholeSeconds()}); });
    game.on<ChatServerInfoReq>([chatPort](const ChatServerInfoReq&, Session& session) {
        session.send(ChatServerInfoRsp{"127.0.0.1", static_cast<UInt32>(chatPort)});
    });
}

World& Worlds::of(const String& account) {
    if (!_worlds.contains(account)) {
        const Int64 roleId = FIRST_ROLE_ID + std::ssize(_worlds);
        const bool isNew = account.starts_with(NEW_ROLE_PREFIX);
        _worlds.emplace(account, isNew ? World::ofRecruit(roleId) : World::ofVeteran(roleId, account));
    }
    return _worlds.at(account);
}

template <class Request, class Function>
void Worlds::answer(Function handler) {
    _game.on<Request>([this, handler](const Request& request, Session& session) {
        session.send(handler(request, of(session.account)));
    });
}

void Worlds::serveLogin() {
    _game.on<FetchRoleListReq>([this](const FetchRoleListReq& request, Session& session) {
        session.account = request.account;
        const World& world = of(session.account);
        session.send(FetchRoleListRes{{{world.roleId, world.role.jueSeMing, world.newCreate}}});
    });
    answer<PlayerLoginReq>([](const PlayerLoginReq&, World& world) { return logIn(world); });
    answer<RandomNameReq>([this](const RandomNameReq& request, World&) {
        return RandomNameRsp{proposeName(request.gender, _namesProposed++)};
    });
    answer<NamingReq>([](const NamingReq& request, World& world) {
        world.role.jueSeMing = request.name;
        world.role.xingBie = request.gender;
        return NamingRsp{request.name, request.gender};
    });
}

void Worlds::serveBelongings() {
    answer<BagInfoReq>([](const BagInfoReq&, World& world) {
        return BagInfoRsp{.baseBagList = world.items, .equipBagList = world.parts, .equipCap = PARTS_CAPACITY};
    });
    answer<WeaponInfoReq>([](const WeaponInfoReq&, World& world) { return WeaponInfoRsp{.weaponList = world.units}; });
    answer<ShipInfoReq>([](const ShipInfoReq&, World& world) { return ShipInfoRsp{world.carriers}; });
    answer<RefugeeListReq>([](const RefugeeListReq&, World& world) { return RefugeeListRsp{world.refugees}; });
    answer<WeaponPowerListReq>([](const WeaponPowerListReq&, World&) { return WeaponPowerListRsp{unitStrengths()}; });
}

void Worlds::serveSettings() {
    answer<SystemOptionInfoReq>([](const SystemOptionInfoReq&, World& world) {
        SystemOptionInfoRsp reply;
        for (const auto& [key, value] : world.options) reply.infoList.push_back({key, value});
        return reply;
    });
    answer<SystemOptionReq>([](const SystemOptionReq& request, World& world) {
        world.options[request.key] = request.value;
        return SystemOptionRsp{request.key, request.value};
    });
}

}  // namespace ovri
