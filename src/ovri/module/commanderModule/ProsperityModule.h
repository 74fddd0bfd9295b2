#pragma once

#include "ovri/module/commanderModule/view/ProsperityListCell.h"
#include "ovri/module/common/BaseWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

class Bar;
class ListRow;
class Text;

/// The prosperity of the base: what it stands at, its recovery, and all its levels.
class ProsperityModule : public BaseWindow {
private:
    void initUI() override;
    void registerAll() override;
    void doLoad(const LoadData&) override;
    void putTopBar(Node& strip);
    void updateTopBar();
    void showLevels();

    Ref<Text> _level;
    Ref<Bar> _progress;
    Ref<ListRow> _topBar;
    Ref<ListOf<ProsperityListCell, FanRongDuLvLCfg>> _list;
};

}  // namespace ovri
