#pragma once

#include "engine/picture.h"
#include "ovri/module/UIModule.h"
#include "ovri/net/ServerList.h"

namespace ovri {

class UIScrollView;

/// The window in which the player picks a server: the recommended and the last one above, and below all of them in
/// groups behind tabs. It is opened with a ServerList.
class ServerListChooseModule : public UIModule {
private:
    void doLoad(const LoadData& data) override;

    void putWindow();
    void putShortcuts();
    void putTabs();
    int groupCount() const;
    int startGroup() const;
    /// Groups count from 0.
    void showGroup(int group);
    void onBoxClick(const ServerInfo& server);
    void choose(const ServerInfo& server);

    ServerList _servers;
    std::vector<Ref<Picture>> _tabs;
    Ref<UIScrollView> _serversView;
};

}  // namespace ovri
