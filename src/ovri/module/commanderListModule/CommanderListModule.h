#pragma once

#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

class UIPushButton;

/// The window of the officer academy, and the picker of a general for an army. It is opened with a CommanderListData,
/// or with nothing.
class CommanderListModule : public TabWindow {
public:
    /// For the tutorial: the pick button of the first row, if there is one.
    UIPushButton* getFightBtn() const;

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int index) override;
    void refreshList() const;
    void presentRecruit(Int64 generalId) const;

    CommanderListData _data;
};

}  // namespace ovri
