/*
 * Logs a player in with a fixed command and a known stock, and gives formation tests short ways to
 * reach the troop model of a page, open the army window and collect what was sent. Models are
 * looked up by page, so a check must name the page it means; without one it reads Attack.
 */
#pragma once

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/TroopManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {

// GoogleTest finds this by argument-dependent lookup, so it must stay in the namespace of
// Formation for failures to read as "99 of 11010001".
inline void PrintTo(const Formation::Stack& stack, std::ostream* out) {
    *out << stack.amount << " of " << stack.id;
}

/// A veteran who leads 100 units a slot, and owns 250 light tanks and 30 better ones.
class FormationTest : public GameTest {
protected:
    using Stacks = std::array<Formation::Stack, Formation::SLOTS>;
    static constexpr UInt32 LIGHT = 11010001, BETTER = 11020001;

    void SetUp() override {
        login("anna");
        setRole(R"({"daiBing":100})");
        the<ArmoryManager>().setWeaponDatas(std::array<WeaponInfo, 2>{{{LIGHT, 250}, {BETTER, 30}}});
    }

    void setRole(const String& json) {
        cue("role", json);
        settle();
    }

    static TroopManager& troop(ArmyPage page = ArmyPage::Attack) { return the<TroopMgrList>().of(page); }
    static Stacks stacks(ArmyPage page = ArmyPage::Attack) { return troop(page).formation().stacks; }
    static UInt32 bestGeneral() { return the<CommanderListManager>().getCommanderCanFightList(false).at(0); }

    void openArmy(const ArmyData& data) {
        open("ArmyMod", data, IfOpen::Reload);
        wait(1);
    }

    bool isTold(std::string_view tip) {
        return waitUntil([&] { return sees(tip); });
    }

    /// Those since the last call.
    template <class Request>
    std::vector<Request> sent() {
        wait(0.5);
        return server().sent<Request>();
    }
};

}  // namespace ovri
