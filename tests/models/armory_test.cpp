/*
 * Checks how ArmoryManager keeps units, wounded, powers, formations, defence, production queues
 * and scout reports in step with server messages. Most tests push a reply and then a notification,
 * and read the manager to see whether the second replaced the first or was merged into it. The
 * queue test also covers RepackManager, whose refits run beside production with the same kind of
 * entry. The last two tests take scout reports through local storage, one of them across a
 * restart.
 */
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RepackManager.h"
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
    // An amount of 0 is stored as such and the unit keeps its entry, while units that are not
    // listed keep their amounts.
    push(WeaponInfoNotify{.weaponList = {{11010001, 0}}});
    EXPECT_THAT(armory().getWeaponData(), ElementsAre(FieldsAre(11010001, 0), FieldsAre(12010001, 6)));
    push(WeaponInfoRsp{.weaponList = {{13010001, 2}}});
    EXPECT_THAT(armory().getWeaponData(), ElementsAre(FieldsAre(13010001, 2)));
}

TEST_F(Armory, LaterMessagesChangeOnlyWhatTheyList) {
    push(WeaponInfoRsp{.injuredList = {{11010001, 3}, {12010001, 4}}});
    push(WeaponInjuredNotify{{{11010001, 5}}});
    EXPECT_THAT(armory().getInjureWeaponData(), ElementsAre(FieldsAre(11010001, 5), FieldsAre(12010001, 4)));

    push(WeaponPowerListRsp{{{.id = 11010001, .power = 777}}});
    // Even a reply only adds to the known powers, so an empty one leaves 777 in place. A unit
    // without a pushed power falls back on the value in its table row.
    push(WeaponPowerListRsp{});
    EXPECT_EQ(armory().getWeaponPower(11010001), 777);
    EXPECT_EQ(armory().getWeaponPower(12010001), armory().getWeaponCfgById(12010001)->zhanli);

    push(WeaponFormationRsp{{{.id = 2, .shipIndex = 1}}});
    // The plan with id 2 has to survive a reply that lists only id 3.
    push(WeaponFormationRsp{{{.id = 3}}});
    EXPECT_THAT(armory().getFangAn(2), Pointee(Field(&WeaponFormation::shipIndex, 1)));

    push(WeaponDefInfoRsp{.commanderId = 5, .shipIndex = 1});
    push(DefWeaponNotify{.commanderId = 6, .shipIndex = 2});
    EXPECT_THAT(armory().getDefenceInfo(), FieldsAre(IsEmpty(), 6, IsEmpty(), 2));
}

TEST_F(Armory, TheQueuesFollowTheirPushesAndOnlyMadeUnitsAreAnnounced) {
    // Status 0 waits, 1 runs and 2 has ended. The number after an entry in a push gives the
    // reason: 2 for finished, 3 for cancelled.
    const auto entry = [](UInt32 index, UInt16 status, UInt16 buildId = 102) {
        return ProduceUnit{buildId, 11010001, 20, status, 60, 60, index};
    };
    const auto queue = [] {
        String told;
        for (const auto& each : armory().getProduceUnitsByBuildId(102)) {
            told += join(each.unit.index, ":", each.unit.status, " ");
        }
        return told;
    };
    listenTo({EventName::ARMORY_PRODUCE_COMPLETE});
    // Entry 2 belongs to building 103 and must not turn up in the queue of 102.
    push(ProducerInfoRsp{{entry(3, 0), entry(2, 1, 103), entry(1, 1)}});
    push(ProduceNotify{entry(4, 0)});
    push(ProduceNotify{entry(1, 2), 3});  // cancelled
    // Index 9 was never queued, so news of its end must neither add an entry nor remove another.
    push(ProduceNotify{entry(9, 2), 3});
    EXPECT_EQ(queue(), "3:0 4:0 ");

    wait(5);
    // The 60 seconds run from this push and not from the time the entry was queued: after 10 more
    // seconds 50 are left, not 45.
    push(ProduceNotify{entry(3, 1)});
    wait(10);
    EXPECT_EQ(queue(), "3:1 4:0 ");
    EXPECT_NEAR(armory().getProduceUnitsByBuildId(102).at(0).left().seconds(), 50, 0.5);

    // The refit has the same index 3 as the running production. Its end shows a message of its own
    // but removes nothing from the production queue and raises no production event.
    push(ReformInfoRsp{{entry(3, 1, 104)}});
    push(ReformNotify{entry(3, 2, 104), 2});
    EXPECT_THAT(the<RepackManager>().getRepackList(), IsEmpty());
    EXPECT_TRUE(waitUntil([this] { return sees("×20改装完成"); }, 1));
    EXPECT_THAT(heard, IsEmpty());

    push(ProduceNotify{entry(3, 2), 2});
    EXPECT_EQ(queue(), "4:0 ");
    EXPECT_TRUE(waitUntil([this] { return sees("×20生产完成"); }, 1));
    // One event in all: neither cancellation nor the refit raised any.
    EXPECT_THAT(heard, SizeIs(1));
}

TEST_F(Armory, FreshScoutReportsOutliveARestart) {
    const auto sentAt = static_cast<UInt32>(serverTime());
    // The quotes and the Chinese character in the name show that the stored text is escaped and
    // read back unchanged.
    armory().saveScoutReportInfo({.pos = 1002, .unitList = {{3, 11010001, 20}}, .name = "\"敌\"", .sendTime = sentAt});
    // At 660 seconds this report is too old: loading must not hand it out and must also leave it
    // out of the stored text.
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
    // The text breaks off in the middle of a table. Loading has to cope with that and must not
    // write over what it could not read.
    storage().setText("ScoutReports", "{[1] = ");
    armory().loadScoutReportInfo();
    EXPECT_EQ(storage().getText("ScoutReports"), "{[1] = ");
}

}  // namespace
}  // namespace ovri
