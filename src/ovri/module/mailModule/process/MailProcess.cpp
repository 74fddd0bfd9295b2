/*
 * Asks the player before a whole tab is emptied or marked as read. removeAll and readAll choose
 * the question and the MailManager request by tab number, and ask hands that request to showAlert
 * as its callback, so nothing is requested until the alert calls back.
 */
#include "ovri/module/mailModule/process/MailProcess.h"

#include "ovri/manager/MailManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"

namespace ovri::MailProcess {
namespace {

using namespace MailCodes;
using enum MailManager::Tab;

void ask(const char* alertType, const char* key, Callback yes) {
    showAlert({.type = alertType, .text = getLang(key), .today = true}, std::move(yes));
}

// Runs once the first question is answered. Untaken attachments bring up a second one under its
// own alert type, so that an answer remembered for the first doesn't cover them.
void removeReceived() {
    const auto remove = [] { the<MailManager>().reqDeleteMail(0, ALL_RECEIVED); };
    if (!the<MailManager>().hasUntakenAttachments()) return remove();
    ask("MailProcess.removeEMailsHandler", "mail_sureToDelete_email", remove);
}

}  // namespace

void removeAll(int tab) {
    // A tab without a case gets neither question nor request.
    switch (tab) {
        case RECEIVED_TAB: return ask("MailProcess.Remove", "mail_removeAll_mail_tips", removeReceived);
        case SENT_TAB:
            return ask("MailProcess.Remove", "mail_removeAll_mail_tips",
                       [] { the<MailManager>().reqDeleteMail(0, ALL_SENT); });
        case REPORTS_TAB:
            return ask("MailProcess.RemoveReport", "mail_1027",
                       [] { the<MailManager>().reqDeleteReport(ALL_REPORTS); });
        case COLLECTED_TAB:
            return ask("MailProcess.RemoveCollected", "mail_1025",
                       [] { the<MailManager>().reqDeleteReport(ALL_COLLECTED); });
    }
}

void readAll(int tab) {
    ask("MailProcess.Ignore", "mail_huLueAll_mail_tips", [tab] {
        if (tab == RECEIVED_TAB) return the<MailManager>().reqReadEMail(ALL_RECEIVED);
        the<MailManager>().reqToSetAllReadReport();
    });
}

}  // namespace ovri::MailProcess
