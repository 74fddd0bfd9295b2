#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/BuildingHeader.h"
#include "ovri/module/teamModule/TechHallCell.h"

namespace ovri {

/// The legion's technologies and the hall that limits them. Members raise them by donations.
class TechModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;
    void updateDatas();
    void showList(Keep keep);
    void showTechNodateAlert(Int64 technology);

    Ref<BuildingHeader> _header;
    Ref<ListOf<TechHallCell, Int32>> _list;
    Ref<Popup> _donations;
    bool _isUpdate = false;  // the server has told the technologies
};

}  // namespace ovri
