/*
 * Runs the troop window with its four tabs and the badges on two of them. doLoad copies the target
 * into _data, which the tabs' closures read when they make a page. Troop and repair events recount
 * the badges. The guide's event and the two button getters reach through to the troop page, if
 * there is one.
 */
#include "ovri/module/armyModule/ArmyModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/armyModule/page/ArmyActionPage.h"
#include "ovri/module/armyModule/page/ArmyRepairPage.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"

namespace ovri {

void ArmyModule::initUI() {
    setTitle("部队");
    hideBottomBg();
    // The order of the tabs has to match ArmyData::Tab, which counts from 1 and is used to open,
    // mark and find them.
    addTab("设置部队", [this] { return makePage<ArmySettingPage>(_data.troopPage(), _data); });
    addTab("执行任务", [this] { return makePage<ArmyActionPage>(); });
    addTab("修理", [this] { return makePage<ArmyRepairPage>(_data); });
    addTab("保存方案", [this] { return makePage<ArmySettingPage>(ArmyPage::Plans, _data); });
}

void ArmyModule::registerAll() {
    addEvents<TaskTroopRsp, TaskTroopNotify, WeaponInjuredNotify, FixInjuredRsp, SweepFixInjuredRsp>(
        *this, [this] { showBadges(); });
    addEvent(EventName::GUIDE_MAX_POWER, [this] {
        if (ArmySettingPage* troops = troopPage()) troops->onMaxPower();
    });
}

void ArmyModule::doLoad(const LoadData& data) {
    const auto* given = data.as<ArmyData>();
    // Opened without a target, the window falls back to the defaults, the troop tab against
    // Defence, instead of keeping the previous target.
    _data = given ? *given : ArmyData{};
    showBadges();
    // A page serves one target, so every opening gets new ones.
    openTab(_data.tabId, ++_opening);
}

void ArmyModule::showBadges() {
    setUnread(ArmyData::TASKS, the<WorldManager>().getTaskTroopSize());
    setUnread(ArmyData::REPAIR, std::ssize(the<ArmoryManager>().getInjureWeaponData()));
}

ArmySettingPage* ArmyModule::troopPage() const {
    // The first tab makes an ArmySettingPage, so the cast holds; a null page stays null, which
    // callers check.
    return static_cast<ArmySettingPage*>(page(ArmyData::SET_TROOPS));
}

Ref<UIPushButton> ArmyModule::getMaxPowerBtn() const {
    return troopPage() ? troopPage()->getMaxBtn() : nullptr;
}

Ref<UIPushButton> ArmyModule::getJiangLingBtn() const {
    return troopPage() ? troopPage()->getJiangLingBtn() : nullptr;
}

SCREEN(ArmyModule)

}  // namespace ovri
