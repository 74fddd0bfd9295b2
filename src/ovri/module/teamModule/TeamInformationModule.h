#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/InformationCenter.h"

namespace ovri {

/// The legion's news: its fights, its civil life and its honour.
class TeamInformationModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override { _center->onSelectedMenu(InformationCenter::Log(index)); }

    Ref<InformationCenter> _center;
};

}  // namespace ovri
