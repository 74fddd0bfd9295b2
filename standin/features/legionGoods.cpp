// What a legion has to offer: its store and its emblems.

#include "ovri/data/TeamTables.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

// Answers the requests about a legion's store and its emblems. Purchases are counted twice, once
// for the whole legion and once for the account, and both counts empty themselves when a new shift
// has begun. Emblems and frames sit in one map from id to the time at which they end. Buying,
// lending and putting one on can write to that map, and before an account is told anything, a
// shown one that has run out is replaced.
constexpr Int32 VETERAN_CONTRIBUTION = 2600;

/// Counts by the goods' ids, which begin anew at 0, 12 and 18 o'clock.
class Purchases {
public:
    // A shift is told by midnight plus 0, 1 or 2: at 13 o'clock it is midnight + 1, at 19 o'clock
    // midnight + 2. The sum serves only to be compared, and a changed one empties the counts on
    // the next access, so no timer is needed. Fetch the map through here each time rather than
    // keep it.
    std::map<Int32, Int32>& current() {
        const double midnight = getZeroTime(now()), hour = (now() - midnight) / HOUR;
        const double shift = midnight + (hour >= 12) + (hour >= 18);
        if (std::exchange(_shift, shift) != shift) _counts.clear();
        return _counts;
    }

private:
    double _shift = 0;
    std::map<Int32, Int32> _counts;
};

struct Customer {
    explicit Customer(World& world) {
        if (world.isVeteran) world.give(CONTRIBUTION, VETERAN_CONTRIBUTION);
    }

    Purchases purchases;
};

struct Stores {
    explicit Stores(Worlds&) {}

    std::map<Int64, Purchases> byLegion;
};

Int32 contributionOf(World& world) {
    world.state<Customer>();
    return static_cast<Int32>(world.owned(CONTRIBUTION));
}

CorpsStoreInfoRsp showStore(const CorpsStoreInfoReq&, World& world) {
    auto& ours = world.worlds.shared<Stores>().byLegion[ownLegion(world).id].current();
    auto& mine = world.state<Customer>().purchases.current();
    CorpsStoreInfoRsp reply{.donate = contributionOf(world)};
    for (const JunTuanShangdianCfg& goods : rows<JunTuanShangdianCfg>()) {
        if (goods.isRare()) reply.itemList.push_back({goods.id, ours[goods.id]});
        reply.buyList.push_back({goods.id, mine[goods.id]});
    }
    return reply;
}

CorpsBuyRsp buy(const CorpsBuyReq& request, World& world) {
    Legion& legion = ownLegion(world);
    const JunTuanShangdianCfg& goods = found(row<JunTuanShangdianCfg>(request.key));
    // Both counts are references into maps, whose nodes stay in place. They are raised only after
    // the payment, so a refusal leaves them as they were.
    Int32& ours = world.worlds.shared<Stores>().byLegion[legion.id].current()[goods.id];
    Int32& mine = world.state<Customer>().purchases.current()[goods.id];
    require(legion.level >= goods.juntuanlvl_xianzhi, Refusal::LOCKED);
    // Goods that are not rare are limited per account alone, though the legion's count rises for
    // them too.
    require(mine < goods.cishuxianzhi && (!goods.isRare() || ours < goods.juntuan_xianzhi), Refusal::USED_UP_TODAY);
    goods.costsContribution() ? payContribution(world, goods.gongxian) : world.pay(GameDef::ITEM_GOLD, goods.gongxian);
    award(world, {{goods.item_id, goods.num}});
    noteActivity(legion, HuoYueDuHuoDeCfg::STORE);
    return {.info = {goods.id, ++ours}, .donate = contributionOf(world), .times = ++mine};
}

/// The well-filled legion has won some emblems for a time, and lost one again.
struct Heraldry {
    // insert() leaves an id that the legion already holds untouched.
    explicit Heraldry(Worlds& worlds) {
        legionWithId(worlds, Legions::WELL_FILLED)
            ->emblems.insert({{24001013, now() + 3 * DAY}, {24001014, now()}, {24002006, now() + 6 * DAY}});
    }
};

CorpsBuyEmblemRsp buyEmblem(const CorpsBuyEmblemReq& request, World& world) {
    Legion& legion = ownLegion(world, GameDef::CORPS_POS_2);
    const TeamLogoCfg& logo = found(row<TeamLogoCfg>(request.emblemId));
    require(logo.youxiaoqi == 0 && logo.juntuan <= legion.level, Refusal::LOCKED);
    require(!legion.emblems.contains(logo.id), Refusal::ALREADY_ACTIVE);
    world.pay(GameDef::ITEM_GOLD, logo.price);
    legion.emblems[logo.id] = Legion::FOR_EVER;
    return {logo.id};
}

CorpsActiveEmblemRsp useEmblem(const CorpsActiveEmblemReq& request, World& world) {
    Legion& legion = ownLegion(world, GameDef::CORPS_POS_2);
    const TeamLogoCfg& logo = found(row<TeamLogoCfg>(request.emblemId));
    const bool isFrame = logo.leixing == TeamLogoCfg::Kind::Frame;
    const double* end = findIn(legion.emblems, logo.id);
    // One that is held must still run. One that is not held can be put on without buying only if
    // it is a frame without a term and within the legion's level.
    require(end ? *end > now() : isFrame && logo.youxiaoqi == 0 && logo.juntuan <= legion.level, Refusal::LOCKED);
    if (!end) legion.emblems[logo.id] = Legion::FOR_EVER;
    (isFrame ? legion.frame : legion.emblem) = logo.id;
    tellMembers(world.worlds, legion);
    return {static_cast<Int16>(logo.leixing), logo.id};
}

/// When its time is over, what the legion shows gives way to something of its own.
void takeDownExpired(World& world) {
    Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return;
    const auto kindOf = [](Int32 id) { return found(row<TeamLogoCfg>(id)).leixing; };
    // Expired entries stay in the map, so the search asks for FOR_EVER. It needs a permanent entry
    // of each kind, which the defaults of Legion supply; without one there would be nothing to
    // dereference.
    for (Int32* shown : {&legion->emblem, &legion->frame}) {
        if (legion->emblems[*shown] > now()) continue;
        *shown = std::ranges::find_if(legion->emblems, [&](const auto& held) {
                     return held.second == Legion::FOR_EVER && kindOf(held.first) == kindOf(*shown);
                 })->first;
        tellMembers(world.worlds, *legion);
    }
}

}  // namespace

void lendEmblem(Legion& legion, Int32 id) {
    // Lending again starts the term anew from now and does not add to what was left.
    legion.emblems[id] = now() + found(row<TeamLogoCfg>(id)).youxiaoqi;
}

void serveLegionGoods(Worlds& worlds) {
    worlds.answer<CorpsStoreInfoReq>(showStore);
    worlds.answer<CorpsBuyReq>(buy);
    worlds.onLogin([](World& world) { world.worlds.shared<Heraldry>(); });
    worlds.beforeTelling([](World& world) {
        if (world.role.junTuanId != 0) world.state<Customer>();
    });
    worlds.beforeTelling(takeDownExpired);
    worlds.onNewDay([](World& world) {
        constexpr Int32 FRAME_OF_HONOUR = 24002006;
        Legion* legion = legionOf(world.worlds, world.roleId);
        if (legion && honourRankOf(world.worlds, *legion) == 1) lendEmblem(*legion, FRAME_OF_HONOUR);
    });
    worlds.answer<CorpsBuyEmblemReq>(buyEmblem);
    worlds.answer<CorpsActiveEmblemReq>(useEmblem);
}

}  // namespace ovri
