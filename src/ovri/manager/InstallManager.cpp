#include "ovri/manager/InstallManager.h"

#include "engine/storage.h"
#include "ovri/core/request.h"
#include "ovri/data/HelpTables.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/util/sortBy.h"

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

const bz_jianjieCfg* InstallManager::getHelpJJCfg(Int64 buildingType) const {
    return row<bz_jianjieCfg>(buildingType);
}

std::vector<const bz_liebiaoCfg*> InstallManager::getHelpCfgByIndex(Int64 buildingType) const {
    std::vector<const bz_liebiaoCfg*> lines;
    for (const bz_liebiaoCfg& line : rows<bz_liebiaoCfg>()) {
        if (line.jianzhu == buildingType) lines.push_back(&line);
    }
    sortBy(lines, &bz_liebiaoCfg::hangshu);
    return lines;
}

MANAGER(InstallManager)

}  // namespace ovri
