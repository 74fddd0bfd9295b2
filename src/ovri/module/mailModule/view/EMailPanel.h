#pragma once

#include "ovri/manager/MailManager.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The list of one tab of the mail window.
class EMailPanel : public TabPage {
public:
    EMailPanel(Borrowed<Node> container, MailManager::Tab tab);

    void refresh() override { _reload(); }

private:
    template <class Cell, class Brief>
    void putList(const String& empty, std::function<std::vector<Brief>()> source);

    Callback _reload;
};

}  // namespace ovri
