/*
 * Joins the table of generals with the server's records of those that the player has, and ranks
 * the result for lists and fights. Replies change the records through the handlers of registerAll,
 * and rowOf builds a merged row anew at each call, so rows that a caller holds do not follow later
 * changes. Sums over given ids read the records directly and pass over generals without one. The
 * draw has a record of its own, which its replies update in parts.
 */
#include "ovri/manager/CommanderListManager.h"

#include "engine/format.h"
#include "engine/storage.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/column.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

constexpr int DRAW_TAB = 2;
constexpr int ACADEMY_LEVEL_FOR_DRAW = 26;

// Row `number` of the table gives the weight; scoreOf decides which number belongs to what.
double weight(int number) {
    return column(row<JGPingFenCfg>(number), "xishu");
}

// Slots outside 1 to STRATEGY are ignored. A known slot gets the new level and a new one is
// appended, so no slot is listed twice: level 3 and then level 4 for slot 2 leave the one entry
// {2, 4}.
void learn(GeneralInfo& general, const GeneralUpSkillRsp& reply) {
    if (reply.skillId < 1 || reply.skillId > GeneralSkill::STRATEGY) return;
    const auto slot = static_cast<UInt16>(reply.skillId);
    KeyUInt16* known = findBy(general.skill, &KeyUInt16::key, slot);
    (known ? *known : general.skill.emplace_back()) = {slot, reply.skillLv};
}

}  // namespace

// Registers a handler for a reply that names a general in `id`. A reply about a general without a
// record is dropped. The change is a plain function pointer, so a lambda passed here cannot
// capture anything.
template <class Reply>
void CommanderListManager::changeOn(void (*change)(GeneralInfo&, const Reply&)) {
    addEvent<Reply>([this, change](Reply& reply) {
        if (GeneralInfo* general = _state.generals.find(reply.id)) change(*general, reply);
    });
}

void CommanderListManager::registerAll() {
    // The full list replaces all records, while the replies below change single fields of one.
    addEvent<GeneralInfoRsp>([this](GeneralInfoRsp& reply) { _state.generals.replace(reply.infoList); });
    addEvent<GeneralRecruitRsp>([this](GeneralRecruitRsp& reply) { onRecruited(reply.id); });
    changeOn<GeneralUpgradeRsp>([](auto& general, auto& reply) { general.lv = reply.lv; });
    changeOn<GeneralUpQualRsp>([](auto& general, auto& reply) { general.qual = reply.qual; });
    changeOn<GeneralUpSkillRsp>(learn);
    changeOn<GeneralStatusNotify>([](auto& general, auto& reply) { general.status = reply.status; });
    // The status of a posted general is the number of his building. An `apType` other than 0 sets
    // him free.
    changeOn<GeneralAppointRsp>(
        [](auto& general, auto& reply) { general.status = reply.apType == 0 ? reply.buildId : GeneralRow::FREE; });
    listenToDraw();
    listenToCamp();
}

void CommanderListManager::listenToDraw() {
    // The handlers keep copies of this lambda, as the local one is gone when the method returns.
    const auto tellFreeDraws = [this] {
        dispatchEvent(EventName::TAB_MODULE_SET_UNREAD,
                      {.modName = "CommanderListMod", .index = DRAW_TAB, .value = freeDraws()});
    };
    addEvent<GeneralDrawPrizesRsp>([this, tellFreeDraws](GeneralDrawPrizesRsp& reply) {
        _state.drawPool = reply;
        // The pool has default values before the first reply, so this flag tells real zeros from
        // not knowing.
        _state.isDrawKnown = true;
        tellFreeDraws();
    });
    addEvent<GeneralDrawRsp>([this, tellFreeDraws](GeneralDrawRsp& reply) {
        // Only the counters are taken over; the prizes and the number of resets stay as they were.
        GeneralDrawPrizesRsp& record = _state.drawPool;
        record.baoshiDrawTimes = reply.baoshiDrawTimes;
        record.jinbiDrawTimes = reply.jinbiDrawTimes;
        record.jinbiFreeTimes = reply.jinbiFreeTimes;
        record.baoshiCrit = reply.baoshiCrit;
        record.jinbiCrit = reply.jinbiCrit;
        tellFreeDraws();
    });
    // A reset brings new prizes but leaves the counters alone, so the tab is not told again.
    addEvent<GeneralDrawResetRsp>([this](GeneralDrawResetRsp& reply) {
        _state.drawPool.prizeIdList = reply.prizeIdList;
        _state.drawPool.resetTimes = reply.resetTimes;
    });
}

bool CommanderListManager::isDrawOpen() {
    return the<BuildManager>().levelOf(GameDef::BUILDING_CONMMANDER) >= ACADEMY_LEVEL_FOR_DRAW;
}

void CommanderListManager::onRecruited(UInt32 generalId) {
    // This has to be asked before the new general is put in, or the list would no longer be empty
    // for the first one. The flag is stored under the player's id, so each player on the device
    // has his own.
    if (generals().empty())
        storage().setBool(join(GameDef::GET_NEW_COMMANDER, the<RoleManager>().getRoleId().value_or(0)), true);
    // A general who already has a record keeps his level and quality instead of falling back to 1.
    if (!getUnitData(generalId)) _state.generals.put({.id = generalId, .lv = 1, .qual = 1});
    _state.lastRecruited = generalId;
}

void CommanderListManager::GeneralInfoReq() {
    // The method has the name of the message and hides it here, so the namespace must be written
    // out.
    request(ovri::GeneralInfoReq{});
}

void CommanderListManager::GeneralDrawPrizesReq() {
    request(ovri::GeneralDrawPrizesReq{});
}

void CommanderListManager::GeneralAppointReq(Int64 generalId, Int64 buildId, Int16 apType) {
    requestOnce<GeneralAppointRsp>(
        ovri::GeneralAppointReq{static_cast<UInt32>(generalId), static_cast<UInt32>(buildId), apType});
}

// The table's row is the base and the server's record is laid over it. Without a record the level,
// quality, status and skills keep the defaults of GeneralRow.
GeneralRow CommanderListManager::rowOf(const JunguanCfg& general) const {
    GeneralRow merged{general};
    merged.id = general.xuhao;
    const GeneralInfo* record = getUnitData(merged.id);
    // The general recruited last counts as recruited even if a newer list lacks his record.
    merged.recruit = record || merged.id == _state.lastRecruited;
    // Marks those that could be recruited now, so it is never set together with `recruit`.
    merged.jihuo = !merged.recruit && conditionsOf(general).met();
    if (record) {
        merged.lv = record->lv;
        merged.qual = record->qual;
        merged.status = record->status;
        merged.skill = record->skill;
    }
    return merged;
}

std::vector<GeneralRow> CommanderListManager::getCommanderListInfo() const {
    std::vector<GeneralRow> all;
    // Each general of the table gets a row, recruited or not, so callers must look at `recruit`.
    for (const JunguanCfg& general : rows<JunguanCfg>()) all.push_back(rowOf(general));
    return all;
}

std::optional<GeneralRow> CommanderListManager::getCommanderDetailInfo(Int64 generalId) const {
    const auto* general = row<JunguanCfg>(generalId);
    return general ? std::optional(rowOf(*general)) : std::nullopt;
}

String CommanderListManager::getCommanderHeadUrl(Int64 generalId) {
    const auto* general = row<JunguanCfg>(generalId);
    return general ? general->headPath() : String();
}

RecruitConditions CommanderListManager::conditionsOf(const JunguanCfg& general) const {
    return {.academy = general.jianzhu_lvl <= the<BuildManager>().levelOf(GameDef::BUILDING_CONMMANDER),
            .chapter = general.zhanyi_id == 0 || the<ChapterManager>().isChapterPass(general.zhanyi_id),
            .rank = general.junxian_lvl <= the<RoleManager>().record().junXian};
}

bool CommanderListManager::getCanRecruitInfo() const {
    return std::ranges::any_of(getCommanderListInfo(), &GeneralRow::jihuo);
}

void CommanderListManager::sortTable(std::vector<GeneralRow>& generals) {
    // Those that can be recruited now come first, then the recruited, then the rest. Within each
    // part the higher quality leads, and the lower id among equals.
    sortBy(generals, descending(&GeneralRow::jihuo), descending(&GeneralRow::recruit), descending(&GeneralRow::qual),
           &GeneralRow::id);
}

void CommanderListManager::sortCanFightCommander(std::vector<GeneralRow>& generals) {
    const auto isAway = [](const GeneralRow& general) { return general.status == GeneralRow::MARCHING; };
    // Generals at hand all get 0 here, so their quality does not matter and they go by id. With 3
    // and 7 at hand, and 1 of quality 3 and 4 of quality 5 marching, the order is 3, 7, 4, 1.
    const auto qualityIfAway = [&](const GeneralRow& general) { return isAway(general) ? general.qual : 0; };
    sortBy(generals, isAway, descending(qualityIfAway), &GeneralRow::id);
}

// Adds up the weighted quality, attributes and skill levels. A general without skills is scored by
// the first two alone.
double CommanderListManager::scoreOf(const GeneralRow& general) const {
    double score = general.qual * weight(JGPingFenCfg::QUALITY);
    // The first attribute uses row 1, the second row 2 and so on, so the order of
    // GENERAL_ATTRIBUTES must match the rows of the weights.
    for (int number = 0; const std::string_view key : GENERAL_ATTRIBUTES)
        score += rateToPercent(weight(++number) * generalAttribute(general.id, key, general.lv, general.qual));
    // The weights of the skills follow BEFORE_SKILLS, so slot 1 reads the row right after it.
    for (const auto& [slot, level] : general.skill) score += weight(JGPingFenCfg::BEFORE_SKILLS + slot) * level;
    return score;
}

std::vector<UInt32> CommanderListManager::getCommanderCanFightList(bool isFromDefense) const {
    std::vector<GeneralRow> ready = getCommanderListInfo();
    std::erase_if(ready, [isFromDefense](const GeneralRow& general) {
        // For the defence a general who is posted in a building may still be chosen, and only
        // marching rules him out. For other fights he must be free.
        const bool isBound =
            isFromDefense ? general.status == GeneralRow::MARCHING : general.status != GeneralRow::FREE;
        return !general.recruit || general.isCivil() || isBound;
    });
    sortBy(ready, descending([this](const GeneralRow& general) { return scoreOf(general); }));
    std::vector<UInt32> best;
    for (const GeneralRow& general : ready) {
        // The list is sorted with the best first, so this keeps the highest scores, and fewer than
        // SLOTS if not enough are ready.
        if (std::ssize(best) < Formation::SLOTS) best.push_back(static_cast<UInt32>(general.id));
    }
    return best;
}

bool CommanderListManager::getCommanderRenMingData(Int64 generalId, bool isFromDefense) const {
    const auto general = getCommanderDetailInfo(generalId);
    // True for a recruited fighter who is posted or marching, the very ones that `status != FREE`
    // keeps out of the list above. For the defence it is false for everyone.
    return general && !general->isCivil() && general->status != GeneralRow::FREE && !isFromDefense;
}

Int64 CommanderListManager::getCommanderDaiBingCount(std::span<const UInt32> generalIds) const {
    Int64 units = 0;
    for (const UInt32 id : generalIds) {
        const GeneralInfo* record = getUnitData(id);
        const auto* general = row<JunguanCfg>(id);
        // An id without a record or a row adds nothing, and one that is given twice counts twice.
        if (record && general) units += troopsOfQuality(*general, record->qual);
    }
    return units;
}

Int64 CommanderListManager::getCommanderSuDu(std::span<const UInt32> generalIds) const {
    Int64 rate = 0;
    for (const UInt32 id : generalIds) {
        if (const GeneralInfo* record = getUnitData(id)) rate += strategyRate(*record, ArmyRate::March);
    }
    return rate;
}

std::vector<AttributeValue> CommanderListManager::getPropertyList(Int64 generalId, int level, int quality) const {
    std::vector<AttributeValue> list;
    for (const std::string_view key : GENERAL_ATTRIBUTES) {
        // An attribute that is 0 in the general's row is left out, whatever the level and quality
        // asked for.
        if (column(row<JunguanCfg>(generalId), key) == 0) continue;
        const double value = generalAttribute(generalId, key, level, quality);
        list.push_back({.key = String(key), .value = value, .isPer = true});
    }
    return list;
}

std::vector<GeneralSkill> CommanderListManager::getSkillList(Int64 generalId) const {
    const auto* general = row<JunguanCfg>(generalId);
    if (!general) return {};
    std::vector<GeneralSkill> slots;
    // The position also counts empty slots, so it stays the slot number by which learnt levels are
    // stored. With skill1 and skill3 set and skill2 at 0, the positions are 1 and 3.
    for (int pos = 1; const Int64 id : {general->skill1, general->skill2, general->skill3, general->skill_zhanlve}) {
        if (id != 0) slots.push_back({.id = id, .pos = pos, .commanderId = generalId});
        ++pos;
    }
    return slots;
}

int CommanderListManager::getJunGuanSkillLv(Int64 generalId, int slot) const {
    const GeneralInfo* record = getUnitData(generalId);
    const KeyUInt16* learnt = record ? findBy(record->skill, &KeyUInt16::key, slot) : nullptr;
    // An unknown general and a slot that is not learnt both give 0.
    return learnt ? learnt->value : 0;
}

int CommanderListManager::getMaxSkillLevel(Int64 skillId) const {
    // The table has one row for each level of a skill, all under the skill's id, so their number
    // is the highest level. An unknown skill gives 0.
    return static_cast<int>(std::ranges::count(rows<JinengShengjiCfg>(), skillId, &JinengShengjiCfg::id));
}

MANAGER(CommanderListManager)

}  // namespace ovri
