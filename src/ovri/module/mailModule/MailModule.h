#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Footer.h"

namespace ovri {

/// The mailbox: received and sent mails, reports and the collection, with what can be done to a whole list.
/// Without a TabData it opens on what is unread.
class MailModule : public TabWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int) override { updateInfo(); }
    void updateSelectPage();
    void updateInfo();

    Ref<Text> _total, _unread, _limitTip;
    Ref<Footer> _footer;
};

}  // namespace ovri
