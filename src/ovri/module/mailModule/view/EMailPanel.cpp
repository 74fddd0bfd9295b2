#include "ovri/module/mailModule/view/EMailPanel.h"

#include "ovri/module/mailModule/view/MailCell.h"
#include "ovri/module/mailModule/view/ReportCell.h"

namespace ovri {

template <class Cell, class Brief>
void EMailPanel::putList(const String& empty, std::function<std::vector<Brief>()> source) {
    const auto list = put<ListOf<Cell, Brief>>(body(), {.empty = empty});
    list->source = std::move(source);
    _list = list;
}

EMailPanel::EMailPanel(Borrowed<Node> container, MailManager::Tab tab) : TabPage(container) {
    using enum MailManager::Tab;
    const String empty = getLang(join("mail_empty_", int{tab}));
    if (tab == RECEIVED_TAB || tab == SENT_TAB) {
        putList<MailCell, MailBrief>(empty, [tab] {
            return tab == SENT_TAB ? the<MailManager>().getSendEMailInfo() : the<MailManager>().getReciveEMailInfo();
        });
    } else {
        putList<ReportCell, ReportBrief>(empty, [tab] {
            return tab == REPORTS_TAB ? the<MailManager>().getAllReportInfo()
                                      : the<MailManager>().getAllCollectedInfo();
        });
    }
}

}  // namespace ovri
