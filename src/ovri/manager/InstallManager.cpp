#include "ovri/manager/InstallManager.h"

#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Option.h"

namespace ovri {
namespace {

constexpr int ON = 1000;

}  // namespace

void InstallManager::registerAll() {
    addEvent<SystemOptionInfoRsp>([this](SystemOptionInfoRsp& reply) {
        _state.options.clear();
        for (const KeyUInt16& option : reply.infoList) setOption(GameOption(option.key), option.value);
    });
    addEvent<SystemOptionRsp>([this](SystemOptionRsp& reply) { systemOptionRsp(reply); });
}

void InstallManager::systemOptionInfo() {
    request(SystemOptionInfoReq{});
}

bool InstallManager::isOn(GameOption option) const {
    const auto found = _state.options.find(option);
    return found == _state.options.end() || found->second >= ON;
}

void InstallManager::systemOptionRsp(const SystemOptionRsp& reply) {
    const auto option = GameOption(reply.key);
    setOption(option, reply.value);
    if (option == GameOption::BuildingNames) dispatchEvent(EventName::BUILDING_NAME_VISIBLE_CHANGE);
    if (option == GameOption::TaskBar) dispatchEvent(EventName::SHOW_QUICK_TASK);
}

void InstallManager::setOption(GameOption option, int value) {
    _state.options[option] = value;
    // The device keeps this one too: it posts its notices while the game is not running.
    if (option == GameOption::ActivityNotices) storage().setInteger("ActivityNotify", value);
}

MANAGER(InstallManager)

}  // namespace ovri
