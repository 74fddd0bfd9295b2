// The part of CommanderManager that keeps the player's buffs. A buff without a row is ignored.

#include "ovri/core/request.h"
#include "ovri/data/BuffTables.h"
#include "ovri/manager/CommanderManager.h"

namespace ovri {

// Groups with show 1 are listed from the start, even while the player has no buff in them; others
// join when a buff is added.
void CommanderManager::setUp() {
    for (const ZengYixianshiCfg& group : rows<ZengYixianshiCfg>()) {
        if (group.show == 1) _state.listedGroups.insert(group.id);
    }
}

void CommanderManager::registerBuffs() {
    // The handlers capture this lambda by value because they run long after registerBuffs has
    // returned.
    const auto add = [this](const BuffInfo& buff) {
        const BuffCfg* kind = getBuffCfg(buff.id);
        if (!kind) return;
        // A group holds one buff: if buffs 11 and 12 both belong to group 3, the one added last
        // replaces the other.
        _state.buffs[kind->fugai_type] = buff;
        _state.listedGroups.insert(kind->fugai_type);
    };
    addEvent<PlayerBuffInfoRsp>([add](PlayerBuffInfoRsp& reply) { std::ranges::for_each(reply.buffList, add); });
    addEvent<PlayerBuffAddNotify>([add](PlayerBuffAddNotify& push) { add(push.info); });
    addEvent<PlayerBuffChangeNotify>([this](PlayerBuffChangeNotify& push) {
        if (const BuffCfg* kind = getBuffCfg(push.info.id)) _state.buffs[kind->fugai_type] = push.info;
    });
    addEvent<PlayerBuffRemoveNotify>([this](PlayerBuffRemoveNotify& push) {
        const BuffCfg* kind = getBuffCfg(push.id);
        if (!kind) return;
        _state.buffs.erase(kind->fugai_type);
        // A buff whose row has show 1 leaves its group in the list after it ends; otherwise the
        // group disappears with it.
        if (kind->show != 1) _state.listedGroups.erase(kind->fugai_type);
    });
}

void CommanderManager::reqGetSkillBuffInfo() {
    request(PlayerBuffInfoReq{});
}

const BuffCfg* CommanderManager::getBuffCfg(Int64 buffId) const {
    return row<BuffCfg>(buffId);
}

const ZengYixianshiCfg* CommanderManager::getBuffTypeCfg(Int32 group) const {
    return row<ZengYixianshiCfg>(group);
}

const BuffInfo* CommanderManager::getBuffInfoByType(Int32 group) const {
    const auto held = _state.buffs.find(group);
    return held == _state.buffs.end() ? nullptr : &held->second;
}

// The result may be a different buff of the same group, so compare its id if that exact buff
// matters.
const BuffInfo* CommanderManager::getSkillBuffInfo(Int64 buffId) const {
    const BuffCfg* kind = getBuffCfg(buffId);
    return kind ? getBuffInfoByType(kind->fugai_type) : nullptr;
}

}  // namespace ovri
