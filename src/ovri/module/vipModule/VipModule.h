#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class UICheckBoxButtonGroup;
class UINewPageView;
class VipBadge;
class VipStatus;

/// What each VIP level grants, a page for each, under the player's own status.
class VipModule : public BaseWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData&) override { updataData(); }

    void putPages();
    Ref<Node> makePage(int level);
    void showStatus();
    void updataData();
    void touchListener(int page);

    Ref<VipStatus> _status;
    Ref<VipBadge> _pageTitle;
    Ref<UINewPageView> _pages;
    Ref<UICheckBoxButtonGroup> _dots;
};

}  // namespace ovri
