#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// Shows one whole mail, the MailInfo that it is opened with.
class ReadMailModule : public BaseWindow {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void updateDatas();
    void putKeys(Body& page);
    void write();

    MailInfo _mail;
    Ref<Node> _page;
};

}  // namespace ovri
