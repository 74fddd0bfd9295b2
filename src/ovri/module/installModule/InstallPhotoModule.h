#pragma once

#include "ovri/manager/InstallManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class Footer;
class Price;
class UICheckBoxButtonGroup;
class UIScrollView;

/// Tries avatar pieces on in a preview, a tab for each kind, and asks the server to put them on. A TabData names the
/// first tab.
class InstallPhotoModule : public BaseWindow {
    using Kind = TouXiangCfg::Kind;

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void putPreview();
    void putTabs();
    void putButtons();
    void onSelectedMenu(Kind kind);
    void fillPage(Kind kind);
    void onPick(Kind kind, const PiecePick& pick);
    void onResetClick();
    void showPreview();
    void showBuyControls();

    Kind _type = Kind::Head;
    /// What confirming asks for; 0 takes an ornament off. A kind joins when its tab is first shown, and keeps its pick
    /// behind other tabs.
    std::map<Kind, Int64> _pending;
    std::map<Kind, Ref<UIScrollView>> _pages;
    Ref<AvatarView> _preview;
    Ref<UICheckBoxButtonGroup> _tabs;
    Ref<Footer> _footer;
    Ref<Price> _price;
};

}  // namespace ovri
