#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class Text;

/// The military rank and the morale, each on a tab.
class GradeModule : public TabWindow {
private:
    enum { EXPLOIT = 1, MORALE };

    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData&) override { openTab(EXPLOIT); }
    void onSelectedTabFun(int index) override;
    void putHeader(Node& strip);
    void refreshHeader();
    void onClickBtnTips() const;

    Ref<Picture> _rankIcon, _moraleIcon;
    Ref<Text> _roleName, _rankName, _morale;
    Ref<UIPushButton> _ranking;
};

}  // namespace ovri
