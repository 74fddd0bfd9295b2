// The legions that the neighbours have founded, and who belongs to which.

#include "standin/features/legion.h"

#include <ranges>

#include "engine/format.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "standin/features/activities.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

using namespace GameDef;

struct Founding {
    const char* name;
    // Indices into the list of neighbours, not role ids. The order decides the posts.
    std::vector<int> neighbours;  // the chief first
};

/// Their ids count from 1. Neighbours 9, 19, 29 and 39 are in none.
const Founding FOUNDINGS[] = {
    {"铁血军团", {1, 6, 14}},
    {"怒海争锋", {3, 11, 23}},
    {"飞虎队", {5}},
    {"Armada", {7}},
    {"沙漠之狐", {12}},
    {"雷", {13}},
    {"远东联合舰队", {0, 2, 4, 8, 10, 16, 18, 20, 24, 28, 32, 36}},
    {"钢铁洪流", {15}},
    {"北极星", {17}},
    {"不落要塞", {21}},
    {"海狼突击队", {22}},
    {"红色黎明", {25}},
    {"第七装甲师", {26}},
    {"夜莺", {27}},
    {"破晓之光", {30}},
    {"老兵俱乐部", {31}},
    {"珊瑚海", {33}},
    {"风暴前线", {34}},
    {"孤岛守望者", {35}},
    {"新兵训练营", {37}},
    {"启航", {38}},
};

// Everything is derived from the id, the number of members and the chief's index, so a legion
// comes out the same each time. The seventh has chief 0 and 12 members: strength 40, level 1 + 5 +
// 4 = 10, construction 12000, and it is open, since 7 % 3 is 1.
Legion makeLegion(Int64 id, const Founding& founding, const std::vector<Neighbour>& neighbours) {
    const int size = std::ssize(founding.neighbours), strength = 40 - founding.neighbours.front();
    Legion legion{.id = id,
                  .name = founding.name,
                  .level = static_cast<UInt16>(1 + strength / 8 + size / 3),
                  .construction = strength * size * 25,
                  .emblem = static_cast<Int32>(24001001 + id % 4),
                  .joinType = id % 3 == 2 ? Legion::BY_APPLICATION : Legion::OPEN,
                  .declaration = "同舟共济，守望相助。欢迎每天上线的指挥官加入！"};
    // One level behind the legion, but at least 1: level 10 gives halls of 9, level 1 gives halls
    // of 1.
    legion.techHall = legion.welfareHouse = static_cast<UInt16>(std::max(legion.level - 1, 1));
    // Each further technology is one level lower. At level 10, technology 1 has level 9 and
    // technology 9 has level 1; a legion of level 1 has none.
    for (int technology = 1; technology < legion.level; ++technology) {
        const auto level = static_cast<UInt16>(legion.level - technology);
        legion.technologies[technology] = {technology, level, 40 * level};
    }
    for (int place = 0; const int number : founding.neighbours) {
        // Spreads the week's contribution between 0 and 159. Neighbour 1 gets 127, a total of 127
        // + 39 * 45 = 1882 and an honour of 3064. For high indices honour falls below zero:
        // neighbour 38 has 56, 146 and -408.
        const Int32 earned = (number * 37 + 90) % 160;
        // Posts follow the place until CORPS_POS_3, which the rest share. The braced list is
        // evaluated in order, so awayFor sees the place already raised in post; each third member
        // is away, the third for 9 hours and 754 seconds.
        legion.members.push_back({.roleId = neighbours[number].roleId,
                                  .post = static_cast<Int16>(std::min<int>(++place, CORPS_POS_3)),
                                  .weekContribution = earned,
                                  .contribution = earned + (40 - number) * 45,
                                  .honour = (earned + (40 - number) * 45) * 2 - 700,
                                  .awayFor = place % 3 == 0 ? place * place * HOUR + 754 : 0});
    }
    // Of the legions that want an application, those with odd ids also ask for power: id 5 wants
    // 20000, id 2 wants 0.
    if (legion.joinType == Legion::BY_APPLICATION) legion.levelLimit = 10, legion.powerLimit = id % 2 * 20000;
    return legion;
}

/// Of `cue legion`.
struct Enlistment {
    Int16 post = CORPS_POS_3;
    Int32 chiefAwayDays = 0;
    FIELDS(post, chiefAwayDays)
};

/// Puts the account in the well-filled legion, or changes its post there.
void enlist(const Enlistment& wish, World& world) {
    Legion& legion = found(legionWithId(world.worlds, Legions::WELL_FILLED));
    if (!legion.member(world.roleId)) legion.members.push_back({.roleId = world.roleId});
    // Whoever chiefId() finds steps down first. Then the top post goes to the founding chief, who
    // is at the front, or to the account if it wished for that post.
    legion.member(legion.chiefId())->post = CORPS_POS_3;
    if (wish.post != CORPS_POS_1) legion.members.front().post = CORPS_POS_1;
    // Written after the founding chief's post, so the wish is applied last.
    legion.member(world.roleId)->post = wish.post;
    legion.members.front().awayFor = wish.chiefAwayDays * DAY;
    // Needed at the end: it copies the legion and the post into the account's role, from which
    // legionOf() tells where an account belongs.
    tellMembers(world.worlds, legion);
}

// The newest stands first. As entries come one at a time, dropping a single one from the end is
// enough to keep the limit.
template <class News>
void putFirst(std::vector<News>& list, News news) {
    list.insert(list.begin(), std::move(news));
    if (list.size() > Legion::NEWS_KEPT) list.pop_back();
}

}  // namespace

LegionMember* Legion::member(Int64 roleId) {
    return findBy(members, &LegionMember::roleId, roleId);
}

// The lowest post number is the highest post, and among equals the first member wins. There must
// be at least one member.
Int64 Legion::chiefId() const {
    return std::ranges::min(members, {}, &LegionMember::post).roleId;
}

/// The neighbours in the well-filled one do the same for it each day.
LegionDay& Legion::today() {
    // Nothing runs at midnight: the first call of a day notices that the stored midnight differs
    // and starts over. Read the day through this method, or yesterday's figures may still be in
    // it.
    const double midnight = getZeroTime(now());
    if (std::exchange(day.midnight, midnight) == midnight) return day;
    day = {midnight};
    if (id != Legions::WELL_FILLED) return day;
    day.active = {123, 37, 8, 11};
    // Adds to liveness instead of replacing it, once a day thanks to the check above. A way worth
    // 10 that was done 37 times adds 370. Ids count from 1, hence the shifted index.
    for (const HuoYueDuHuoDeCfg& way : rows<HuoYueDuHuoDeCfg>()) liveness += way.huoyue * day.active.at(way.id - 1);
    return day;
}

Int32 Legion::honour() const {
    Int32 sum = 0;
    for (const LegionMember& each : members) sum += each.honour;
    return sum;
}

// The neighbours must exist by now, as the foundings refer to them by index.
Legions::Legions(Worlds& worlds) {
    for (const Founding& founding : FOUNDINGS) all.push_back(makeLegion(++lastId, founding, worlds.neighbours));
    Legion& first = *findBy(all, &Legion::id, WELL_FILLED);
    first.notice = "每天记得捐献、打军团副本。周一、三、五20点军团战，请提前部署好部队！";
    // Called before liveness is set: its first call adds the day's activity, which would otherwise
    // come on top of the 4200 later.
    first.today();  // whose activity is among this
    first.liveness = 4200;
    first.spoils = {{24000002, 12}, {24000019, 5}, {24000007, 1}};
    // The chief came first.
    for (Int32 time = static_cast<Int32>(wholeSeconds());
         const LegionMember& member : first.members | std::views::reverse) {
        const Neighbour& comrade = found(findBy(worlds.neighbours, &Neighbour::roleId, member.roleId));
        // Goes through the members from last to first and 17 hours further back each time. The
        // last one joined 17 hours ago, the chief of twelve 204 hours ago, and the list is newest
        // first, as putFirst() keeps it.
        first.civilNews.push_back({time -= 17 * HOUR, deedOf(comrade.name, "加入了军团")});
    }
}

Legion* legionWithId(Worlds& worlds, Int64 id) {
    return findBy(worlds.shared<Legions>().all, &Legion::id, id);
}

Legion* legionOf(Worlds& worlds, Int64 roleId) {
    // For an account its own role decides, even if that names no legion; the member lists are
    // searched for neighbours only. An account newly put into a list therefore belongs to it only
    // after tellMembers().
    if (const World* world = worlds.worldOf(roleId)) return legionWithId(worlds, world->role.junTuanId);
    for (Legion& legion : worlds.shared<Legions>().all) {
        if (legion.member(roleId)) return &legion;
    }
    return nullptr;
}

String legionNameOf(Worlds& worlds, Int64 roleId) {
    const Legion* legion = legionOf(worlds, roleId);
    return legion ? legion->name : "";
}

Legion& ownLegion(World& world, int leastPost) {
    Legion& legion = found(legionOf(world.worlds, world.roleId), Refusal::CONDITION_UNMET);
    const LegionMember* member = legion.member(world.roleId);
    // Lower numbers are higher posts, so the caller passes the largest number it accepts. An
    // account that is missing from the member list is treated as holding CORPS_POS_3.
    require((member ? member->post : int{CORPS_POS_3}) <= leastPost, Legion::POST_TOO_LOW);
    return legion;
}

std::vector<World*> accountsIn(Worlds& worlds, const Legion& legion) {
    std::vector<World*> accounts = worlds.all();
    std::erase_if(accounts, [&](const World* world) { return world->role.junTuanId != legion.id; });
    return accounts;
}

Int64 powerOf(Worlds& worlds, const Legion& legion) {
    Int64 sum = 0;
    for (const Neighbour& player : worlds.players()) {
        // Sums over the players as they are now, so a change in a member's power shows at the next
        // call.
        if (findBy(legion.members, &LegionMember::roleId, player.roleId)) sum += player.power;
    }
    return sum;
}

Int32 honourRankOf(Worlds& worlds, const Legion& legion) {
    const Int32 own = legion.honour();
    const auto isAhead = [&](const Legion& other) { return other.honour() > own; };
    // Legions with equal honour share a rank: 900, 700 and 700 give 1, 2 and 2. Without positive
    // honour the rank is 0.
    return own > 0 ? static_cast<Int32>(std::ranges::count_if(worlds.shared<Legions>().all, isAhead)) + 1 : 0;
}

// What the first wins the second loses, in their own honour, in the day's figures and in the news
// of both legions. Nothing moves if one of them has no legion or both are in the same one.
void passHonour(Worlds& worlds, const Neighbour& one, const Neighbour& other, Int32 honour) {
    Legion *to = legionOf(worlds, one.roleId), *from = legionOf(worlds, other.roleId);
    if (!to || !from || to == from) return;
    const auto count = [](Legion& legion, const Neighbour& player, const Neighbour& enemy, Int32 change) {
        // The legion's day and news are kept even if the player is not in its member list.
        if (LegionMember* member = legion.member(player.roleId)) member->honour += change;
        (change > 0 ? legion.today().honourWon : legion.today().honourLost) += std::abs(change);
        putFirst(legion.honourNews,
                 {static_cast<Int32>(wholeSeconds()), honourNewsOf(player.name, enemy.name, change)});
    };
    count(*to, one, other, honour);
    count(*from, other, one, -honour);
    // Not just the two involved: a shift of honour between them can change the rank of a third
    // legion, which its accounts hold a copy of.
    for (const Legion& legion : worlds.shared<Legions>().all) tellMembers(worlds, legion);
}

std::vector<Legion*> legionsByPower(Worlds& worlds) {
    // A multimap, since legions of equal power would displace one another in a map.
    std::multimap<Int64, Legion*, std::greater<>> byPower;
    for (Legion& legion : worlds.shared<Legions>().all) byPower.emplace(powerOf(worlds, legion), &legion);
    std::vector<Legion*> ranking;
    for (const auto& [power, legion] : byPower) ranking.push_back(legion);
    return ranking;
}

double lastMonday() {
    // Goes back 0 days for a dayOfWeek of 1, 2 days for 3 and 6 days for 0, so a Sunday counted as
    // 0 still ends the week. Adding 6 keeps the remainder from going negative.
    return getZeroTime(now()) - (Date::at(now()).dayOfWeek + 6) % 7 * DAY;
}

/// A neighbour earns the same each week, little by little.
std::vector<CorpsMember> rosterOf(Worlds& worlds, const Legion& legion) {
    const double shareOfWeek = (now() - lastMonday()) / (7 * DAY);
    std::vector<CorpsMember> roster;
    for (const Neighbour& player : worlds.players()) {
        const LegionMember* member = findBy(legion.members, &LegionMember::roleId, player.roleId);
        if (!member) continue;
        // An account's contribution is what it has really earned. A neighbour's is scaled by the
        // part of the week gone by: 127 shows as 63 at half time, the fraction being cut off.
        const double earned = member->weekContribution * (worlds.worldOf(player.roleId) ? 1 : shareOfWeek);
        roster.push_back({.roleId = player.roleId,
                          .name = player.name,
                          .corpsPost = member->post,
                          .rank = static_cast<UInt16>(roster.size() + 1),
                          .lv = static_cast<Int16>(player.level),
                          .power = player.power,
                          .gongXian = static_cast<Int32>(earned),
                          .online = member->awayFor == 0,
                          .head = static_cast<UInt32>(player.head),
                          .vip = player.vip,
                          .personalGX = member->contribution,
                          .offlineTime = member->awayFor});
    }
    // Stable, so members of the same post stay in the order of players(). The rank was given
    // before this and does not follow the posts.
    std::ranges::stable_sort(roster, {}, &CorpsMember::corpsPost);
    return roster;
}

// The role holds copies of name, post, emblem, frame and honour rank, so call this after changing
// any of them. Neighbours have no world and are skipped. An account that is no longer in the list
// is not touched.
void tellMembers(Worlds& worlds, const Legion& legion) {
    for (const LegionMember& member : legion.members) {
        World* world = worlds.worldOf(member.roleId);
        if (!world) continue;
        PlayerData& role = world->role;
        // The new id is stored and compared with the old one in one step, which tells a newcomer
        // from a member who is merely brought up to date.
        const bool hasJoined = std::exchange(role.junTuanId, legion.id) != legion.id;
        role.junTuan = legion.name;
        role.junTuanPos = member.post;
        role.huiZhang = legion.emblem;
        role.bianKuang = legion.frame;
        role.teamHonor = honourRankOf(worlds, legion);
        world->tellChanges();
        if (hasJoined) world->push(ActStateListNotify{});  // a legion has its own part in some activities
    }
}

// Raises both the balance that can be spent and the record in the legion. Spending through
// payContribution() lowers the balance alone, so the record never shrinks by it.
void contribute(World& world, Int32 amount) {
    world.give(CONTRIBUTION, amount);
    noteContribution(world, amount);
}

void payContribution(World& world, Int64 amount) {
    // Checked ahead of pay() so that a shortage is answered with the legion's own refusal.
    require(world.owned(CONTRIBUTION) >= amount, Legion::CONTRIBUTION_SHORT);
    world.pay(CONTRIBUTION, amount);
}

void noteContribution(World& world, Int32 amount) {
    if (LegionMember* member = ownLegion(world).member(world.roleId)) {
        member->weekContribution += amount;
        member->contribution += amount;
    }
}

void postNews(Legion& legion, CorpsInformation news) {
    // Overwrites whatever time the caller has filled in, which keeps the list in order of posting.
    news.infoTime = wholeSeconds();
    putFirst(legion.militaryNews, std::move(news));
}

void postNews(Legion& legion, String text) {
    putFirst(legion.civilNews, KeyString{static_cast<Int32>(wholeSeconds()), std::move(text)});
}

String honourNewsOf(std::string_view member, std::string_view enemy, Int32 honour) {
    // The sign is written separately from the absolute value: 30 ends in +30, -30 in -30. Zero
    // reads as a defeat.
    const bool won = honour > 0;
    return join("#75fb5e", member, won ? "#ffffff击败了#ff4f4f" : "#ffffff不敌#ff4f4f", enemy,
                "#ffffff，军团荣誉#ffd249", won ? "+" : "-", std::abs(honour));
}

String deedOf(std::string_view member, std::string_view deed) {
    return join("#75fb5e", member, "#ffffff", deed);
}

void serveLegion(Worlds& worlds) {
    worlds.onCue<Enlistment>("legion", enlist);
}

}  // namespace ovri
