#include "ovri/manager/RoleManager.h"

#include <algorithm>

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/morale.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/SocialRecords.h"
#include "ovri/util/findBy.h"
#include "start/Client.h"

namespace ovri {
namespace {

using Piece = TouXiangCfg::Kind;

constexpr int DAILY_RESET_HOUR = 0;
constexpr int COMMON_ROW = 1;

struct Announcement {
    Int32 id;
    const Event<Int64>& event;
};

/// Sent only for a real change, while the record still holds the old value.
constexpr Announcement BEFORE_STORING[] = {
    {Attribute::LEVEL, EventName::ROLE_LEVEL_CHANGE},
    {Attribute::PRESTIGE_LEVEL, EventName::PRESTIGE_LEVEL_CHANGE},
    {Attribute::RANK, EventName::JUNXIAN_LEVEL_CHANGE},
};

/// Sent whenever the attribute is pushed, changed or not.
constexpr Announcement AFTER_STORING[] = {
    {Attribute::GOLD, EventName::MONEY_AMOUNT_CHANGE},          {Attribute::VIP, EventName::VIP_LEVEL_CHANGE},
    {Attribute::MORALE, EventName::ROLE_MORALE_CHANGE},         {Attribute::LEVEL, EventName::MAIN_ROLELEVEL_CHANGE},
    {Attribute::PRESTIGE, EventName::PRESTIGE_EXP_CHANGE},      {Attribute::PROSPERITY_MAX, EventName::FRD_MAX_CHANGE},
    {Attribute::PROSPERITY_LEVEL, EventName::FRD_ACTIVE_LEVEL},
};

void announce(std::span<const Announcement> announcements, Int32 id, Int64 value) {
    if (auto* found = findBy(announcements, &Announcement::id, id)) dispatchEvent(found->event, value);
}

void announceStored(Int32 id, Int64 value) {
    announce(AFTER_STORING, id, value);
    if (id == Attribute::LEGION_ID) dispatchEvent(EventName::TEAM_CHANGE);
    if (id == Attribute::LEVEL) dispatchEvent(EventName::ROLE_REPORT_DUE, RoleReport::Level);
}

bool changesBaseResource(const KeyInt64& entry) {
    return std::ranges::any_of(BASE_RESOURCES, [&](const Resource& each) { return each.attributeId == entry.key; });
}

}  // namespace

void RoleManager::registerAll() {
    // Others read the record when they hear the same push.
    addEvent<PlayerAttrNotify>([this](PlayerAttrNotify& push) { onAttributes(push); }, EventLevel::MAX_LEVEL);
    addEvent<NamingRsp>([this](NamingRsp& reply) {
        updateProperty(Attribute::NAME, reply.name);
        dispatchEvent(EventName::ROLE_REPORT_DUE, RoleReport::Named);
    });
    addEvent<TopPlayerInfoRsp>([this](TopPlayerInfoRsp& reply) {
        for (const TopPlayerInfo& info : reply.infoList) _state.firstPlaces[info.rankType] = info;
    });
    addEvent<TopPlayerInfoNotify>(
        [this](TopPlayerInfoNotify& push) { _state.firstPlaces[push.info.rankType] = push.info; });
    addEvent<TimeTriggerNotify>([this](TimeTriggerNotify& push) {
        if (push.hours == DAILY_RESET_HOUR) reqPowerRank3ArrReq();
    });
    addEvent<PowerTopPlayerIdsRsp>([this](PowerTopPlayerIdsRsp& reply) { setPowerRank3Arr(reply.powerTopIds); });
}

void RoleManager::setUp() {
    for (const auto& attribute : rows<ShuXingBiaoCfg>()) _state.attributeIds[attribute.attrName] = attribute.id;
    client().log().speaker = [this] { return getRoleName(); };
}

void RoleManager::tearDown() {
    client().log().speaker = {};
}

void RoleManager::setRoleId(Int64 id) {
    _state.roleId = id;
    dispatchEvent(EventName::ROLE_ID_INIT);
}

void RoleManager::setRoleData(const PlayerData& record) {
    _state.attributes.emplace(record);
}

void RoleManager::reqTopPlayerInfoReq() {
    request(TopPlayerInfoReq{});
}

void RoleManager::reqPowerRank3ArrReq() {
    request(PowerTopPlayerIdsReq{});
}

void RoleManager::onAttributes(const PlayerAttrNotify& push) {
    if (!hasRecord()) return;  // the login reply will bring these values too
    for (const auto& [id, value] : push.attrList) {
        announceComing(id, value);
        updateProperty(id, value);
        announceStored(id, value);
    }
    if (std::ranges::any_of(push.attrList, changesBaseResource)) dispatchEvent(EventName::BASE_RESOURCE_CHANGE);
    for (const auto& [id, text] : push.attrStrList) updateProperty(id, text);
}

void RoleManager::announceComing(Int32 id, Int64 value) {
    if (getProperty(id) != value) announce(BEFORE_STORING, id, value);
    if (id == Attribute::POWER && isOpen("World")) dispatchEvent(EventName::ROLE_POWER_CHANGE, {getPower(), value});
    if (id != Attribute::PROSPERITY) return;

    const int level = the<CommanderManager>().getProsperityLevel(value).level;
    if (level != getProsperityLv()) dispatchEvent(EventName::FRD_CHANGE_LEVEL, level);
}

const PlayerData& RoleManager::record() const {
    static const PlayerData NOBODY;
    return hasRecord() ? _state.attributes->record() : NOBODY;
}

std::optional<Int64> RoleManager::getProperty(std::string_view name) const {
    return hasRecord() ? _state.attributes->number(name) : std::nullopt;
}

std::optional<Int64> RoleManager::getProperty(Int64 id) const {
    auto* attribute = getPropertyCfgById(id);
    return attribute ? getProperty(attribute->attrName) : std::nullopt;
}

std::optional<String> RoleManager::getTextProperty(std::string_view name) const {
    return hasRecord() ? _state.attributes->text(name) : std::nullopt;
}

std::optional<String> RoleManager::getTextProperty(Int64 id) const {
    auto* attribute = getPropertyCfgById(id);
    return attribute ? getTextProperty(attribute->attrName) : std::nullopt;
}

void RoleManager::updateProperty(Int64 id, Int64 value) {
    auto* attribute = getPropertyCfgById(id);
    if (attribute && hasRecord()) _state.attributes->set(attribute->attrName, value);
}

void RoleManager::updateProperty(Int64 id, String value) {
    auto* attribute = getPropertyCfgById(id);
    if (attribute && hasRecord()) _state.attributes->set(attribute->attrName, std::move(value));
}

int RoleManager::getProsperityLv() const {
    return the<CommanderManager>().getProsperityLevel(record().fanRong).level;
}

String RoleManager::getRoleHeadPath(std::optional<Int64> id) const {
    return avatarPiecePath(Piece::Head, id.value_or(hasRecord() ? getHeadId() : DEFAULT_HEAD_ID));
}

String RoleManager::getRoleGuaJianPath(std::optional<Int64> id) const {
    return avatarPiecePath(Piece::Pendant, id.value_or(getGuaJianId()));
}

String RoleManager::getRoleMaoziPath(std::optional<Int64> id) const {
    return avatarPiecePath(Piece::Cap, id.value_or(getMaoZiId()));
}

String RoleManager::getRoleYanjingPath(std::optional<Int64> id) const {
    return avatarPiecePath(Piece::Glasses, id.value_or(getYanJingId()));
}

String RoleManager::getRoleBianKuangPath(std::optional<Int64> id) const {
    return avatarPiecePath(Piece::Frame, id.value_or(getBianKuangId()));
}

const ShuXingBiaoCfg* RoleManager::getPropertyCfgByKey(std::string_view name) const {
    auto* id = findIn(_state.attributeIds, name);
    return id ? getPropertyCfgById(*id) : nullptr;
}

std::optional<FieldRef> RoleManager::getCommonCfg(std::string_view column) const {
    return FieldRef::reading(commonSettings()).field(column);
}

String RoleManager::getCommonTipsCfg(std::string_view key) const {
    auto* help = row<CommonTipsCfg>(key);
    return help ? help->text : "";
}

String RoleManager::getGradeName(int level) const {
    auto* rank = getJunXianCfg(level);
    return rank ? rank->name : "";
}

int RoleManager::getMaxGradeLv() const {
    return largest(&JunXianCfg::id);
}

const ShengJiCfg* RoleManager::getRoleUpLevelCfg(std::optional<int> level) const {
    return row<ShengJiCfg>(std::min(level.value_or(getLevel()), GameDef::MaxLv));
}

const ShiQiCfg* RoleManager::getMoraleKey() const {
    return moraleBand(record().shiQi);
}

RoleManager::RankBonus RoleManager::getJunxianAtt() const {
    auto* rank = getJunXianCfg(std::max<int>(record().junXian, 1));
    auto* morale = getMoraleKey();
    if (!rank || !morale) return {};
    const auto inPercent = [&](Int32 rate) { return rateToPercent(rate) * (FULL_RATE - morale->shuxing) / FULL_RATE; };
    return {.hp = inPercent(rank->hp), .gongji = inPercent(rank->gongji)};
}

const TopPlayerInfo* RoleManager::getRankFirstInfo(int rankType) const {
    return findIn(_state.firstPlaces, rankType);
}

ChatPlayerInfo RoleManager::createChatPlayerInfo() const {
    const PlayerData& role = record();
    return {.playerId = getRoleId().value_or(0),
            .level = role.dengJi,
            .vipLevel = role.vip,
            .name = role.jueSeMing,
            .groupInfo = {static_cast<UInt64>(role.junTuanId), role.junTuan, role.junTuanPos},
            .junxian = role.junXian,
            .headerId = role.touXiang,
            .guajianId = static_cast<Int32>(role.guaJian),
            .maoziId = static_cast<Int32>(role.maoZi),
            .yanjingId = static_cast<Int32>(role.yanJing),
            .biankuangId = static_cast<Int32>(role.touBianKuang)};
}

const CommonCfg& commonSettings() {
    static const CommonCfg NONE;
    auto* settings = row<CommonCfg>(COMMON_ROW);
    return settings ? *settings : NONE;
}

double commonSetting(std::string_view column) {
    const auto setting = the<RoleManager>().getCommonCfg(column);
    return setting ? setting->number() : 0;
}

MANAGER(RoleManager)

}  // namespace ovri
