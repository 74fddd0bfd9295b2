#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Footer.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/researchModule/LabCell.h"
#include "widgets/Bar.h"

namespace ovri {

/// The laboratory's level and its agents.
class LabPanel : public TabPage {
public:
    explicit LabPanel(Borrowed<Node> container);
    void refresh() override;
    /// The points that an agent has brought fly to the level's bar.
    void showBalls(Int64 agentId);

private:
    void updateLabLevel();
    void playLevelUp();

    std::optional<int> _lv;  // the one shown last
    std::map<Int64, Ref<LabCell>> _cells;
    Ref<Node> _page;
    Ref<Bar> _progressBar;
    Ref<Node> _celebration;
    Ref<Text> _lvLabel;
    Ref<Footer> _footer;
};

}  // namespace ovri
