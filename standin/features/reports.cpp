#include <variant>

#include "ovri/data/MailCodes.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"

namespace ovri {
namespace {

using namespace MailCodes;

constexpr std::size_t CAPACITY = 100;

struct Report {
    ReportBrief brief;
    std::variant<ReportFightInfo, ReportScoutInfo> detail;
};

struct Archive {
    std::map<Int64, Report> reports;
    Int64 lastId = 7000;
};

std::map<Int64, Report>& reportsOf(World& world) {
    return world.state<Archive>().reports;
}

Report& reportOf(World& world, Int64 id) {
    const auto at = reportsOf(world).find(id);
    require(at != reportsOf(world).end());
    return at->second;
}

/// A full archive loses its oldest report that is not collected.
void file(World& world, ReportBrief brief, auto& detail) {
    if (detail.sendTime == 0) detail.sendTime = wholeSeconds();
    brief.id = detail.id = ++world.state<Archive>().lastId;
    brief.sendTime = detail.sendTime;
    auto& reports = reportsOf(world);
    reports[brief.id] = {brief, detail};
    ReportBriefNotify news{.reportBriefList = {brief}};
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
    const bool attacked = report.reportType == 0;
    file(world,
         {.type = attacked ? ATTACK : DEFENCE,
          .loc = report.defLoc,
          .result = report.result,
          .targetName = attacked ? report.defName : report.atkName,
          .targetLv = attacked ? report.defLv : report.atkLv,
          .targetType = report.type},
         report);
}

ReportScoutInfo fileReport(World& world, ReportScoutInfo report) {
    file(world,
         {.type = SCOUTING,
          .loc = report.pos,
          .targetName = report.name,
          .targetLv = report.lv,
          .read = 1,
          .targetType = report.type},
         report);
    return report;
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
        World& sharer = found(world.worlds.worldOf(request.roleId), Refusal::NO_SUCH_PLAYER);
        tell<ReportShareFightInfoRsp, ReportShareScoutInfoRsp>(world, reportOf(sharer, request.reportId));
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
        constexpr UInt32 BAN_SECONDS = 300;
        if (request.isVerify != 1) world.role.fangGuaTime = wholeSeconds() + BAN_SECONDS;
    });
}

}  // namespace ovri
