/*
 * Shows the mailbox as four tabs over one footer and one line of counts. MailManager holds the
 * lists; this window keeps only its labels and keys. Each answer or notice about mails and reports
 * refreshes the page that is shown and then the counts, and a change of tab goes through
 * updateInfo as well. The number of a tab is its MailManager::Tab value throughout.
 */
#include "ovri/module/mailModule/MailModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/mailModule/process/MailProcess.h"
#include "ovri/module/mailModule/view/EMailPanel.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

using enum MailManager::Tab;

// Sent and collected mails have no unread count of their own, so only the total is given for them;
// updateInfo shows no unread number there.
MailManager::Count countOf(int tab) {
    const auto& mail = the<MailManager>();
    switch (tab) {
        case RECEIVED_TAB: return mail.getReciveTotalAndWD();
        case SENT_TAB: return {mail.getSendTotal()};
        case REPORTS_TAB: return {mail.getReportTotal(), mail.getReportWDnum()};
        default: return {mail.getCurCollectNum()};
    }
}

}  // namespace

// The messages are all handled alike: whatever arrived, the page is drawn again from what
// MailManager holds.
void MailModule::registerAll() {
    for (const UInt16 opcode :
         {SendMailRsp::opcode, ReadMailRsp::opcode, DelMailRsp::opcode, GetMailRewardRsp::opcode,
          GetAllAttachmentRsp::opcode, MailInfoRsp::opcode, MailInfoNotify::opcode, MailDelNotify::opcode,
          ReportBriefRsp::opcode, ReportBriefNotify::opcode, ReportFightInfoRsp::opcode, ReportScoutInfoRsp::opcode,
          ReportReadAllRsp::opcode, ReportCollectRsp::opcode, ReportDeleteRsp::opcode})
        addEvent({EventKey{.opcode = opcode}}, [this] { updateSelectPage(); });
    addEvent(EventName::EMAIL_CHENG_SELECT_TAB, [this] { openTab(COLLECTED_TAB); });
}

void MailModule::initUI() {
    setTitle(getLang("mail_title_text"));
    // updateInfo finds these keys by name, so a name changed here must change there too. "Friend"
    // fetches all attachments at once.
    _footer = body().footer(
        {.buttons = {
             redKey("Remove", getLang("mail_btnLabel_remove"), [this] { MailProcess::removeAll(selectedIndex()); }),
             blueKey("Ignore", getLang("mail_btnLabel_ignore"), [this] { MailProcess::readAll(selectedIndex()); }),
             blueKey("Friend", getLang("friend_1012"), [] { the<MailManager>().reqGetAllAttachmentReq(); }),
             blueKey("Write", getLang("mail_btnLabel_write"), [] { open("WriteEMailMod"); })}});
    const auto counts = body().bottom(38);
    put<ColourLayer>(counts, {.opacity = 150, .width = counts->width(), .height = counts->height()});
    _total = put<Text>(counts, {.x = 22, .y = 19, .width = 120});
    _unread = put<Text>(counts, {.x = 150, .y = 19, .width = 120});
    _limitTip = put<Text>(
        counts,
        {.text = getLang("mail_1047"), .style = Text::BAD, .align = Align::Right, .x = 618, .y = 19, .width = 340});

    // The labels and the footer have to exist by now, because selecting a tab runs updateInfo. The
    // order matters too: selectedIndex() is compared with these constants.
    for (const auto tab : {RECEIVED_TAB, SENT_TAB, REPORTS_TAB, COLLECTED_TAB})
        addTab(getLang(join("mail_tabLabel_text", int{tab})), [this, tab] { return makePage<EMailPanel>(tab); });
}

void MailModule::doLoad(const LoadData& data) {
    const auto& mail = the<MailManager>();
    // With no unread mail and 3 unread reports the window opens on the reports; with 1 unread mail
    // it opens on the received ones. A TabData overrules both.
    const bool onlyReports = mail.getReciveTotalAndWD().unread == 0 && mail.getReportWDnum() > 0;
    const auto* wanted = data.as<TabData>();
    openTab(wanted ? wanted->index : int{onlyReports ? REPORTS_TAB : RECEIVED_TAB});
    mail.updateEMailInfoBySort();
    mail.updateReportRead();
}

void MailModule::updateSelectPage() {
    // A tab may have no page, but its counts and keys are still brought up to date.
    if (TabPage* shown = page(selectedIndex())) shown->refresh();
    updateInfo();
}

void MailModule::updateInfo() {
    const int tab = selectedIndex();
    const auto [total, unread] = countOf(tab);
    const bool hasUnread = tab == RECEIVED_TAB || tab == REPORTS_TAB;
    // Only the collection shows its limit: 12 entries read as "12/" and the limit, in the other
    // tabs as "12".
    const String limit = tab == COLLECTED_TAB ? join("/", MailCodes::COLLECTION_LIMIT) : "";
    _total->setText(getLang("mail_totalMail_count", join(total, limit)));
    _unread->setText(hasUnread ? getLang("mail_unreadMail_count", unread) : "");
    _limitTip->setVisible(tab != COLLECTED_TAB);

    // A key that makes no sense in a tab is hidden; one that has nothing to work on just now is
    // greyed.
    const auto setKey = [this](const char* name, bool shown, bool usable) {
        _footer->button(name).setVisible(shown);
        setGray(_footer->button(name), !usable);
    };
    setKey("Remove", true, total > 0);
    setKey("Ignore", hasUnread, total > 0);
    setKey("Friend", tab == RECEIVED_TAB, the<MailManager>().hasUntakenAttachments());
    // Hidden keys change the row, so it is arranged after the last setKey.
    _footer->buttons().arrange();
}

SCREEN(MailModule)

}  // namespace ovri
