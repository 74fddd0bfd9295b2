#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/TeamStorePanel.h"

namespace ovri {

/// The legion's store: ordinary goods, and rare ones of which the whole legion shares a stock.
class TeamStoreModule : public TabWindow {
public:
    TeamStoreModule();

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;
    void onSelectedTabFun(int index) override;
    void updateData();
    JunTuanShangdianCfg::Shelf shelf() const { return JunTuanShangdianCfg::Shelf(selectedIndex()); }
    bool showsRareGoods() const { return shelf() == JunTuanShangdianCfg::Shelf::Rare; }

    Ref<Text> _contribution, _hint;
    Ref<TeamStorePanel> _storePanel;
    bool _isUpdate = false;  // the server has told the state of the store
};

}  // namespace ovri
