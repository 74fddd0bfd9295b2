/*
 * Runs the prisoner camp: the groups of captured units and the queue of those that are coming
 * over. Requests only send; the lists change when the server's replies and pushes arrive, and the
 * handlers keep the groups sorted. The remaining methods work out rates, conditions and prices
 * from the tables together with the levels of buildings and player, and change nothing.
 */
#include "ovri/manager/PrisonerCampManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ProductionLine.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr UInt16 GROUPS_ADDED = 0;

// The column comes as a pointer to member, so that both rates share one lookup. A level without a
// row gives 0.
double percentAtLevel(Int32 BuildLevelCfg::*rate) {
    const auto& base = the<BuildManager>();
    const auto* level = base.getPrisonerCfg(base.levelOf(GameDef::BUILDING_PRISONER));
    return level ? rateToPercent(level->*rate) : 0;
}

}  // namespace

void PrisonerCampManager::registerAll() {
    addEvent<PrisonerInfoRsp>([this](PrisonerInfoRsp& reply) {
        // Replaces the groups and the queue together, so nothing from an earlier reply is left.
        _state = {reply.prinsonerList, reply.capiList};
        sortPrisoner();
    });
    addEvent<PrisonerInfoNotify>([this](PrisonerInfoNotify& push) { onGroups(push); });
    addEvent<PrisonerCapitulateRsp>([this](PrisonerCapitulateRsp& reply) { onCapitulated(reply); });
    addEvent<PrisonerKillRsp>([this](PrisonerKillRsp& reply) {
        removePrisonerById(reply.id);
        showKey("prisonerCamp_1017");
    });
    addEvent<PrisonerReleaseRsp>([this](PrisonerReleaseRsp& reply) {
        removePrisonerById(reply.id);
        showKey("prisonerCamp_1018");
    });
    addEvent<PrisonerNotify>([this](PrisonerNotify& push) { onQueue(push); });
    addEvent<PrisonerSpeedRsp>([] { showKey("build_speed"); });
}

void PrisonerCampManager::onGroups(const PrisonerInfoNotify& push) {
    for (const PrisonerInfo& group : push.list) {
        // Removing first turns a group that is already held into a replacement instead of a
        // duplicate. For any type but GROUPS_ADDED the removal is all that happens.
        removePrisonerById(group.id);
        if (push.type == GROUPS_ADDED) _state.prisoners.push_back(group);
    }
    sortPrisoner();
}

void PrisonerCampManager::onCapitulated(const PrisonerCapitulateRsp& reply) {
    if (auto* group = findBy(_state.prisoners, &PrisonerInfo::id, reply.id)) {
        // From a group of 10, a cost of 4 leaves 6, and a cost of 10 or more removes the group. A
        // cost of 0 leaves it as it is.
        if (reply.amountCost >= group->amount) {
            // This leaves the group pointer dangling, so the code after it uses only the reply.
            removePrisonerById(reply.id);
        } else if (reply.amountCost > 0) {
            group->amount -= reply.amountCost;
        }
    }
    // With a cost of 10, an amountAdd of 7 shows the text with both numbers, while 10 or 0 leads
    // to the other text.
    const bool someRefuse = reply.amountAdd > 0 && reply.amountAdd < reply.amountCost;
    someRefuse ? showKey("prisonerCamp_someRefuse", reply.amountCost, reply.amountAdd) : showKey("prisonerCamp_1023");
}

void PrisonerCampManager::onQueue(const PrisonerNotify& push) {
    if (push.type == CAPITULATION_BEGUN) return _state.capitulations.push_back(push.info);
    // Any type but CAPITULATION_BEGUN ends the entry. It goes even if the unit has no row in the
    // table; only the text is then left out.
    std::erase_if(_state.capitulations, [&](const CapitulateInfo& entry) { return entry.id == push.info.id; });
    if (auto* unit = row<WuQiCfg>(push.info.weaponId))
        showKey("prisonerCamp_1024", getQualityRGB(unit->pinzhi) + unit->name, push.info.amount);
}

// An id that is not held changes nothing, which onGroups() relies on for new groups.
void PrisonerCampManager::removePrisonerById(Int64 groupId) {
    std::erase_if(_state.prisoners, [groupId](const PrisonerInfo& group) { return group.id == groupId; });
}

// Newest first, and groups captured at the same time by ascending weaponId. Needed after groups
// are added; a removal keeps the order.
void PrisonerCampManager::sortPrisoner() {
    sortBy(_state.prisoners, descending(&PrisonerInfo::captureTime), &PrisonerInfo::weaponId);
}

void PrisonerCampManager::reqPrisonerInfoReq() {
    request(PrisonerInfoReq{});
}

void PrisonerCampManager::reqPrisionerCapitulateReq(Int64 groupId, Int64 count) {
    // Its answer closes the question: another count for the same group is a change of mind.
    requestOnce<PrisonerCapitulateRsp>(PrisonerCapitulateReq{.id = groupId, .amount = count}, groupId);
}

void PrisonerCampManager::reqPrisonerKillReq(Int64 groupId) {
    requestOnce<PrisonerKillRsp>(PrisonerKillReq{groupId});
}

void PrisonerCampManager::reqPrisonerReleaseReq(Int64 groupId) {
    requestOnce<PrisonerReleaseRsp>(PrisonerReleaseReq{groupId});
}

void PrisonerCampManager::reqPrisonerSpeedReq(Int64 entryId) {
    // They may come over while the player is still asked whether to hurry them.
    if (findBy(_state.capitulations, &CapitulateInfo::id, entryId))
        requestOnce<PrisonerSpeedRsp>(PrisonerSpeedReq{entryId});
}

double PrisonerCampManager::survivalPercent() const {
    return percentAtLevel(&BuildLevelCfg::shenghuanlv);
}

double PrisonerCampManager::capitulationPercent() const {
    return percentAtLevel(&BuildLevelCfg::quanhualv);
}

bool PrisonerCampManager::offers(ZFYkaiqiCfg::Action action) const {
    // An action without a row is not offered. Otherwise the camp must have reached the row's
    // level, so with lvl 5 it is offered from level 5 on.
    auto* unlock = getKaiQiCfg(action);
    return unlock && unlock->lvl <= the<BuildManager>().levelOf(GameDef::BUILDING_PRISONER);
}

String PrisonerCampManager::unmetCondition(const ZHYquanhuaCfg& recipe) const {
    const auto& base = the<BuildManager>();
    // Only one condition is named at a time, the building before the player's level: who lacks
    // both hears of the second once the first is met.
    if (base.levelOf(recipe.gc_leixing) < recipe.lv_2)
        return getLang("prisonerCamp_1027", base.nameOf(recipe.gc_leixing), recipe.lv_2);
    return the<RoleManager>().getLevel() < recipe.lv_1 ? getLang("armory_condition1", recipe.lv_1) : "";
}

Int64 PrisonerCampManager::mostToCapitulate(const PrisonerInfo& group) const {
    auto* recipe = getCapitulateCfg(group.weaponId);
    // A unit without a recipe cannot be won over, hence 0.
    return recipe ? timesAffordable(*recipe, group.amount) : 0;
}

TimeLeft PrisonerCampManager::timeLeft(const CapitulateInfo& entry) {
    // Measured against the server's clock, as endTime comes from the server and the local clock
    // may differ.
    return TimeLeft::until(static_cast<double>(entry.endTime), serverTime);
}

Int64 PrisonerCampManager::speedUpPrice(const CapitulateInfo& entry) {
    // The price falls as time passes: 3 started minutes at a rate of 2 cost 6, and with 1 left it
    // is 2.
    return timeLeft(entry).startedMinutes() * commonSettings().Jianzhu_jinBi;
}

MANAGER(PrisonerCampManager)

}  // namespace ovri
