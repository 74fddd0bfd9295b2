// Finding, founding, joining and leaving legions, and what their leaders decide.

#include "engine/format.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/TeamTables.h"
#include "ovri/data/legionFounding.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "standin/features/cities.h"
#include "standin/features/features.h"
#include "standin/features/legion.h"
#include "standin/features/mail.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

using namespace GameDef;

// Handles membership of legions, from search and founding to expulsion, and what the chief and his
// deputies decide. Players enter through admit() and leave through dismiss(), whichever request or
// timer led there, and these two keep roster and news in step. Open legions admit an account at
// once; others store an application, which decide() settles, or a timer where the chief is a
// neighbour. Commands that need a rank ask ownLegion() for the least post, and those aimed at a
// member ask subordinate() too. A legion can vanish with its last member, so timers look it up
// again.
enum : UInt32 {
    NAME_TAKEN = 10109,
    APPLIED_BEFORE = 11902,
    LEVEL_TOO_LOW = 11915,
    POWER_TOO_LOW,
    NO_SUCH_APPLICATION = 11935
};
enum : Int16 { WAITING = 1, JOINED };
constexpr Int64 ACCEPT = 1;
constexpr std::size_t PAGE_SIZE = 20, MAX_DEPUTIES = 2;
constexpr Int32 LONG_ABSENCE = 3 * 86400;
constexpr double TIME_TO_DECIDE = 20, TIME_TO_APPLY = 5;

String nameOf(Worlds& worlds, Int64 roleId) {
    return worlds.player(roleId).value_or(Neighbour{}).name;
}

CorpsDetail detailOf(Worlds& worlds, const Legion& legion) {
    // The rank is found by address, so legion has to be the shared object itself and not a copy.
    const auto ranking = legionsByPower(worlds);
    return {.corpsId = legion.id,
            .corpsName = legion.name,
            .chiefName = nameOf(worlds, legion.chiefId()),
            .rank = static_cast<Int16>(std::ranges::find(ranking, &legion) - ranking.begin() + 1),
            .memberNum = static_cast<Int16>(legion.members.size()),
            .power = powerOf(worlds, legion),
            .joinType = legion.joinType,
            .lvLimit = legion.levelLimit,
            .powerLimit = legion.powerLimit,
            .annouceOuter = legion.declaration,
            .corpsLv = static_cast<Int16>(legion.level),
            .emblemId = legion.emblem,
            .frameId = legion.frame,
            .honorRank = honourRankOf(worlds, legion)};
}

CorpsListRsp listLegions(const CorpsListReq& request, World& world) {
    CorpsListRsp reply{.page = request.page};
    for (UInt16 rank = 0; const Legion* legion : legionsByPower(world.worlds)) {
        // Comes before the page is looked at, as the reply names the applications to all legions
        // and not just to those on the page.
        if (std::ranges::count(legion->applicants, world.roleId) > 0) reply.applyList.push_back(legion->id);
        // Pages start at 1: the first 20 legions are on page 1, and the 21st gives 20 / 20 + 1 =
        // 2. The increment has taken place by the next line, so the rank that is sent starts at 1
        // too.
        if (rank++ / PAGE_SIZE + 1 != request.page) continue;
        reply.corpsList.push_back({legion->id, legion->name, rank, static_cast<UInt16>(legion->members.size()),
                                   powerOf(world.worlds, *legion), static_cast<Int16>(legion->level)});
    }
    return reply;
}

CorpsSearchRsp search(const CorpsSearchReq& request, World& world) {
    // The strongest legion whose name contains the text is found, not the closest match.
    for (const Legion* legion : legionsByPower(world.worlds)) {
        if (legion->name.find(request.corpsName) != String::npos) return {detailOf(world.worlds, *legion)};
    }
    throw Refusal{Legion::UNKNOWN};
}

/// Each with its seconds left: 0 for ever, and below 0 for one that is lost again.
std::vector<KeyInt32> emblemsOf(const Legion& legion) {
    std::vector<KeyInt32> held;
    for (const auto& [id, end] : legion.emblems) {
        const bool isLost = end <= now();
        // Rounded up, since 0 stands for ever: with 0.4 seconds left it says 1. Infinity is sorted
        // out before the cast, as an Int32 cannot hold it.
        held.push_back({id, isLost ? -1 : end == Legion::FOR_EVER ? 0 : static_cast<Int32>(std::ceil(end - now()))});
    }
    return held;
}

CorpsInfoRsp describeOwn(const CorpsInfoReq&, World& world) {
    const Legion& legion = ownLegion(world);
    return {.corpsId = legion.id,
            .corpsName = legion.name,
            .corpsLv = legion.level,
            .chiefName = nameOf(world.worlds, legion.chiefId()),
            .curMemberNum = static_cast<UInt16>(legion.members.size()),
            .announceInner = legion.notice,
            .conTtl = legion.construction,
            .joinType = legion.joinType,
            .lvLimit = legion.levelLimit,
            .powerLimit = legion.powerLimit,
            .annouceOuter = legion.declaration,
            .emblemId = legion.emblem,
            .frameId = legion.frame,
            .emblemList = emblemsOf(legion)};
}

bool hasRoom(const Legion& legion) {
    // admit() does not ask this; apply() and decide() do so before they call it.
    return std::ssize(legion.members) < found(row<JianzhuShengjiCfg>(legion.level)).renshuxianzhi;
}

void admit(Worlds& worlds, Legion& legion, Int64 roleId, Int16 post = CORPS_POS_3) {
    // Withdraws his applications everywhere, so that no other legion admits him as well. As this
    // changes applicants, admit() must not be called while walking through that list.
    for (Legion& other : worlds.shared<Legions>().all) std::erase(other.applicants, roleId);
    legion.members.push_back({.roleId = roleId, .post = post, .joined = now()});
    postNews(legion, deedOf(nameOf(worlds, roleId), "加入了军团"));
    tellMembers(worlds, legion);
}

/// The legion ends with its last member.
void dismiss(Worlds& worlds, Legion& legion, Int64 roleId, std::string_view how) {
    std::erase_if(legion.members, [&](const LegionMember& member) { return member.roleId == roleId; });
    postNews(legion, deedOf(nameOf(worlds, roleId), how));
    // If he was the last, this destroys the legion and leaves the parameter dangling, so the news
    // is posted before, and neither the lines below nor the callers may touch the legion
    // afterwards.
    worlds.shared<Legions>().all.remove_if([](const Legion& each) { return each.members.empty(); });
    // He is no longer in the roster by which tellMembers() goes, so the account's role is cleared
    // here field by field.
    if (World* world = worlds.worldOf(roleId)) {
        PlayerData& role = world->role;
        role.junTuan.clear();
        role.junTuanId = role.junTuanPos = role.huiZhang = role.bianKuang = role.teamHonor = 0;
        withdrawFromWar(*world);
        leaveCities(*world);
        world->push(ActStateListNotify{});
    }
}

void expel(Worlds& worlds, Legion& legion, Int64 roleId) {
    dismiss(worlds, legion, roleId, "被移出了军团");
    if (World* world = worlds.worldOf(roleId)) world->push(CorpsKickoutNotify{});
}

CorpsApplyMember applicationOf(const Neighbour& player) {
    return {player.roleId, player.name, player.level, player.power};
}

void fileApplication(Worlds& worlds, Legion& legion, const Neighbour& player) {
    legion.applicants.push_back(player.roleId);
    for (World* member : accountsIn(worlds, legion)) {
        // Ordinary members are passed over, as decide() would refuse them.
        if (member->role.junTuanPos != CORPS_POS_3) member->push(CorpsApplyNotify{applicationOf(player)});
    }
}

/// So many of the neighbours who are in no legion apply to the account's. They join at once if it lets them.
void attract(int count, World& world, bool mayJoin) {
    Legion* legion = legionOf(world.worlds, world.roleId);
    if (!legion) return;
    for (const Neighbour& other : world.worlds.neighbours) {
        const bool isFree =
            !legionOf(world.worlds, other.roleId) && std::ranges::count(legion->applicants, other.roleId) == 0;
        // count falls only for those who are free, so 3 means three applicants and not the first
        // three neighbours. Once it is used up, the loop runs on without effect.
        if (!isFree || count-- <= 0) continue;
        mayJoin && legion->joinType == Legion::OPEN ? admit(world.worlds, *legion, other.roleId)
                                                    : fileApplication(world.worlds, *legion, other);
    }
}

CorpsCreateRsp create(const CorpsCreateReq& request, World& world) {
    Legions& legions = world.worlds.shared<Legions>();
    require(world.role.junTuanId == 0 && !request.name.empty(), Refusal::CONDITION_UNMET);
    require(std::ranges::count(legions.all, request.name, &Legion::name) == 0, NAME_TAKEN);
    // Paid after the checks, so that a refusal costs nothing.
    world.pay(foundingPrice(request.costType));
    // The list keeps its elements in place, so the reference stays good while other legions come
    // and go.
    Legion& legion = legions.all.emplace_back(Legion{.id = ++legions.lastId,
                                                     .name = request.name,
                                                     .isYoung = true,
                                                     .joinType = static_cast<Int16>(request.joinType),
                                                     .notice = request.announceInner});
    // Has to follow at once, since a legion must have a member: dismiss() removes those that it
    // finds empty.
    admit(world.worlds, legion, world.roleId, CORPS_POS_1);
    // attract() looks for the account's legion when the time comes, and does nothing if there is
    // none by then.
    world.after("applicants", TIME_TO_APPLY, [&world] { attract(3, world, true); });
    return {legion.id};
}

/// A chief who is a neighbour accepts everybody, after a while.
void awaitVerdict(Int64 legionId, World& world) {
    // Holds the id and not a reference, because the legion may end within the 20 seconds.
    world.after("application", TIME_TO_DECIDE, [legionId, &world] {
        Legion* legion = legionWithId(world.worlds, legionId);
        if (!legion || world.worlds.worldOf(legion->chiefId())) return;
        // The application may have been turned down meanwhile, or withdrawn by admit() when the
        // account joined another legion.
        if (std::ranges::count(legion->applicants, world.roleId) > 0) admit(world.worlds, *legion, world.roleId);
    });
}

CorpsApplyJoinRsp apply(const CorpsApplyJoinReq& request, World& world) {
    Legion& legion = found(legionWithId(world.worlds, request.corpsId), Legion::UNKNOWN);
    const Neighbour player = world.asOthersSeeIt();
    require(world.role.junTuanId == 0, Refusal::CONDITION_UNMET);
    require(hasRoom(legion), Legion::FULL);
    // An open legion takes the account without regard to its limits of level and power, which are
    // checked below for applications only.
    if (legion.joinType == Legion::OPEN) {
        admit(world.worlds, legion, world.roleId);
        return {JOINED, legion.id};
    }
    require(player.level >= legion.levelLimit, LEVEL_TOO_LOW);
    require(player.power >= legion.powerLimit, POWER_TOO_LOW);
    require(std::ranges::count(legion.applicants, world.roleId) == 0, APPLIED_BEFORE);
    fileApplication(world.worlds, legion, player);
    awaitVerdict(legion.id, world);
    return {WAITING, legion.id};
}

CorpsQuitRsp quit(const CorpsQuitReq& request, World& world) {
    Legion& legion = ownLegion(world);
    require(request.corpsId == legion.id);
    // A chief must hand over first, unless he is alone; then the legion ends with him.
    require(legion.chiefId() != world.roleId || legion.members.size() == 1, Refusal::CONDITION_UNMET);
    dismiss(world.worlds, legion, world.roleId, "退出了军团");
    // Taken from the request, which was found equal above, because dismiss() may have destroyed
    // the legion.
    return {request.corpsId};
}

CorpsApplyListRsp listApplicants(const CorpsApplyListReq&, World& world) {
    CorpsApplyListRsp reply;
    const Legion* legion = legionOf(world.worlds, world.roleId);
    // Ordinary members get an empty list and not a refusal.
    if (!legion || world.role.junTuanPos == CORPS_POS_3) return reply;
    for (const Int64 id : legion->applicants) reply.applyList.push_back(applicationOf(*world.worlds.player(id)));
    return reply;
}

CorpsProcessApplyRsp decide(const CorpsProcessApplyReq& request, World& world) {
    Legion& legion = ownLegion(world, CORPS_POS_2);
    // 0 stands for all applicants, and they are turned down whatever isPass says.
    if (request.roleId == 0) {
        legion.applicants.clear();
    } else {
        // Comes before the erasing, so that an application survives a refusal for want of room.
        require(request.isPass != ACCEPT || hasRoom(legion), Legion::FULL);
        require(std::erase(legion.applicants, request.roleId) > 0, NO_SUCH_APPLICATION);
        if (request.isPass == ACCEPT) admit(world.worlds, legion, request.roleId);
    }
    return {request.roleId, request.isPass};
}

/// A member whose post is below the account's own.
LegionMember& subordinate(World& world, Int64 roleId) {
    LegionMember& member = found(ownLegion(world).member(roleId), Refusal::NO_SUCH_PLAYER);
    // A greater number is a lower post. Nobody can act on himself or on an equal this way.
    require(member.post > world.role.junTuanPos, Legion::POST_TOO_LOW);
    return member;
}

CorpsAppointRsp appoint(const CorpsAppointReq& request, World& world) {
    Legion& legion = ownLegion(world, CORPS_POS_1);
    const std::size_t deputies = std::ranges::count(legion.members, CORPS_POS_2, &LegionMember::post);
    // The chief's post cannot be given here; that is left to makeChief(). With two deputies
    // another is refused until one of them is made an ordinary member.
    require(request.corpsPost == CORPS_POS_3 || (request.corpsPost == CORPS_POS_2 && deputies < MAX_DEPUTIES));
    subordinate(world, request.roleId).post = static_cast<Int16>(request.corpsPost);
    tellMembers(world.worlds, legion);
    return {request.roleId, request.corpsPost};
}

void makeChief(Worlds& worlds, Legion& legion, LegionMember& heir) {
    // The old chief is demoted first, while chiefId() can still find him by his post; the other
    // way round there would be two chiefs for a moment.
    legion.member(legion.chiefId())->post = CORPS_POS_3;
    heir.post = CORPS_POS_1;
    postNews(legion, deedOf(nameOf(worlds, heir.roleId), "成为了新的军团长"));
    tellMembers(worlds, legion);
}

CorpsImpeachChiefRsp impeach(const CorpsImpeachChiefReq&, World& world) {
    Legion& legion = ownLegion(world);
    LegionMember& heir = found(legion.member(world.roleId));
    // A chief who is online has awayFor 0 and cannot be impeached. The gold is taken only after
    // this check.
    require(legion.member(legion.chiefId())->awayFor >= LONG_ABSENCE, Refusal::CONDITION_UNMET);
    world.pay(ITEM_GOLD, rows<CommonCfg>().front().tanhecost);
    makeChief(world.worlds, legion, heir);
    return {};
}

CorpsSettingRsp changeSettings(const CorpsSettingReq& request, World& world) {
    Legion& legion = ownLegion(world, CORPS_POS_2);
    legion.joinType = static_cast<Int16>(request.joinType);
    // Both limits have effect with BY_APPLICATION alone, as apply() passes over them for an open
    // legion.
    legion.levelLimit = request.lv;
    legion.powerLimit = request.power;
    legion.notice = request.announceInner;
    legion.declaration = request.announceOuter;
    return {request.joinType, static_cast<UInt16>(request.lv), request.power, legion.notice, legion.declaration};
}

void mailMembers(World& from, const Legion& legion, const String& title, const String& content) {
    // Neighbours are passed over, while the sender, being a member, gets a copy too.
    for (World* member : accountsIn(from.worlds, legion)) {
        sendMail(*member, {.sort = 1,
                           .sender = from.role.jueSeMing,
                           .title = title,
                           .content = content,
                           .oppositeId = from.roleId,
                           .sourceType = 1});
    }
}

/// The neighbours follow the call one after the other.
CorpsBuyCallupRsp callUp(const CorpsBuyCallupReq& request, World& world) {
    constexpr double MOVING_SECONDS = 10;
    const Legion& legion = ownLegion(world, CORPS_POS_1);
    world.pay(ITEM_GOLD, rows<CommonCfg>().front().callprice);
    mailMembers(world, legion, "军团召集令", join("军团长号召全体成员迁到他的基地附近。", request.context));
    // The first neighbour moves after 10 seconds, the second after 20, and so on. Accounts are
    // skipped before the delay grows; they have the mail and move by themselves.
    for (double delay = 0; const LegionMember& member : legion.members) {
        if (world.worlds.worldOf(member.roleId)) continue;
        // The id is copied into the timer, since the roster may change before it runs.
        world.after(join("move of ", member.roleId), delay += MOVING_SECONDS,
                    [&world, id = member.roleId] { moveBeside(world, id); });
    }
    return {};
}

}  // namespace

void serveLegionMembers(Worlds& worlds) {
    worlds.answer<CorpsListReq>(listLegions);
    worlds.answer<CorpsSearchReq>(search);
    worlds.answer<CorpsDetailReq>([](const CorpsDetailReq& request, World& world) {
        return CorpsDetailRsp{
            detailOf(world.worlds, found(legionWithId(world.worlds, request.corpsId), Legion::UNKNOWN))};
    });
    worlds.answer<CorpsInfoReq>(describeOwn);
    worlds.answer<CorpsMemberListReq>(
        [](auto&, World& world) { return CorpsMemberListRsp{rosterOf(world.worlds, ownLegion(world))}; });
    worlds.answer<CorpsCreateReq>(create);
    worlds.answer<CorpsApplyJoinReq>(apply);
    worlds.answer<CorpsQuitReq>(quit);
    worlds.answer<CorpsApplyListReq>(listApplicants);
    worlds.answer<CorpsProcessApplyReq>(decide);
    worlds.answer<CorpsAppointReq>(appoint);
    worlds.answer<CorpsKickoutReq>([](const CorpsKickoutReq& request, World& world) {
        // subordinate() sees to it that a deputy cannot expel the chief or another deputy. The
        // roleId is passed by value, as dismiss() erases the member from which it was read.
        expel(world.worlds, ownLegion(world, CORPS_POS_2), subordinate(world, request.roleId).roleId);
        return CorpsKickoutRsp{request.roleId};
    });
    worlds.answer<CorpsDemiseChiefReq>([](const CorpsDemiseChiefReq& request, World& world) {
        // The heir must stand below the chief, so a chief cannot name himself.
        makeChief(world.worlds, ownLegion(world, CORPS_POS_1), subordinate(world, request.roleId));
        return CorpsDemiseChiefRsp{request.roleId};
    });
    worlds.answer<CorpsImpeachChiefReq>(impeach);
    worlds.answer<CorpsSettingReq>(changeSettings);
    worlds.answer<CorpsSendEMailReq>([](const CorpsSendEMailReq& request, World& world) {
        mailMembers(world, ownLegion(world, CORPS_POS_2), "军团邮件", request.content);
        return CorpsSendEMailRsp{.result = 1};
    });
    worlds.answer<CorpsBuyCallupReq>(callUp);

    // Unlike those who come after a founding, these only apply, even if the legion is open.
    worlds.onCue<int>("applicants", [](int count, World& world) { attract(count, world, false); });
    // The number is ignored, and the account is expelled whatever its post.
    worlds.onCue<int>("expelled", [](int, World& world) { expel(world.worlds, ownLegion(world), world.roleId); });
}

}  // namespace ovri
