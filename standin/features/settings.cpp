#include "ovri/net/Proto/Option.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

struct SettingsState {
    std::map<Int32, UInt16> options;
};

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
}

}  // namespace ovri
