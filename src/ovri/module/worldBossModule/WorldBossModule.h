#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/common/layout/Text.h"
#include "widgets/UICheckBoxButton.h"
#include "widgets/UIPushButton.h"

namespace ovri {

/// The panel below the world boss: the player's place, the best three, and the attack, which waits a while after each.
class WorldBossModule : public UIModule {
public:
    WorldBossModule();

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void putWindows(Node& panel);
    void putRanks(Node& panel);
    void putOrders(Node& panel);
    void showRanks();
    void showAuto();
    void updateLeftTime();
    void onAttack();
    void onAutoClicked();

    Ref<Text> _rank, _hurt, _wait;
    std::vector<std::array<Ref<Text>, 3>> _topThree;
    Ref<UICheckBoxButton> _auto;
    Ref<UIPushButton> _attack;
};

}  // namespace ovri
