#include "ovri/data/GameDef.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/TouchBlock.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "standin/GameServer.h"
#include "tests/support/GameTest.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using namespace testing;

class PowerEffect : public UIModule {
    void doLoad(const LoadData& data) override {
        const PowerChange& change = *data.as<PowerChange>();
        put<Label>(_root, {.text = join("power +", change.newPower - change.oldPower), .x = 320, .y = 300});
    }
};

/// Plays a draw: it holds the gains back, keeps touches away and has a box above it.
class Draw : public UIModule {
    void doLoad(const LoadData&) override {
        _block.show("draw");
        showPopup(getModuleName(), {.title = "奖励", .width = 400, .height = 300});
    }

    GainHold _hold;
    TouchBlock _block;
};

template <class Screen>
Ref<Modulable> create() {
    return make<Screen>();
}

/// Tips and alerts after a real login, among the client's own screens.
class InTheCity : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        the<ModuleManager>().setRows(_rows);
        wait(2);
    }

    void replace(std::string_view screen, Ref<Modulable> (*create)()) {
        std::ranges::find(_rows, screen, &ModuleRow::moduleName)->create = create;
    }

    template <class M>
    void push(const M& message) {
        server().push(message);
        wait(0.5);
    }
    void gainPower(Int64 gain) {
        push(PlayerAttrNotify{.attrList = {{Attribute::POWER, the<RoleManager>().getPower() + gain}}});
    }

    bool gameTakesTouches() {
        bool tapped = false;
        const auto ground = put<Node>(layer(LAYER::FRAME_LAYER), {.width = 40, .height = 40, .z = -1});
        onTap(ground, [&] { tapped = true; });
        wait(0.6);  // until a player has seen it
        tap(Point{20, 20});
        ground->dispose();
        return tapped;
    }

private:
    std::vector<ModuleRow> _rows{ModuleCfg().begin(), ModuleCfg().end()};
};

TEST_F(InTheCity, APushOfNewPowerReachesItsEffect) {
    replace("PowerUpEffectMod", create<PowerEffect>);
    gainPower(250);
    EXPECT_TRUE(sees("power +250"));
}

TEST_F(InTheCity, NothingThatCoversOrHoldsOutlivesAReconnectOrAContentReload) {
    replace("SlotMachineMod", create<Draw>);
    const Callback newStarts[] = {[&] { server().cut(); }, [&] { registry().reloadClass(); }};
    for (const Callback& newStart : newStarts) {
        SCOPED_TRACE(&newStart - newStarts);
        push(PlayerGainTipsRsp{.itemList = {{GameDef::ITEM_IRON, 5}, {GameDef::ITEM_GOLD, 6}}});
        open("SlotMachineMod");
        server().push(PlayerGainTipsRsp{.itemList = {{GameDef::ITEM_GEM, 777}}});
        settle();
        showWord("再见");
        showAlert({.type = "question"}, [] { ADD_FAILURE() << "nobody has answered"; });
        infoBox("说明");
        openCurtain();

        newStart();
        EXPECT_FALSE(waitUntil([&] { return sees("+777"); }, 15));
        EXPECT_TRUE(gameTakesTouches()) << PrintToString(texts());
        EXPECT_FALSE(the<FightManager>().isFighting());
        EXPECT_THAT(layer(LAYER::ALERT_LAYER).children(), IsEmpty());
    }
}

}  // namespace
}  // namespace ovri
