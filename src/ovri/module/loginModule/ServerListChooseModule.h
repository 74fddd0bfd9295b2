#pragma once

#include "engine/picture.h"
#include "ovri/module/common/Popup.h"
#include "ovri/net/ServerList.h"

namespace ovri {

class UIListView;

/// The window in which the player picks a server: the recommended and the last one above, and below all of them in
/// groups behind tabs. It is opened with a ServerList.
class ServerListChooseModule : public PopupModule {
private:
    void doLoad(const LoadData& data) override;

    void putShortcuts(Node& middle);
    void putTabs(Node& middle);
    void putServers(Node& middle);
    int groupCount() const;
    int startGroup() const;
    /// Groups count from 0.
    void showGroup(int group);
    void onBoxClick(const ServerInfo& server);
    void choose(const ServerInfo& server);

    ServerList _servers;
    std::vector<Ref<Picture>> _tabs;
    int _group = 0;
    Ref<UIListView> _serversView;
};

}  // namespace ovri
