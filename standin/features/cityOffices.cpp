// What the cities bring to those who hold them: the dividend, the offices, and the ranking by merit.

#include <cmath>
#include <utility>

#include "ovri/data/ActivityTables.h"
#include "ovri/data/CityTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/Rate.h"
#include "ovri/data/WorldTables.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/chat.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

using namespace GameDef;

// Deals out the offices of the cities, pays the dividend to members of the legions that hold them,
// and ranks players by merit. serveCityOffices hooks all of it up to logins, new days, requests
// and a cue. Who holds an office is shared by all accounts and is reached only through officesOf,
// which first brings it into line with the present owners of the cities. The dividend and the
// president's notices are state of the single account. Two hooks compare the current situation
// with what was last announced and push only the differences.
constexpr Int64 PRESIDENT = 11000101, CLASSICS = 24000023;

struct Dividend {
    // While set, shareOf gives zeros and dividendWaits says no; awaitNextHour clears it at the
    // next full hour.
    bool isTaken = false;
    bool isAnnounced = false;  // the client marks it
};

/// The president's for today.
struct Notices {
    Int16 left = 3;
};

/// The holder of each office that has one.
struct Offices {
    explicit Offices(Worlds&) {}

    // Player by office. An office without an entry is vacant.
    std::map<Int64, Int64> holders;
    // Legion by the first office of a city: the owner seen on the last pass. A different owner
    // there is what triggers a new grant.
    std::map<Int64, Int64> legions;  // those who have given them away
};

/// Of a city's two offices a new legion gives the first to its chief, and a veteran's legion to the veteran.
Offices& officesOf(World& world) {
    auto& offices = world.worlds.shared<Offices>();
    for (const auto& [position, fort] : world.worlds.shared<Cities>().forts) {
        if (!fort.isCity()) continue;
        const Legion* legion = legionWithId(world.worlds, fort.corpsId);
        for (const Int64 office : fort.row().guanzhi) {
            const Int64* holder = findIn(offices.holders, office);
            // An office falls vacant when its city has no legion or its holder is not in the
            // legion that owns the city now.
            if (holder && (!legion || legionOf(world.worlds, *holder) != legion)) offices.holders.erase(office);
        }
        const Int64 head = fort.row().guanzhi.at(0);
        // The first office is granted once per change of owner. Later passes find the same legion
        // recorded and go on, so a chief who was dismissed or replaced by setOffice is not put
        // back.
        if (std::exchange(offices.legions[head], fort.corpsId) == fort.corpsId || !legion) continue;
        // This looks at the asking account only: the veteran gets the seat if their own call is
        // the first after the change, otherwise the chief does.
        const bool isOurs = world.isVeteran && world.role.junTuanId == legion->id;
        offices.holders[head] = isOurs ? world.roleId : legion->chiefId();
    }
    return offices;
}

CityWarOffice officeOf(World& world, Int64 id) {
    CityWarOffice office{.officeId = static_cast<UInt32>(id)};
    const Int64* holder = findIn(officesOf(world).holders, id);
    const auto player = holder ? world.worlds.player(*holder) : std::nullopt;
    // Without a holder, or with one who can't be found, the reply carries just the office's id.
    if (!player) return office;
    const Legion* legion = legionOf(world.worlds, player->roleId);
    return {office.officeId,
            player->roleId,
            player->name,
            player->level,
            player->power,
            static_cast<UInt32>(player->head),
            legion ? legion->id : 0,
            legion ? legion->name : ""};
}

CityAllOfficeListRsp allOffices(World& world) {
    CityAllOfficeListRsp list;
    // officeOf runs officesOf again while this loop walks the same map, so a second pass over
    // unchanged cities must neither add nor erase a holder. Vacant offices are not listed here.
    for (const auto& [id, holder] : officesOf(world).holders) list.infoList.push_back(officeOf(world, id));
    return list;
}

CityTeamOfficeListRsp legionOffices(const CityTeamOfficeListReq&, World& world) {
    CityTeamOfficeListRsp reply;
    for (const Fort* city : citiesOf(world).heldBy(ownLegion(world).id)) {
        // Goes by the cities' rows, not by the holders, so vacant offices are listed too.
        for (const Int64 id : city->row().guanzhi) reply.infoList.push_back(officeOf(world, id));
    }
    return reply;
}

CitySetOffcieRsp setOffice(const CitySetOffcieReq& request, World& world) {
    constexpr Int64 APPOINT = 0;
    Legion& legion = ownLegion(world, CORPS_POS_1);
    const auto cities = citiesOf(world).heldBy(legion.id);
    // The office must belong to a city that the legion holds at this moment.
    require(std::ranges::any_of(cities, [&](const Fort* city) {
        return std::ranges::count(city->row().guanzhi, Int64{request.officeId}) > 0;
    }));
    auto& holders = officesOf(world).holders;
    if (request.type == APPOINT) {
        // The next pass of officesOf would remove a holder from outside the legion, so only
        // members are accepted.
        found(legion.member(request.id), Refusal::NO_SUCH_PLAYER);
        holders[request.officeId] = request.id;
    } else {
        holders.erase(request.officeId);
    }
    return {request.type, officeOf(world, request.officeId)};
}

/// In percent
UInt32 officeBonus(World& world) {
    double rate = 0;
    for (const Int64 id : officesHeldBy(world)) rate += found(row<ChengShiGuanZhiCfg>(id)).jiacheng;
    return static_cast<UInt32>(rateToPercent(rate));
}

/// What the legion's cities yield from one dividend to the next.
IdAmounts treasuryOf(World& world) {
    constexpr int HOURS = 6;
    // The order matters: treasuryOf adds by position, and tellDividend and shareOf's callers rely
    // on the same six places. Without a legion the zeros are returned as they are.
    IdAmounts sum{{ITEM_GEM, 0},    {ITEM_IRON, 0},    {ITEM_PETROLEUM, 0},
                  {ITEM_COPPER, 0}, {ITEM_SILICON, 0}, {CLASSICS, 0}};
    const Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return sum;
    for (const Fort* city : citiesOf(world).heldBy(legion->id)) {
        const IdAmounts goods = found(row<ZhuChengShuXingCfg>(city->id)).goods();
        // Goods are matched by index, not by id, so a row must list at most six, in the order of
        // `sum`. The rows count by the hour: two cities with 1000 each add 2 * 6 * 1000 = 12000.
        for (std::size_t i = 0; i < goods.size(); ++i) sum[i][1] += HOURS * goods[i][1];
    }
    return sum;
}

IdAmounts shareOf(World& world) {
    constexpr Int64 SHARES = 400;
    IdAmounts share = treasuryOf(world);
    const Int64 rate = 100 + officeBonus(world) + world.role.fanRongLv;
    // Whole-number division from left to right: 12000 / 400 = 30, at a rate of 115 that is 3450,
    // and / 100 leaves 34. A total below 400 gives nothing, whatever the rate.
    for (auto& [id, amount] : share) amount = world.state<Dividend>().isTaken ? 0 : amount / SHARES * rate / 100;
    return share;
}

CityOwnBonusRsp tellDividend(const CityOwnBonusRep&, World& world) {
    const IdAmounts own = shareOf(world), all = treasuryOf(world);
    // Indexes follow treasuryOf's list, not the order of the reply's fields. After collecting,
    // these are 0 while the legion's totals stay.
    const auto amount = [&own](int good) { return static_cast<UInt32>(own[good][1]); };
    return {.jing = amount(0),
            .you = amount(2),
            .gui = amount(4),
            .tie = amount(1),
            .dian = amount(3),
            .rate1 = officeBonus(world),
            .rate2 = world.role.fanRongLv,
            .tjJing = all[0][1],
            .tjYou = all[2][1],
            .tjGui = all[4][1],
            .tjTie = all[1][1],
            .tjDian = all[3][1],
            .jsmz = own[5][1],
            .tjJsmz = all[5][1]};
}

bool isDividendHour() {
    constexpr int CITY_WAR = 1;
    return std::ranges::count(found(row<HuoDongShiJianCfg>(CITY_WAR)).fenhong, Date::at(now()).hour) > 0;
}

/// What was not collected in its hour is lost.
void awaitNextHour(World& world) {
    // Seconds to the next full hour: at 10:20 the day is 37200 s old, the remainder is 1200, and
    // 2400 are left. Exactly on the hour it waits a whole one.
    const double left = HOUR - std::fmod(now() - getZeroTime(now()), HOUR);
    world.after("dividend", left, [&world] {
        // Cleared at each full hour, dividend or not; isDividendHour decides whether there is
        // anything to collect.
        world.state<Dividend>().isTaken = false;
        awaitNextHour(world);
    });
}

CityTaxRsp collect(const CityTaxReq&, World& world) {
    const auto cities = citiesOf(world).heldBy(ownLegion(world).id);
    if (!dividendWaits(world)) return {};
    // Must come before isTaken is set, since shareOf gives zeros from then on.
    IdAmounts goods = shareOf(world);
    // One chest, from the first city in the list, however many the legion holds. dividendWaits has
    // ruled out an empty list.
    goods.push_back({found(row<ZhuChengShuXingCfg>(cities.front()->id)).baoxiang, 1});
    award(world, goods);
    world.state<Dividend>().isTaken = true;
    return {1};
}

CityMeritListRsp listMerit(const CityMeritListReq& request, World& world) {
    constexpr UInt16 OWN_LEGION = 1;
    constexpr std::size_t PAGE = 20;
    // Called for its effect alone: the first look can give a veteran's legion its cities.
    citiesOf(world);
    CityMeritListRsp reply{.page = request.page, .type = request.type};
    for (UInt32 rank = 0; RankData line : rankByMerit(world.worlds)) {
        if (request.type == OWN_LEGION && !areAllies(world.worlds, world.roleId, line.id)) continue;
        // Counted after the filter, so within the legion the ranks start from 1 again.
        line.rank = ++rank;
        if (line.id == world.roleId) reply.selfInfo = line;
        // Pages start from 1: page 2 holds ranks 21 to 40, and page 0 stays empty. The loop runs
        // on past the page because the player's own line may come later.
        if (rank > PAGE * (request.page - 1U) && rank <= PAGE * request.page) reply.list.push_back(line);
    }
    return reply;
}

CityNationMailRsp announce(const CityNationMailReq& request, World& world) {
    const Int64* president = findIn(officesOf(world).holders, PRESIDENT);
    require(president && *president == world.roleId, Refusal::CONDITION_UNMET);
    Int16& left = world.state<Notices>().left;
    require(left > 0, Refusal::USED_UP_TODAY);
    blowHorn(world.worlds, world.roleId, request.context);
    return {--left, 1};
}

/// Cities come and go, and so do members of their legions.
void announceDividend(World& world) {
    const bool waits = dividendWaits(world);
    // Stores the new state and compares it with the old in one step, so the client hears only of a
    // change, including the end of the hour.
    if (std::exchange(world.state<Dividend>().isAnnounced, waits) == waits) return;
    waits ? world.push(ModuleRewardsAddNotify{{MOD_CITYWAR}}) : world.push(ModuleRewardsDelNotify{{MOD_CITYWAR}});
}

/// Its client adds up what they bring.
void announceOffices(World& world) {
    struct Announced {
        std::vector<Int64> offices;
    };
    const std::vector<Int64> held = officesHeldBy(world);
    // The ids come in the map's order, so equal sets compare equal. An account that has never held
    // an office is sent nothing.
    if (std::exchange(world.state<Announced>().offices, held) != held) world.push(allOffices(world));
}

}  // namespace

std::vector<Int64> officesHeldBy(World& world) {
    std::vector<Int64> held;
    for (const auto& [id, holder] : officesOf(world).holders) {
        if (holder == world.roleId) held.push_back(id);
    }
    return held;
}

bool holdsOffice(World& world, int level) {
    return std::ranges::any_of(officesHeldBy(world),
                               [&](Int64 id) { return found(row<ChengShiGuanZhiCfg>(id)).level == level; });
}

bool dividendWaits(World& world) {
    const Legion* legion = legionOf(world.worlds, world.roleId);
    // The legion is tested first because the last condition reads its id.
    return legion && isDividendHour() && !world.state<Dividend>().isTaken &&
           !citiesOf(world).heldBy(legion->id).empty();
}

void serveCityOffices(Worlds& worlds) {
    worlds.onLogin(awaitNextHour);
    worlds.onNewDay([](World& world) { world.state<Notices>() = {}; });
    worlds.beforeTelling(announceDividend);
    worlds.beforeTelling(announceOffices);
    worlds.answer<CityAllOfficeListReq>([](auto&, World& world) {
        // officesOf reads the shared cities directly, so this look has to come first for a
        // veteran's legion to have its cities when offices are dealt out.
        citiesOf(world);
        return allOffices(world);
    });
    worlds.answer<CityTeamOfficeListReq>(legionOffices);
    worlds.answer<CitySetOffcieReq>(setOffice);
    worlds.answer<CityOwnBonusRep>(tellDividend);
    worlds.answer<CityTaxReq>(collect);
    worlds.answer<CityMeritListReq>(listMerit);
    worlds.answer<CityLastMeritListReq>(
        [](auto&, World& world) { return CityLastMeritListRsp{citiesOf(world).champions}; });
    worlds.answer<CityNationMailReq>(announce);
    worlds.answer<CityNationMailNumReq>(
        [](auto&, World& world) { return CityNationMailNumRsp{world.state<Notices>().left}; });
    // The account's legion takes the capital, and the account becomes the president.
    worlds.onCue<Int64>("president", [](Int64, World& world) {
        for (auto& [position, fort] : citiesOf(world).forts) {
            if (fort.isCity() && std::ranges::count(fort.row().guanzhi, PRESIDENT) > 0)
                fort.corpsId = static_cast<decltype(fort.corpsId)>(world.role.junTuanId);
        }
        // The city changes hands before this: officesOf then records the new owner and fills the
        // first seat, and this line has the last word. The other way round, the next pass could
        // take the post away again.
        officesOf(world).holders[PRESIDENT] = world.roleId;
        world.push(allOffices(world));
    });
}

}  // namespace ovri
