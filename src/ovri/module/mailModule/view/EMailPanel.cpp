/*
 * Fills a tab of the mail window with either mails or reports. The constructor picks the cell type
 * and the source by tab, putList builds the list and stores a reload bound to it in _reload, and
 * refresh later runs that.
 */
#include "ovri/module/mailModule/view/EMailPanel.h"

#include "ovri/module/mailModule/view/MailCell.h"
#include "ovri/module/mailModule/view/ReportCell.h"

namespace ovri {
namespace {

/// What has come in lies on top. The rows to which the player has scrolled stay under his eyes.
template <class Cell, class Brief>
void reloadUnderReader(ListOf<Cell, Brief>& list) {
    const double scrolled = list.getScrollNode()->y() - list.getViewRect().height;
    if (scrolled > 0 && !list.entries().empty()) {
        const std::vector<Brief> present = list.source();
        // The row that was first is looked up in the new data. If two mails have come in above it,
        // it is found at index 2, and with rows 100 high the list moves by 200. If it is gone,
        // nothing moves.
        const auto formerFirst = std::ranges::find(present, list.entries().front().id, &Brief::id);
        const double rowLength = list.getItems().front()->height();
        if (formerFirst != present.end()) list.scrollBy({0, rowLength * (formerFirst - present.begin())});
    }
    list.reload(Keep::Place);
}

}  // namespace

template <class Cell, class Brief>
void EMailPanel::putList(const String& empty, std::function<std::vector<Brief>()> source) {
    const auto list = put<ListOf<Cell, Brief>>(body(), {.empty = empty});
    list->source = std::move(source);
    // The reload holds a plain reference, so it must not run after the list is gone.
    _reload = [&list = *list] { reloadUnderReader(list); };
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
