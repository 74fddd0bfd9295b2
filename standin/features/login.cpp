/*
 * Takes a client from its account name into its World. The role list request ties the account to
 * the session, and the login reply then copies the player's state out of the World. Naming, name
 * proposals, the end of the tutorial and the chat port are served beside it. The handlers work on
 * the same World fields, so what one of them changes shows in the next login reply.
 */
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/features/features.h"
#include "standin/features/guide.h"
#include "standin/names.h"

namespace ovri {
namespace {

PlayerLoginRes logIn(const PlayerLoginReq&, World& world) {
    // The welcome comes before the reply is filled, so whatever it changes in the World is already
    // in the copy sent.
    world.worlds.welcome(world);
    const auto& lessons = world.state<Lessons>();
    PlayerLoginRes reply{.roleId = world.roleId,
                         .playerData = world.role,
                         .buildData = world.buildings,
                         .weaponData = world.units,
                         .viewPos = world.role.zuoBiao,
                         .serverTime = wholeSeconds(),
                         .guideId = world.guideId,
                         .guideIndex = static_cast<UInt32>(lessons.step),
                         .isOut = world.guideId < 0 || lessons.isOut};
    world.newCreate = false;
    return reply;
}

}  // namespace

void serveLogin(Worlds& worlds) {
    worlds.game.on<FetchRoleListReq>([&worlds](const FetchRoleListReq& request, Session& session) {
        session.account = request.account;
        const World& world = worlds.of(session.account);
        session.send(FetchRoleListRes{{{world.roleId, world.role.jueSeMing, world.newCreate}}});
    });
    worlds.answer<PlayerLoginReq>(logIn);
    worlds.onCue<RawJson>("pastTutorial", [](auto&, World& world) {
        world.newCreate = false;
        // A negative id makes logIn answer `isOut`, whatever the lessons say.
        world.guideId = -1;
    });
    // The counter lives in the handler, not in a World, so each request moves it on by one,
    // whoever asks: first 0, then 1.
    worlds.answer<RandomNameReq>([proposed = std::size_t{}](const RandomNameReq& request, World&) mutable {
        return RandomNameRsp{proposeName(request.gender, proposed++)};
    });
    worlds.answer<NamingReq>([](const NamingReq& request, World& world) {
        world.role.jueSeMing = request.name;
        world.role.xingBie = request.gender;
        constexpr UInt32 MAN = 1002, WOMAN = 1001;
        world.role.touXiang = request.gender == 1 ? WOMAN : MAN;
        return NamingRsp{request.name, request.gender};
    });
    worlds.answer<ChatServerInfoReq>([](auto&, World& world) {
        return ChatServerInfoRsp{"127.0.0.1", static_cast<UInt32>(world.worlds.chat.port())};
    });
}

}  // namespace ovri
