// What a legion reads of itself: its news and its honour.

#include "engine/format.h"
#include "ovri/data/WorldTables.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/sortBy.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"

namespace ovri {
namespace {

// Makes up a past for one legion and answers what accounts ask about military news, bulletins and
// honour. Requests for news, bulletins and the honour summary first go through writeOn, which
// catches up on the deeds since the last reading. writeDown turns a deed's number into news,
// honour and today's sums, and the answers are then read from the legion. The shared Chronicle
// holds how far the writing has come, so readers from different accounts carry on one series.
constexpr Int16 CIVIL = 1;
constexpr Int16 KINDS = 7, CITY_THREATENED = 5, CITY_WAS_ATTACKED = 6, ATTACKED_CITY = 7;

/// What the neighbours in the well-filled legion do is written down when somebody reads it.
struct Chronicle {
    explicit Chronicle(Worlds&) {}

    Int32 written = 0;  // until then
    // Number of the next deed. It counts on even where a stretch of time is skipped, so the
    // remainders in writeDown go on without a restart.
    int deeds = 0;
};

/// A city of the legion, or of any other.
const Fort* cityOf(Worlds& worlds, const Legion& legion, bool isOurs) {
    // Takes the first match in the map's order, or null. A corpsId of 0 is ruled out, or else a
    // city without a legion would pass as another legion's.
    for (const auto& [position, fort] : worlds.shared<Cities>().forts) {
        if (fort.isCity() && fort.corpsId != 0 && (fort.corpsId == legion.id) == isOurs) return &fort;
    }
    return nullptr;
}

/// The newest stand first.
template <class News>
void insert(std::vector<News>& list, News news, auto time) {
    // The binary search relies on the list falling by time. A newcomer goes before an entry of the
    // same time, and beyond NEWS_KEPT the oldest drops out.
    list.insert(std::ranges::lower_bound(list, news.*time, std::greater(), time), std::move(news));
    if (list.size() > Legion::NEWS_KEPT) list.pop_back();
}

// The content follows from the deed's number. Deed 6 has kind 6 + 1 = 7, an attack on a city; it
// is won because 6 % 3 is 0, has a resourceTtl of 48200 * 2 = 96400 and a lostTtl of 730 * 3 =
// 2190. `comrades` must not be empty and must belong to this legion, where the honour is booked.
void writeDown(Worlds& worlds, Legion& legion, const std::vector<CorpsMember>& comrades, int deed, Int32 time) {
    const CorpsMember& member = comrades[deed % comrades.size()];
    const Neighbour& enemy = worlds.neighbours[(2 * deed + 1) % worlds.neighbours.size()];
    const auto kind = static_cast<Int16>(deed % KINDS + 1);
    const bool won = deed % 3 != 1, isAttack = kind == ATTACKED_CITY,
               isDefence = kind == CITY_THREATENED || kind == CITY_WAS_ATTACKED;
    // A defence needs a city of our own, an attack one of another legion. Without it the news is
    // left out, but the honour below is still booked.
    const Fort* city = isAttack || isDefence ? cityOf(worlds, legion, isDefence) : nullptr;
    if (city || !(isAttack || isDefence)) {
        CorpsInformation news{.infoType = kind,
                              .roleId = isDefence ? city->id : member.roleId,
                              .roleName = member.name,
                              .targetId = isAttack ? city->id : enemy.roleId,
                              .targetName = enemy.name,
                              .result = won,
                              .resourceTtl = 48200 * (deed % 5 + 1),
                              .lostTtl = 730 * ((deed + 1) % 4),
                              .corpsName = isAttack ? city->corpsName : legionNameOf(worlds, enemy.roleId),
                              .infoTime = time,
                              .roleNameList = {member.name}};
        if (deed % 2 == 1) news.roleNameList.push_back(comrades.back().name);
        insert(legion.militaryNews, std::move(news), &CorpsInformation::infoTime);
    }
    if (deed % 2 == 1) return;
    // The remainder is taken before the sum, so honour runs from 12 to 51: deed 6 gives 12 + 42 %
    // 40 = 14.
    const Int32 honour = 12 + deed * 7 % 40;
    insert(legion.honourNews, {time, honourNewsOf(member.name, enemy.name, won ? honour : -honour)}, &KeyString::key);
    legion.member(member.roleId)->honour += won ? honour : -honour;
    LegionDay& today = legion.today();
    // Catching up also writes deeds of past days, which count for the member but not for today.
    // Lost honour is summed as a positive number.
    if (time >= today.midnight) (won ? today.honourWon : today.honourLost) += honour;
}

void writeOn(Worlds& worlds) {
    constexpr Int32 INTERVAL = 4111, MOST = 45;
    Legion* legion = legionWithId(worlds, Legions::WELL_FILLED);
    if (!legion) return;
    std::vector<CorpsMember> comrades = rosterOf(worlds, *legion);
    // Deeds are made up for comrades without an account; the accounts are struck off here.
    std::erase_if(comrades, [&](const CorpsMember& member) { return worlds.worldOf(member.roleId); });
    if (comrades.empty()) return;
    auto& [written, deeds] = worlds.shared<Chronicle>();
    const auto present = static_cast<Int32>(wholeSeconds());
    // Skips what lies further back than 45 intervals before the last hour, about 51 hours. A first
    // reading therefore writes 45 deeds, the newest an hour old.
    written = std::max(written, present - HOUR - MOST * INTERVAL);
    while (written + INTERVAL <= present - HOUR) writeDown(worlds, *legion, comrades, deeds++, written += INTERVAL);
}

/// The account's legion, with a past.
const Legion& rememberedLegion(World& world) {
    citiesOf(world);  // a veteran's legion has some from the first look on
    writeOn(world.worlds);
    return ownLegion(world);
}

template <class News>
std::vector<News> pageOf(const std::vector<News>& all, int page) {
    constexpr Int64 PAGE = 20;
    require(page >= 1);
    // Both ends are held within the list: of 45 entries page 3 has the last 5, and page 4 is
    // empty.
    const auto start = [&](Int64 number) {
        return all.begin() + std::min<Int64>((number - 1) * PAGE, std::ssize(all));
    };
    return {start(page), start(page + 1)};
}

CorpsMinQingRsp tellBulletins(const CorpsMinQingReq& request, World& world) {
    const Legion& legion = rememberedLegion(world);
    return {request.page, pageOf(request.type == CIVIL ? legion.civilNews : legion.honourNews, request.page),
            request.type};
}

/// `gongXian` is the honour.
std::vector<CorpsMember> honoursOf(Worlds& worlds, Legion& legion) {
    std::vector<CorpsMember> roster = rosterOf(worlds, legion);
    for (CorpsMember& member : roster) member.gongXian = legion.member(member.roleId)->honour;
    return roster;
}

CorpsHonorInfoRsp tellHonour(const CorpsHonorInfoReq&, World& world) {
    // Comes first so that ranks, today's sums and the total include the deeds just written.
    writeOn(world.worlds);
    Legion& own = ownLegion(world);
    CorpsHonorInfoRsp reply{.corpsId = own.id,
                            .corpsName = own.name,
                            .rank = honourRankOf(world.worlds, own),
                            .honorGainToday = own.today().honourWon,
                            .honorLoseToday = own.today().honourLost,
                            .honorTtl = own.honour()};
    for (const Legion& legion : world.worlds.shared<Legions>().all) {
        const Int32 place = honourRankOf(world.worlds, legion);
        if (place >= 1 && place <= 3)
            reply.champions.push_back(
                {static_cast<UInt16>(place), legion.id, legion.name, legion.frame, legion.emblem});
    }
    sortBy(reply.champions, &CorpsHonorChampion::rank);
    for (const CorpsMember& member : honoursOf(world.worlds, own)) {
        // Of members with equal honour the first in the roster stays in front.
        if (member.gongXian <= reply.rankFirstHonor) continue;
        reply.rankFirstHonor = member.gongXian;
        reply.rankFirstInfo = {member.roleId, member.name, member.lv, member.power, member.head};
    }
    return reply;
}

}  // namespace

void serveLegionNews(Worlds& worlds) {
    worlds.answer<CorpsInformationReq>([](const CorpsInformationReq& request, World& world) {
        return CorpsInformationRsp{pageOf(rememberedLegion(world).militaryNews, request.page), request.page};
    });
    worlds.answer<CorpsMinQingReq>(tellBulletins);
    worlds.answer<CorpsHonorInfoReq>(tellHonour);
    worlds.answer<CorpsMemberHonorRankReq>(
        [](auto&, World& world) { return CorpsMemberHonorRankRsp{honoursOf(world.worlds, ownLegion(world))}; });
}

}  // namespace ovri
