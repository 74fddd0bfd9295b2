#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// Friends, their blessings and the bookmarks. Without a TabData it opens on the blessings while any wait.
class FriendsModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;
    void openFirstTab();

    std::optional<int> _wanted;
    int _openedOn = 0;
};

}  // namespace ovri
