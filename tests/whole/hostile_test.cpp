#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/ShipTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/LegionEmblem.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/common/view/SkillCell.h"
#include "ovri/module/selectBuildModule/BuildInfoCell.h"
#include "tests/whole/WholeTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

/// Where the login stands while the server misbehaves.
struct Halt {
    const char* name;
    const char* unanswered = nullptr;
    bool inCity = false;
};

constexpr Halt HALTS[] = {{.name = "Connected"},
                          {.name = "Login", .unanswered = "PlayerLoginReq"},
                          {.name = "Entry", .unanswered = "PlayerEnterMainReq"},
                          {.name = "City", .inCity = true}};

class HostileServer : public WholeTest, public testing::WithParamInterface<Halt> {
protected:
    void goToHalt() {
        const Halt& halt = GetParam();
        shutDown();
        if (halt.inCity) return login("anna");
        if (halt.unanswered) server().silent(halt.unanswered);
        pressLogin();
        ASSERT_TRUE(halt.unanswered ? serverGets(halt.unanswered) : waitUntil([&] { return server().clientCount(); }));
    }

    template <class Row, class Key>
    Int64 anyKey(Key Row::*key) {
        return _mischief.oneIn(8) ? _mischief.number() : _mischief.anyOf(rows<Row>()).*key;
    }

    int anyLevel() { return static_cast<int>(_mischief.number()); }

    void showTooltips() {
        auto& alerts = the<AlertManager>();
        const Int64 item = anyKey(&DaoJbiaoCfg::id), unit = anyKey(&WuQiCfg::id);
        const auto gear = static_cast<UInt32>(anyKey(&HangMuSkillCfg::id));
        alerts.showItemTipsAlert("item", {item, _mischief.number()});
        alerts.showEquipTipsAlert("part", {_mischief.number(), _mischief.number(), anyLevel(), anyLevel()});
        alerts.showBuildInfoTipsAlert("building", anyKey(&JianZhuLeiXingCfg::type), anyLevel());
        alerts.showCommanderTipsAlert("general", anyKey(&JunguanCfg::xuhao));
        alerts.showSkillTipsAlert("skill", anyKey(&SkillCfg::id), anyLevel());
        alerts.showShipSkillTipsAlert("gear", gear);
        alerts.showShipTipsAlert("carrier", {anyKey(&HangMuCfg::id), anyLevel(), {gear, gear}});
        alerts.showWeaponTipsAlert("unit", {unit});
        alerts.showWeaponDetialTipsAlert("page", unit);
        alerts.showPropertyTipsAlert("text", _mischief.text());
    }

    void showCells(Node& holder) {
        put<AvatarView>(holder, {.pieces = ownAvatar()});
        put<LegionEmblem>(holder, {.emblem = ownEmblem()});
        put<ItemCell>(holder, {.item = {anyKey(&DaoJbiaoCfg::id), _mischief.number(), anyLevel(), anyLevel()}});
        put<SkillCell>(holder, {})->setItemDatas(anyKey(&SkillCfg::id), anyLevel());
        put<BuildInfoCell>(holder, {})->updateData(static_cast<Int16>(anyKey(&JianZhuLeiXingCfg::type)), 1);
    }

    /// Its card sums up all of the player's bonuses, and a tap on a line tells where they come from.
    void explainAUnit() {
        the<AlertManager>().showWeaponTipsAlert("unit", {_mischief.anyOf(rows<WuQiCfg>()).id});
        for (int taps = 0; taps < 4; ++taps) tap({60.0 + _mischief.below(520), 300.0 + _mischief.below(400)});
        the<AlertManager>().clearAlertAll();
    }

    /// Shows all that reads what the managers have been told.
    void lookAround() {
        if (!isOpen("World")) return;
        const auto holder = put<Node>(layer(LAYER::MAIN_LAYER), {});
        showCells(*holder);
        showTooltips();
        watch(0.1);
        the<AlertManager>().clearAlertAll();
        explainAUnit();
        holder->remove();
        open("World", {}, IfOpen::Reload);
        watch(0.5);
    }
};

TEST_P(HostileServer, BreaksNothingWithAnyMessage) {
    constexpr int VARIANTS = 8, KINDS_AT_ONCE = 16, KINDS_BETWEEN_LOOKS = 96;
    std::vector types(ProtoFactory::all().begin(), ProtoFactory::all().end());
    _mischief.shuffle(types);
    goToHalt();
    for (int told = 0; const MessageType* type : types) {
        for (int variant = 0; variant < VARIANTS; ++variant) pushNonsense(*type);
        if (++told % KINDS_AT_ONCE != 0) continue;
        watch(0.1);
        if (told % KINDS_BETWEEN_LOOKS == 0) lookAround();
        if (server().clientCount() == 0) goToHalt();
    }
    watch(3);
    lookAround();
}

INSTANTIATE_TEST_SUITE_P(, HostileServer, testing::ValuesIn(HALTS), CASE_NAME);

class Hostile : public WholeTest {
protected:
    void tapIfShown(std::string_view control) {
        if (shows(control)) tap(placeOf(control));
        watch(0.3);
    }

    void tryToLogIn() {
        start();
        tapIfShown("server");
        tap({320, 100.0 + _mischief.below(800)});
        close("ServerListChooseMod");
        tapIfShown("account");
        if (entryIsOpen()) type("anna");
        tapIfShown("login");
        waitUntil([] { return isOpen("World") || the<AlertManager>().hasAlert(); }, 4);
        watch(0.1);
        shutDown();
    }
};

TEST_F(Hostile, WebServicesAndPhonesBreakNothingAndLeaveNothingBehind) {
    for (int run = 0; run < 10; ++run) {
        if (run >= 4) usePhone(run % 2 ? Platform::Android : Platform::IPhone, "20005");
        if (run >= 8) {
            for (auto& [method, report] : phone().reports) report.result = _mischief.spoil(report.result);
        }
        standIn().web.tamper = [this](HttpServer::Response& response) {
            if (_mischief.oneIn(2)) response.body = _mischief.spoil(response.body);
        };
        tryToLogIn();
    }
    usePhone(Platform::Android, "20005");
    login("anna");
    EXPECT_TRUE(reachesCity());
}

TEST_F(Hostile, StoredValuesKeepNobodyOut) {
    const std::string_view keys[] = {
        "version",      "vermd5",          "contentRelease",    "installVersion",           LAST_SERVER_KEY,
        "ScoutReports", "lastAccountName", "ScoutReportsOwner", GameDef::AUDIO_BACKMUSIC_ID};
    for (int run = 0; run < 3; ++run) {
        login("anna");
        watch(0.1);
        for (const std::string_view key : keys) {
            store(key, _mischief.oneIn(3) ? _mischief.text() : _mischief.spoil(storage().getText(key, "{[1] = 2,}")));
        }
        shutDown();
    }
}

}  // namespace
}  // namespace ovri
