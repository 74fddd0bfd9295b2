#include "engine/storage.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Weapon.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

class Armory : public RoleTest {
protected:
    static ArmoryManager& armory() { return the<ArmoryManager>(); }
};

TEST_F(Armory, APushChangesSomeUnitsAndAReplyAll) {
    armory().setWeaponDatas({{{11010001, 4}, {12010001, 6}}});
    push(WeaponInfoNotify{.weaponList = {{11010001, 0}}});
    EXPECT_THAT(armory().getWeaponData(), ElementsAre(FieldsAre(11010001, 0), FieldsAre(12010001, 6)));
    push(WeaponInfoRsp{.weaponList = {{13010001, 2}}});
    EXPECT_THAT(armory().getWeaponData(), ElementsAre(FieldsAre(13010001, 2)));
}

TEST_F(Armory, FreshScoutReportsOutliveARestart) {
    const auto sentAt = static_cast<UInt32>(serverTime());
    armory().saveScoutReportInfo({.pos = 1002, .unitList = {{3, 11010001, 20}}, .name = "\"敌\"", .sendTime = sentAt});
    armory().saveScoutReportInfo({.pos = 7007, .sendTime = sentAt - 660});
    shutDown();
    start();

    armory().loadScoutReportInfo();
    auto* fresh = armory().getScoutReportInfo(1002);
    ASSERT_TRUE(fresh);
    EXPECT_EQ(fresh->name, "\"敌\"");
    EXPECT_THAT(fresh->unitList, ElementsAre(FieldsAre(3, 11010001, 20)));
    EXPECT_EQ(armory().getScoutReportInfo(7007), nullptr);
    EXPECT_THAT(storage().getText("ScoutReports"), Not(HasSubstr("7007")));
}

TEST_F(Armory, DamagedScoutReportsAreLeftAlone) {
    storage().setText("ScoutReports", "{[1] = ");
    armory().loadScoutReportInfo();
    EXPECT_EQ(storage().getText("ScoutReports"), "{[1] = ");
}

}  // namespace
}  // namespace ovri
