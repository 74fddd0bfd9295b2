#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

class ArmySettingPage;

/// The arena: the opponents on offer, and the formation with which the player meets them.
class ArenaModule : public TabWindow {
public:
    // For the tutorial. The last two are empty while the formation has not been shown.
    Node* getTabBtn1() const { return _root->find("tab1"); }
    Node* getTabBtn2() const { return _root->find("tab2"); }
    Ref<UIPushButton> getMaxBtn() const;
    Ref<UIPushButton> getJiangLingBtn() const;

private:
    enum Tab { CHALLENGE = 1, FORMATION };

    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    ArmySettingPage* formationPage() const;
};

}  // namespace ovri
