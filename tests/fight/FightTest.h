#pragma once

#include "ovri/data/Layer.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {

/// A player in his base, and a small record for him to watch.
class FightTest : public GameTest {
protected:
    static constexpr UInt32 TANK = 11010001;
    static constexpr double FIRST_ROUND = 3.5;

    void SetUp() override {
        login("anna");
        record.atkId = *the<RoleManager>().getRoleId();
    }

    void watch(int stageId = 0) { open("FightMod", FightData{.data = record, .zhanyiId = stageId}); }

    /// Until the keys of the result can be tapped.
    void skipToResult(int stageId = 0) {
        watch(stageId);
        wait(1.6);
        tap("jump");
        wait(1.1);
    }

    /// The nodes of that name on the screens.
    static std::vector<Node*> named(std::string_view name) {
        std::vector<Node*> nodes;
        layer(LAYER::FRAME_LAYER).forTree([&](Node& node) {
            if (node.name() == name) nodes.push_back(&node);
        });
        return nodes;
    }

    /// A won fight of tanks, without rounds.
    FightResV2 record{.result = 1,
                      .atkerInfo = {.level = 9, .name = "anna", .avatarId = 1001},
                      .beatkerInfo = {.level = 8, .name = "bert", .avatarId = 1002},
                      .fightUnit = {{1, TANK, 1000, 100}, {7, TANK, 500, 50}, {8, TANK, 400, 40}}};
};

}  // namespace ovri
