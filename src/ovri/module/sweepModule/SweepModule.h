#pragma once

#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/sweepModule/cell/SweepCell.h"
#include "widgets/UIScrollView.h"

namespace ovri {

/// "SweepMod": fights a cleared stage again and again, and lists what each fight brought and cost. The army window
/// opens it with a SweepData, and gets its units back when it closes.
class SweepModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData&, Unload) override;

    void putFoot(Node& box);
    void showRun();
    void showFights();
    void showStock();

    Ref<SweepRun> _run;
    Ref<DigitRow> _countdown;
    Ref<UIScrollView> _list;
    std::vector<Ref<SweepCell>> _cells;
    double _contentHeight = 0;
    Ref<Text> _gold, _crystal, _attempts;
    Ref<UIPushButton> _stop;
};

}  // namespace ovri
