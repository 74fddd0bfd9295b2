// The legion's store, news, help and honour.

#include "ovri/core/requestOnce.h"
#include "ovri/data/SkillTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/language.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

// Separates the player's own calls, which stay in the list but can neither be answered nor counted
// by him.
bool isFromOther(const TeamHelpInfo& call) {
    return call.playerId != the<RoleManager>().getRoleId();
}

// The event and the tip follow at once, without waiting for a reply. Callers take the call out of
// the list beforehand, so listeners find it gone.
void sendHelp(const CorpsHelpOtherReq& help) {
    request(help);
    dispatchEvent(EventName::BUILD_HELP_OTHER);
    showKey("team_1176");
}

// The same time field is used in two ways: for a building it is handed over as the time left, for
// a research it becomes the time of its beginning. Without a table row the name of the work stays
// empty, and the tip is still shown.
void notifyCorpsHelp(const CorpsHelpNotify& push) {
    String work;
    if (push.type == TeamManager::HELP_BUILDING) {
        the<BuildManager>().setLeftTime(push.buildId, push.time);
        work = the<BuildManager>().nameOf(push.buildId);
    } else {
        if (auto* research = the<ResearchManager>().getTechInfo(push.buildId)) research->beginTime = push.time;
        if (auto* technology = row<SkillCfg>(push.buildId)) work = technology->name;
    }
    showKey("team_1177", verbatim(push.helpName), work);
}

}  // namespace

void TeamManager::hearLife() {
    addEvent<CorpsStoreInfoRsp>([this](CorpsStoreInfoRsp& reply) {
        _state.store.contribution = reply.donate;
        _state.store.boughtByMe.merge(reply.buyList);
        resetZenPin();
        for (const KeyInt32& goods : reply.itemList) stock(goods);
    });
    addEvent<CorpsBuyRsp>([this](CorpsBuyRsp& reply) {
        _state.store.contribution = reply.donate;
        _state.store.boughtByAll.put(reply.info);
        // Two counts share one key: reply.info is what the whole legion has bought, reply.times
        // what this player has.
        _state.store.boughtByMe.put({reply.info.key, reply.times});
        showKey("store_buy_suc");
    });
    addEvent<CorpsAddItemsNotify>([this](CorpsAddItemsNotify& push) {
        // Forgetting the player's count makes getRoleBuyTimes() return 0 for these goods, so his
        // personal limit starts afresh with the new stock.
        _state.store.boughtByMe.remove(push.info.key);
        stock(push.info);
    });

    addEvent<CorpsInformationRsp>(
        [this](CorpsInformationRsp& reply) { _state.news.intelligence.take(reply.page, reply.infoList); });
    addEvent<CorpsMinQingRsp>(
        [this](CorpsMinQingRsp& reply) { bulletins(reply.type).take(reply.page, reply.MinQingList); });

    addEvent<CorpsHelpInfoRsp>([this](CorpsHelpInfoRsp& reply) { _state.callsForHelp = reply.helpList; });
    // For a call sent from here the building was already marked by reqCorpsHelp(); the reply marks
    // it once more.
    addEvent<CorpsHelpRsp>([](CorpsHelpRsp& reply) { the<BuildManager>().markHelped(reply.buildId); });
    addEvent<CorpsAddHelpNotify>([this](CorpsAddHelpNotify& push) { notifyCorpsAddHelp(push.helpInfo); });
    addEvent<CorpsHelpNotify>(notifyCorpsHelp);

    addEvent<CorpsHonorInfoRsp>([this](CorpsHonorInfoRsp& reply) { _state.honour = reply; });
    addEvent<CorpsMemberHonorRankRsp>([this](CorpsMemberHonorRankRsp& reply) {
        _state.honourRanking = reply.rankList;
        // Sorted here, so readers of the stored ranking find it in order of contribution.
        sortByGongXian(_state.honourRanking);
    });
}

void TeamManager::forgetLife() {
    _state.growth.technologies = {};
    _state.growth.levelDonations = _state.growth.techDonations = {};
    _state.copyRewards = 0;
    _state.callsForHelp.clear();
    _state.honour.reset();
    _state.honourRanking.clear();
    cleanInfomation();
    resetZenPin();
    // Comes last because it counts the badges anew, which should happen after the fields above
    // have been emptied.
    setHasFuli(false);
}

void TeamManager::reqCorpsStoreInfoReq() {
    request(CorpsStoreInfoReq{});
}

void TeamManager::reqCorpsBuyReq(Int32 goods) {
    requestOnce<CorpsBuyRsp>(CorpsBuyReq{.key = goods});
}

void TeamManager::renewStore() {
    // The purchases and the rare goods fall back to empty, while the contribution is carried over
    // until the reply brings a new one. The new value is built before the assignment, so the old
    // contribution can still be read.
    _state.store = {.contribution = _state.store.contribution};
    reqCorpsStoreInfoReq();
}

// Serves both the full list and the notice of added goods, so the same key can come more than
// once; the count keeps it from entering rareGoods twice. The amount bought is stored even if the
// table does not know the goods.
void TeamManager::stock(const KeyInt32& goods) {
    _state.store.boughtByAll.put(goods);
    auto* offer = getTeamStoreCfg(goods.key);
    auto& rare = _state.store.rareGoods;
    if (offer && offer->isRare() && std::ranges::count(rare, goods.key) == 0) rare.push_back(goods.key);
}

std::vector<Int32> TeamManager::getPuTongItemList() const {
    std::vector<Int32> ids;
    for (const JunTuanShangdianCfg& goods : rows<JunTuanShangdianCfg>()) {
        if (goods.biaoqian == JunTuanShangdianCfg::Shelf::Ordinary) ids.push_back(goods.id);
    }
    std::ranges::sort(ids);
    return ids;
}

// Goods without an entry have not been bought yet, which counts as 0.
Int64 TeamManager::getRoleBuyTimes(Int64 goods) const {
    auto* bought = _state.store.boughtByMe.find(goods);
    return bought ? bought->value : 0;
}

// With a limit of 10 and 4 bought, 6 are left; with 12 bought the result is 0, not -2. Goods
// without an entry still have their full stock.
Int64 TeamManager::leftInStore(const JunTuanShangdianCfg& goods) const {
    auto* bought = getItemBuyInfo(goods.id);
    return std::max<Int64>(0, Int64{goods.juntuan_xianzhi} - (bought ? bought->value : 0));
}

// The goods decide which purse pays, the personal contribution or jinBi. Having exactly the price
// is enough.
bool TeamManager::canPay(const JunTuanShangdianCfg& goods) const {
    return goods.gongxian <= (goods.costsContribution() ? getPerGongXian() : the<RoleManager>().record().jinBi);
}

// The legion's level, the price and the personal limit bind all goods; the stock of the legion is
// tested for rare goods alone. With a cishuxianzhi of 3, the third purchase is allowed and the
// fourth is not.
bool TeamManager::canBuy(const JunTuanShangdianCfg& goods) const {
    return goods.juntuanlvl_xianzhi <= getTeamLevel() && canPay(goods) &&
           getRoleBuyTimes(goods.id) < goods.cishuxianzhi && (!goods.isRare() || leftInStore(goods) > 0);
}

// Returns a reference, so that asking for a page and taking the reply work on the same list. Every
// type other than CIVIL_NEWS leads to the honour list.
PagedList<KeyString>& TeamManager::bulletins(Int16 type) {
    return type == CIVIL_NEWS ? _state.news.civil : _state.news.honour;
}

void TeamManager::reqCorpsInformationReq() {
    // askNext() may give no page, and then nothing is sent. The reply goes back into the same list
    // through take().
    if (const auto page = _state.news.intelligence.askNext()) request(CorpsInformationReq{.page = Int16(*page)});
}

void TeamManager::reqCorpsMinQingReq(NewsType type) {
    if (const auto page = bulletins(type).askNext()) request(CorpsMinQingReq{.page = Int16(*page), .type = type});
}

void TeamManager::reqCorpsHelpInfo() {
    request(CorpsHelpInfoReq{});
}

void TeamManager::reqCorpsHelp(UInt32 buildId, HelpType helpType) {
    // If the request did not go out, nothing may be marked as helped and no event sent.
    if (!requestOnce<CorpsHelpRsp>(CorpsHelpReq{.buildId = buildId, .type = helpType})) return;
    if (helpType != HELP_BUILDING) return dispatchEvent(EventName::TECH_HELPED);
    // Marked without waiting for the reply, and before the event, so that its listeners see the
    // new state.
    the<BuildManager>().markHelped(buildId);
    dispatchEvent(EventName::BUILD_HELPED, buildId);
}

void TeamManager::reqCorpsHelpOther() {
    // The player's own calls stay in the list, because he still waits for help with them.
    std::erase_if(_state.callsForHelp, isFromOther);
    sendHelp({.isOneKey = 1, .type = HELP_BUILDING});
}

void TeamManager::reqCorpsHelpOther(Int64 playerId, UInt32 buildId) {
    const auto call = std::ranges::find_if(_state.callsForHelp, [&](const TeamHelpInfo& each) {
        return each.playerId == playerId && each.buildId == buildId;
    });
    // The test for the end must stand first, since the iterator may not be read there. The
    // player's own call is left alone.
    if (call == _state.callsForHelp.end() || !isFromOther(*call)) return;
    // Copied before the erase, which makes the iterator invalid.
    const UInt16 type = call->type;
    _state.callsForHelp.erase(call);
    sendHelp({.playerId = playerId, .buildId = buildId, .type = type});
}

void TeamManager::notifyCorpsAddHelp(const TeamHelpInfo& call) {
    for (TeamHelpInfo& known : _state.callsForHelp) {
        // A call is the same if player, type and id all agree. The type is needed because
        // buildings and researches share the field buildId. A known call is overwritten in its
        // place, so it is not counted twice in othersToHelp().
        if (known.playerId != call.playerId || known.type != call.type || known.buildId != call.buildId) continue;
        known = call;
        return;
    }
    _state.callsForHelp.push_back(call);
}

Int64 TeamManager::othersToHelp() const {
    return std::ranges::count_if(_state.callsForHelp, isFromOther);
}

void TeamManager::reqCorpsHonorInfoReq() {
    request(CorpsHonorInfoReq{});
}

void TeamManager::reqCorpsMemberHonorRankReq() {
    request(CorpsMemberHonorRankReq{});
}

}  // namespace ovri
