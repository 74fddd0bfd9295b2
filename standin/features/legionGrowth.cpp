// How a legion grows: donations, its buildings and technologies, and the welfare that members take.

#include "engine/format.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/TeamTables.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"

namespace ovri {
namespace {

using namespace GameDef;

// Turns what members donate into construction, technology levels and activity, and hands out
// welfare and spoils. Donations pass through donate(), which takes the price, credits the member
// and notes activity; its callers then add the construction or the experience. Construction pays
// for raise(), while liveness decides whether resources are shared and how much a first donation
// counts. What an account has done today is in Today, which the new day resets; the rest is kept
// in the Legion that its members share.
enum Building : UInt16 { LEGION_HALL = 1, TECHNOLOGY_HALL, WELFARE_HOUSE };
enum Welfare : Int16 { DAILY, ACTIVITY };
enum : UInt32 { SPOILS_SHORT = 11950, CONSTRUCTION_SHORT = 11905 };

constexpr Int64 WELFARE_PRICE = 5;
constexpr Int64 RESOURCE_ITEMS[] = {ITEM_GEM, ITEM_IRON, ITEM_PETROLEUM, ITEM_COPPER, ITEM_SILICON};

/// What a member has donated and taken today.
struct Today {
    std::map<UInt16, UInt16> toLevel, toTechnologies;  // donations by kind
    bool tookWelfare = false;
    // Both follow the order of RESOURCE_ITEMS. Taking moves an amount from shares to taken, so
    // their sum stays the same through the day: 3200 and 0 for the first resource become 0 and
    // 3200.
    std::array<UInt32, 5> shares{3200, 18400, 9600, 11200, 1450}, taken{};  // of what others have gathered
};

/// In which a member's contribution is counted.
struct Week {
    double monday = lastMonday();
};

void renewWeek(World& world) {
    const double monday = lastMonday();
    // The stored Monday is replaced in the same step as it is compared, so the contribution is
    // cleared once when the week turns and not on the days after. It is replaced for an account
    // without a legion too.
    if (std::exchange(world.state<Week>().monday, monday) == monday) return;
    Legion* legion = legionOf(world.worlds, world.roleId);
    LegionMember* member = legion ? legion->member(world.roleId) : nullptr;
    if (member) member->weekContribution = 0;
}

void renewDay(World& world) {
    world.state<Today>() = {};
    if (Legion* legion = legionOf(world.worlds, world.roleId)) legion->today();  // which adds the comrades' work
}

/// Members share what they gather only while their legion is lively.
bool shares(const Legion& legion) {
    constexpr int FIRST_SHARING_LEVEL = 2;
    return legion.liveness >= found(row<HuoYueDuCfg>(FIRST_SHARING_LEVEL)).huoyuedu;
}

/// How many times the usual experience a member's first donation of the day brings.
Int64 zealOf(const Legion& legion) {
    Int64 times = 1;
    // The last row that is reached wins, so this needs the rows in rising order of huoyuedu.
    for (const HuoYueDuCfg& level : rows<HuoYueDuCfg>()) {
        if (legion.liveness >= level.huoyuedu) times = level.kejijiacheng;
    }
    return times;
}

std::vector<KeyUInt16> countsOf(const std::map<UInt16, UInt16>& donations) {
    std::vector<KeyUInt16> counts;
    for (const auto& [kind, count] : donations) counts.push_back({kind, count});
    return counts;
}

/// Takes the price of the next donation of its kind, which is the only one on offer.
template <class Cfg>
const Cfg& donate(UInt32 key, std::map<UInt16, UInt16>& made, World& world) {
    const Cfg& donation = found(row<Cfg>(key), Refusal::USED_UP_TODAY);
    UInt16& count = made[static_cast<UInt16>(donation.leixing)];
    // cishu is the number of the donation within the day: after two of a kind only a row with 3
    // passes. The count rises after the payment, so an account that cannot pay may try the same
    // row again.
    require(donation.cishu == count + 1, Refusal::USED_UP_TODAY);
    world.pay(donation.xiaohao[0], donation.xiaohao[1]);
    ++count;
    contribute(world, donation.gongxian);
    noteActivity(ownLegion(world), HuoYueDuHuoDeCfg::DONATION);
    return donation;
}

CorpsLvDonateRsp donateToLevel(const CorpsLvDonateReq& request, World& world) {
    Legion& legion = ownLegion(world);
    const JuanXianCfg& donation = donate<JuanXianCfg>(request.key, world.state<Today>().toLevel, world);
    legion.construction += donation.jianshedu;
    return {legion.construction, static_cast<UInt16>(donation.leixing), static_cast<UInt16>(donation.cishu)};
}

void learn(Legion& legion, IdLvValue& technology, Int64 experience) {
    // What is left after a level counts for the next. If the next two levels need 100 and 150, a
    // gain of 260 from nothing brings two levels and leaves 10, provided that the technology hall
    // allows both. At the hall's level the rest stays in curVal until a donation after the hall
    // has risen.
    technology.curVal += experience;
    while (technology.lv < legion.techHall) {
        const auto* next = row<KeJiCfg>(KeJiCfg::keyOf(technology.id, technology.lv + 1));
        if (!next || technology.curVal < next->exp) return;
        technology.curVal -= next->exp;
        ++technology.lv;
    }
}

CorpsTechDonateRsp donateToTechnology(const CorpsTechDonateReq& request, World& world) {
    Legion& legion = ownLegion(world);
    // Refuses an unknown id before the next line would create an entry for it.
    found(row<KeJiCfg>(KeJiCfg::keyOf(request.techId, 1)));
    IdLvValue& technology = legion.technologies[request.techId];
    technology.id = request.techId;
    require(technology.lv < legion.techHall, Refusal::LOCKED);
    auto& made = world.state<Today>().toTechnologies;
    // Has to be asked before donate() raises a count. It looks at the values, since a refused
    // donation can leave an entry of 0 behind.
    const bool isFirst = std::ranges::all_of(made, [](const auto& kind) { return kind.second == 0; });
    const auto& donation = donate<KeJiJuanXianCfg>(request.cfgKey, made, world);
    learn(legion, technology, donation.keji_exp * (isFirst ? zealOf(legion) : 1));
    tellMembers(world.worlds, legion);
    return {technology.id, technology.lv, technology.curVal, static_cast<UInt16>(donation.leixing),
            static_cast<UInt16>(donation.cishu)};
}

CorpsTechInfoRsp listTechnologies(const CorpsTechInfoReq&, World& world) {
    const Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return {};
    CorpsTechInfoRsp reply{.lv = legion->techHall, .donateVarList = countsOf(world.state<Today>().toTechnologies)};
    for (const auto& [id, technology] : legion->technologies) reply.techInfoList.push_back(technology);
    return reply;
}

CorpsLvUpRsp raise(const CorpsLvUpReq& request, World& world) {
    Legion& legion = ownLegion(world, CORPS_POS_2);
    const bool isHall = request.buildType == TECHNOLOGY_HALL, isHouse = request.buildType == WELFARE_HOUSE;
    require(isHall || isHouse || request.buildType == LEGION_HALL);
    UInt16& level = isHall ? legion.techHall : isHouse ? legion.welfareHouse : legion.level;
    // The other two buildings cannot outgrow the legion: at legion level 3 a technology hall of
    // level 2 may rise to 3, and then waits until the legion reaches 4.
    require(request.buildType == LEGION_HALL || level < legion.level, Refusal::CONDITION_UNMET);
    // The row of the level to be reached holds the prices for all three buildings; no such row
    // means the top.
    const auto& next = found(row<JianzhuShengjiCfg>(level + 1), Refusal::TOP_LEVEL);
    const Int64 cost = isHall ? next.kejidating : isHouse ? next.fuliyuan : next.juntuandengji;
    require(legion.construction >= cost, CONSTRUCTION_SHORT);
    legion.construction -= cost;
    ++level;
    postNews(legion, join(isHall ? "科技大厅" : isHouse ? "福利处" : "军团", "等级提升到", level, "级"));
    return {level, request.buildType, legion.construction};
}

CorpsWelfareInfoRsp showWelfare(const CorpsWelfareInfoReq&, World& world) {
    Legion* legion = legionOf(world.worlds, world.roleId);
    // Without a legion the daily welfare is shown as already taken, and the rest is left at its
    // defaults.
    if (!legion) return {.dWelfareStatus = 1};
    // The names follow the numbering of HuoYueDuHuoDeCfg::Way, as noteActivity() writes to index
    // way - 1.
    const auto& [donations, copies, garrisons, purchases] = legion->today().active;
    const Today& mine = world.state<Today>();
    // The amounts wait in Today while the legion is not lively enough, and are merely shown as 0.
    const auto [gems, iron, oil, copper, silicon] = shares(*legion) ? mine.shares : std::array<UInt32, 5>{};
    const auto& [tookGems, tookIron, tookOil, tookCopper, tookSilicon] = mine.taken;
    return {.level = legion->welfareHouse,
            .dWelfareStatus = mine.tookWelfare,
            .liveness = legion->liveness,
            .act1 = donations,
            .act2 = copies,
            .act3 = garrisons,
            .act4 = purchases,
            .canRec1 = gems,
            .canRec2 = iron,
            .canRec3 = oil,
            .canRec4 = copper,
            .canRec5 = silicon,
            .hadRec1 = tookGems,
            .hadRec2 = tookIron,
            .hadRec3 = tookOil,
            .hadRec4 = tookCopper,
            .hadRec5 = tookSilicon,
            .donate = static_cast<UInt32>(world.owned(CONTRIBUTION)),
            .conTtl = static_cast<UInt32>(legion->construction),
            .warRewardList = legion->spoils};
}

CorpsWelfareReceiveRsp takeWelfare(const CorpsWelfareReceiveReq& request, World& world) {
    const Legion& legion = ownLegion(world);
    Today& mine = world.state<Today>();
    if (request.welType == DAILY) {
        require(!mine.tookWelfare, Refusal::ALREADY_CLAIMED);
        // Paid before anything is given, so a refusal leaves the day's welfare to be claimed
        // later.
        payContribution(world, WELFARE_PRICE);
        world.give(found(row<FuLiYuanCfg>(legion.welfareHouse)).items());
        mine.tookWelfare = true;
    } else {
        require(shares(legion), Refusal::NOT_EARNED);
        for (std::size_t i = 0; i < mine.shares.size(); ++i) {
            const UInt32 share = std::exchange(mine.shares[i], 0);
            world.give(RESOURCE_ITEMS[i], share);
            mine.taken[i] += share;
        }
    }
    return {request.welType};
}

CorpsRewardAssignRsp allot(const CorpsRewardAssignReq& request, World& world) {
    Legion& legion = ownLegion(world, CORPS_POS_2);
    require(request.amount > 0 && legion.member(request.roleId));
    KeyInt32& left = found(findBy(legion.spoils, &KeyInt32::key, request.itemId), SPOILS_SHORT);
    require(left.value >= request.amount, SPOILS_SHORT);
    left.value -= request.amount;
    // Erasing invalidates left, which must not be used below.
    if (left.value == 0) std::erase_if(legion.spoils, [&](const KeyInt32& spoils) { return spoils.value == 0; });
    // A neighbour has no World to receive goods: for him the spoils shrink and the news is posted,
    // and nothing more is done here.
    if (World* member = world.worlds.worldOf(request.roleId)) member->give(request.itemId, request.amount);
    const auto& item = found(row<DaoJbiaoCfg>(request.itemId));
    postNews(legion, deedOf(world.worlds.player(request.roleId).value_or(Neighbour{}).name,
                            join("获得了军团战奖励：", item.name, "*", request.amount)));
    return {request.roleId, request.itemId, request.amount};
}

/// A chief who is a neighbour does it overnight, and gives each member the same.
void shareSpoils(World& world) {
    Legion* legion = legionOf(world.worlds, world.roleId);
    // This runs for each account, but the first one in the legion empties the spoils and serves
    // all, so the others stop here. A chief who is an account has allot() instead.
    if (!legion || legion->spoils.empty() || world.worlds.worldOf(legion->chiefId())) return;
    // Each share is rounded down, but is at least 1: with 20 members, 50 pieces make 2 for each
    // and 5 pieces make 1. The divisor counts neighbours too, though only accounts get the mail.
    IdAmounts share;
    for (const auto& [item, amount] : std::exchange(legion->spoils, {}))
        share.push_back({item, std::max<Int64>(amount / std::ssize(legion->members), 1)});
    for (World* member : accountsIn(world.worlds, *legion))
        sendPrize(*member, "军团战争奖励", "军团长把战争赢得的物资分给了全体成员，这是你的一份。", share);
    postNews(*legion, "军团长把战争奖励分给了全体成员");
}

}  // namespace

void noteActivity(Legion& legion, HuoYueDuHuoDeCfg::Way way) {
    const HuoYueDuHuoDeCfg& rules = found(row<HuoYueDuHuoDeCfg>(way));
    // active counts the times, whose limit is juntuanshangxian; the points go to liveness. Beyond
    // the limit neither changes.
    UInt16& times = legion.today().active[way - 1];
    if (times >= rules.juntuanshangxian) return;
    ++times;
    legion.liveness += rules.huoyue;
}

void addSpoils(Legion& legion, const IdAmounts& goods) {
    for (const auto [item, amount] : goods) {
        // Amounts of the same item are merged into one entry, since allot() takes from a single
        // one.
        KeyInt32* known = findBy(legion.spoils, &KeyInt32::key, item);
        if (!known) known = &legion.spoils.emplace_back(KeyInt32{static_cast<Int32>(item)});
        known->value += static_cast<Int32>(amount);
    }
}

void serveLegionGrowth(Worlds& worlds) {
    worlds.onNewDay([](World& world) {
        renewDay(world);
        renewWeek(world);
        shareSpoils(world);
    });
    // Sets the Monday to compare with. Were the state first made in renewWeek() after the week had
    // turned, it would hold the new Monday already, and the old contribution would stay.
    worlds.onLogin([](World& world) { world.state<Week>(); });
    worlds.answer<CorpsLvDonateInfoReq>(
        [](auto&, World& world) { return CorpsLvDonateInfoRsp{countsOf(world.state<Today>().toLevel)}; });
    worlds.answer<CorpsLvDonateReq>(donateToLevel);
    worlds.answer<CorpsTechInfoReq>(listTechnologies);
    worlds.answer<CorpsTechDonateReq>(donateToTechnology);
    worlds.answer<CorpsLvUpReq>(raise);
    worlds.answer<CorpsWelfareInfoReq>(showWelfare);
    worlds.answer<CorpsWelfareReceiveReq>(takeWelfare);
    worlds.answer<CorpsRewardAssignReq>(allot);
    worlds.answer<CorpsDonateAnnReq>([](const CorpsDonateAnnReq& request, World& world) {
        postNews(ownLegion(world), deedOf(world.asOthersSeeIt().name, join("为军团贡献了", request.value, "点")));
    });
}

}  // namespace ovri
