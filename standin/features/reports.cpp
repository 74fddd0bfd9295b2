#include <ranges>
#include <variant>

#include "ovri/data/GameDef.h"
#include "ovri/data/MailCodes.h"
#include "ovri/data/MailTables.h"
#include "ovri/data/worldMap.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/generals.h"
#include "standin/features/mail.h"
#include "standin/features/raids.h"

namespace ovri {
namespace {

using namespace MailCodes;

constexpr std::size_t CAPACITY = 100;

struct Report {
    ReportBrief brief;
    std::variant<ReportFightInfo, ReportScoutInfo> detail;
};

ReportBrief briefOf(const ReportFightInfo& report) {
    const bool attacked = report.reportType == 0;
    return {.type = attacked ? ATTACK : DEFENCE,
            .loc = report.defLoc,
            .result = report.result,
            .targetName = attacked ? report.defName : report.atkName,
            .targetLv = attacked ? report.defLv : report.atkLv,
            .targetType = report.type};
}

ReportBrief briefOf(const ReportScoutInfo& report) {
    return {.type = SCOUTING,
            .loc = report.pos,
            .targetName = report.name,
            .targetLv = report.lv,
            .read = 1,
            .targetType = report.type};
}

/// The first target of that kind on the tiles that follow the account's own.
std::optional<Target> targetNear(World& world, MapObjectKind kind) {
    constexpr UInt32 REACH = 30, LINE = 1000;
    for (UInt32 step = 1; step < REACH * REACH; ++step) {
        const UInt32 position = world.role.zuoBiao + step / REACH * LINE + step % REACH;
        const PosInfo object = objectAt(position);
        if (kind == MAP_MINE ? object.mine != nullptr : object.pirate != nullptr) return targetAt(world, position);
    }
    return std::nullopt;
}

/// Larger than its defence, and with a carrier and all its generals.
Party fieldArmyOf(World& world) {
    Party party = partyOf(world.worlds, world.asOthersSeeIt());
    for (WeaponUnit& stack : party.army.stacks) stack.amount *= 4;
    if (!world.carriers.empty()) party.army.carrier = world.carriers.front();
    party.army.leader.generals.clear();
    for (UInt16 slot = 0; const GeneralInfo& general : world.state<GeneralRoster>().generals | std::views::take(6))
        party.army.leader.generals.push_back({++slot, general.id, general.qual, general.lv});
    return party;
}

struct Archive {
    explicit Archive(World& world) {
        if (world.isVeteran) rememberLastDay(world);
    }

    /// The account has scouted and attacked a mine, pirates and a weak neighbour, and a strong one has come for it.
    void rememberLastDay(World& world) {
        constexpr UInt32 INTERVAL = 9500, MARCH = 420;
        constexpr std::size_t STRONG = 8, WEAK = 33;
        Worlds& worlds = world.worlds;
        World dice(worlds, "new:dice", 0);  // leaves the account's own series alone
        UInt32 time = wholeSeconds() - 4 * INTERVAL - 3 * MARCH;
        const auto keepAt = [this](UInt32 sendTime, auto report) -> ReportBrief& {
            report.sendTime = sendTime;
            return keep(report);
        };
        for (const auto& target : {targetNear(world, MAP_MINE), targetNear(world, MAP_PIRATE),
                                   targetAt(world, worlds.neighbours[WEAK].position)}) {
            if (!target) continue;
            Party own = fieldArmyOf(world);
            keepAt(time, survey(worlds, *target));
            ReportFightInfo attack = skirmish(dice, own, *target).report;
            if (target->kind == MAP_PIRATE) attack.itemList = {{GameDef::ITEM_SKILL, 1}, {GameDef::ITEM_IRON, 8000}};
            keepAt(time += MARCH, attack).read = target->kind != MAP_PLAYER;
            time += INTERVAL;
        }
        Party enemy = partyOf(worlds, worlds.neighbours[STRONG]);
        const Target home{MAP_PLAYER, world.roleId, world.role.jueSeMing, world.role.dengJi,
                          partyOf(worlds, world.asOthersSeeIt())};
        keepAt(time, defendersCopy(skirmish(dice, enemy, home).report));
    }

    /// Gives the report its id, and the present time unless it has one.
    ReportBrief& keep(auto& detail) {
        if (detail.sendTime == 0) detail.sendTime = wholeSeconds();
        ReportBrief brief = briefOf(detail);
        brief.id = detail.id = ++lastId;
        brief.sendTime = detail.sendTime;
        return (reports[brief.id] = {brief, detail}).brief;
    }

    std::map<Int64, Report> reports;
    Int64 lastId = 7000;
};

/// What the neighbours have shared.
struct Published {
    explicit Published(Worlds&) {}

    std::map<Int64, Report> reports;
    Int64 lastId = 0;
};

Int64 publish(Worlds& worlds, auto& detail) {
    auto& archive = worlds.shared<Published>();
    detail.id = ++archive.lastId;
    detail.sendTime = wholeSeconds();
    archive.reports[detail.id].detail = detail;
    if (archive.reports.size() > CAPACITY) archive.reports.erase(archive.reports.begin());
    return detail.id;
}

std::map<Int64, Report>& reportsOf(World& world) {
    return world.state<Archive>().reports;
}

Report& reportOf(World& world, Int64 id) {
    return found(findIn(reportsOf(world), id), Refusal::BAD_REQUEST);
}

/// A full archive loses its oldest report that is not collected.
void file(World& world, auto& detail) {
    ReportBriefNotify news{.reportBriefList = {world.state<Archive>().keep(detail)}};
    auto& reports = reportsOf(world);
    if (reports.size() > CAPACITY) {
        const auto oldest = std::ranges::find_if(reports, [](auto& entry) { return !entry.second.brief.collected; });
        news.deleteList = {oldest->first};
        reports.erase(oldest);
    }
    world.push(news);
}

template <class FightReply, class ScoutReply>
void tell(World& world, const Report& report) {
    if (auto* fight = std::get_if<ReportFightInfo>(&report.detail)) return world.push(FightReply{*fight});
    world.push(ScoutReply{std::get<ReportScoutInfo>(report.detail)});
}

ReportCollectRsp collect(const ReportCollectReq& request, World& world) {
    const auto kept = std::ranges::count_if(reportsOf(world), [](auto& entry) { return entry.second.brief.collected; });
    require(request.type == 0 || kept < COLLECTION_LIMIT, Refusal::CONDITION_UNMET);
    reportOf(world, request.id).brief.collected = request.type != 0;
    return {request.id, request.type};
}

}  // namespace

void fileReport(World& world, ReportFightInfo report) {
    file(world, report);
}

ReportScoutInfo fileReport(World& world, ReportScoutInfo report) {
    file(world, report);
    return report;
}

void countAttacks(World& world, UInt32 since, OfflineStatDataRsp& into) {
    enum Figure : Int16 { ON_BASE = 1, ON_MINES, UNITS = 4, MERIT, RESOURCES };
    for (const auto& [id, kept] : reportsOf(world)) {
        const auto* report = std::get_if<ReportFightInfo>(&kept.detail);
        if (!report || report->reportType == 0 || report->sendTime < since) continue;
        const auto add = [&](auto& figure, Figure kind, Int64 amount) {
            if (amount == 0) return;
            figure += amount;
            into.enemys.push_back({kind, report->atkName, report->atkJTName, report->atkId,
                                   static_cast<Int32>(report->atkAvatar), amount});
        };
        Int64 fallen = 0;
        for (const auto [unit, num] : report->defLoseList) fallen += num;
        const bool onBase = report->type == MAP_PLAYER;
        add(onBase ? into.baseBeAtkTimes : into.mineBeAtkTimes, onBase ? ON_BASE : ON_MINES, 1);
        add(into.weaponLostAmount, UNITS, fallen);
        add(into.resourceLostAmount, RESOURCES,
            report->baoshi + report->tie + report->you + report->tong + report->gui);
        add(into.junGongAdd, MERIT, report->exploit);
    }
}

Int64 publishReport(Worlds& worlds, ReportFightInfo report) {
    return publish(worlds, report);
}

Int64 publishReport(Worlds& worlds, ReportScoutInfo report) {
    return publish(worlds, report);
}

void serveReports(Worlds& worlds) {
    worlds.answer<ReportBriefReq>([](auto&, World& world) {
        ReportBriefRsp reply;
        for (const auto& [id, report] : reportsOf(world)) reply.reportList.push_back(report.brief);
        return reply;
    });
    worlds.answer<ReportInfoReq>([](const ReportInfoReq& request, World& world) {
        Report& report = reportOf(world, request.id);
        report.brief.read = 1;
        tell<ReportFightInfoRsp, ReportScoutInfoRsp>(world, report);
    });
    worlds.answer<ReportShareInfoReq>([](const ReportShareInfoReq& request, World& world) {
        World* sharer = world.worlds.worldOf(request.roleId);
        auto& reports = sharer ? reportsOf(*sharer) : world.worlds.shared<Published>().reports;
        tell<ReportShareFightInfoRsp, ReportShareScoutInfoRsp>(world, found(findIn(reports, request.reportId)));
    });
    worlds.answer<ReportReadAllReq>([](auto&, World& world) {
        for (auto& [id, report] : reportsOf(world)) report.brief.read = 1;
        return ReportReadAllRsp{};
    });
    worlds.answer<ReportCollectReq>(collect);
    worlds.answer<ReportDeleteReq>([](const ReportDeleteReq& request, World& world) {
        std::erase_if(reportsOf(world), [&](auto& entry) { return isAmong(entry.second.brief, request.id); });
        return ReportDeleteRsp{request.id};
    });
    worlds.answer<AntiCheatReq>([](const AntiCheatReq& request, World& world) {
        const FangWaiGuaCfg& quiz = found(row<FangWaiGuaCfg>(0));
        if (request.isVerify == 1) return world.give(quiz.reward);
        world.role.fangGuaTime = wholeSeconds() + quiz.chufa;
    });
}

}  // namespace ovri
