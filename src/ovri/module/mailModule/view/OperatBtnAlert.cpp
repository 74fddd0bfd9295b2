/*
 * Builds the actions for a player's battle or scout report. Each public constructor turns its
 * report into a chat link and passes it to the private one, which adds the collection row; the
 * battle variant then adds a ranking row. The collect button's label follows MailManager's state,
 * set at the start and again on each ReportCollectRsp.
 */
#include "ovri/module/mailModule/view/OperatBtnAlert.h"

#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/language.h"
#include "ovri/module/mailModule/reportDeeds.h"
#include "ovri/module/mailModule/view/FightResourceCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

ChatTag linkTo(const ReportFightInfo& report) {
    const Int64 self = the<RoleManager>().getRoleId().value_or(0);
    // The link is told from the sharing player's side: the flag is 1 if he attacked and 2
    // otherwise, and the name is the other side's. In the last field a zhansun of 1000 and five
    // resources of 100 make 1500 before shortening.
    const bool attacked = report.atkId == self;
    return {'z',
            {attacked ? "1" : "2", join(self), join(report.id), attacked ? report.defName : report.atkName,
             shortNumber(static_cast<double>(report.zhansun) + resourceSum(report))}};
}

ChatTag linkTo(const ReportScoutInfo& report) {
    const Int64 self = the<RoleManager>().getRoleId().value_or(0);
    return {'x', {join(self), join(report.id), report.name, join(report.lv), shortNumber(resourceSum(report))}};
}

UIPushButton::Options collectKey(Int64 reportId) {
    return blueKey("Collect", getLang("mail_btnLabel_toCollection"), [reportId] {
        toggleCollected(reportId, "OperatBtnAlert.doCollectFun", "OperatBtnAlert.cancelCollected");
    });
}

}  // namespace

OperatBtnAlert::OperatBtnAlert(const ReportFightInfo& report) : OperatBtnAlert(report.id, linkTo(report)) {
    addRow(getLang("mail_title_ranking"),
           {blueKey("Ranking", getLang("mail_btnLabel_toRanking"), [] { showKey("common_10019"); })});
}

OperatBtnAlert::OperatBtnAlert(const ReportScoutInfo& report) : OperatBtnAlert(report.id, linkTo(report)) {}

OperatBtnAlert::OperatBtnAlert(Int64 reportId, ChatTag link)
    : ReportActions(std::move(link)),
      _reportId(reportId),
      _collect(addRow(getLang("mail_title_collection"), {collectKey(reportId)}).button("Collect")) {
    // The label changes with the reply and not on the press, since a press may only bring up a
    // question.
    addEvent<ReportCollectRsp>([this] { updateDatas(); });
    updateDatas();
}

void OperatBtnAlert::updateDatas() {
    const bool collected = the<MailManager>().isCollected(_reportId);
    _collect.setButtonLabelString(getLang(collected ? "mail_1043" : "mail_btnLabel_toCollection"));
}

}  // namespace ovri
