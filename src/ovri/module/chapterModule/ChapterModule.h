#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// The campaign's window: the chapters of the main line on one tab, the explorations on the other. It opens with a
/// TabData, or with the BattleData of the stage map from which the player comes.
class ChapterModule : public TabWindow {
public:
    enum Tab { MAIN_LINE = 1, EXPLORE };

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void showAttemptsLeft();
};

}  // namespace ovri
