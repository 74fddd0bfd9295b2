/*
 * Decides whether a screen may open by looking its name up in a table of gates and asking whether
 * the building behind it stands. A screen without a gate is let through. The questions about
 * buildings end in stands(), which is handed the function that explains a refusal, because the
 * legion house is explained by other rules than the rest. Legion screens ask for a membership
 * after that, and checkTeamMod() opens a screen itself besides answering.
 */
#include "ovri/module/common/manager/ModuleOpenCheckManager.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/TabData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/findBy.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

using namespace GameDef;

struct Gate {
    std::string_view screen;
    int slot;  // BUILDING_TEAM also asks for a membership
};

constexpr Gate GATES[] = {
    {"TeamMod", BUILDING_TEAM},
    {"TeamStoreMod", BUILDING_TEAM},
    {"JTChapterMod", BUILDING_TEAM},
    {"TeamWelfareLookMod", BUILDING_TEAM},
    {"TeamWelfareMod", BUILDING_TEAM},
    {"TechMod", BUILDING_TEAM},
    {"TeamDonateMod", BUILDING_TEAM},
    {"TeamInformationMod", BUILDING_TEAM},
    {"TeamLogoMod", BUILDING_TEAM},
    {"TeamCityMod", BUILDING_TEAM},
    {"CityWarReportMod", BUILDING_TEAM},
    {"EquipMod", BUILDING_EQUIP},
    {"ArenaMod", BUILDING_ARENA},
    {"ArenaExchangeMod", BUILDING_ARENA},
    {"CommanderListMod", BUILDING_CONMMANDER},
    {"PrisonerCampMod", BUILDING_PRISONER},
};

// The player's level is blamed without a check once the control centre is high enough, so call
// this only for a slot that is locked. With lv_1 = 5, a centre at 4 gives the tip with 5, and a
// centre at 5 gives the one with lv_2.
void tellWhyScreenIsLocked(const JianZhuCfg& slot) {
    if (the<BuildManager>().getControlCenterLv() < slot.lv_1) return showKey("equip_open_tip", slot.lv_1);
    showKey("armory_selfLv", slot.lv_2);
}

void tellWhyLegionHouseIsLocked(const JianZhuCfg& slot) {
    tellWhyLocked(slot, "common_10044");
}

/// Who is at home sees at once where it is to be built.
void leadToSite(const JianZhuCfg& slot) {
    showKey("commanderList_1044", slot.name);
    const auto* scenes = installed<SceneManager>();
    if (scenes && scenes->getSceneId() == SceneId::Home)
        dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = {slot.coordinate[0], slot.coordinate[1]}, .time = 0.3});
}

// A building record at level 0 counts as a free site, and the player is led to it. No record at
// all means that the slot is still locked, and tellWhy names the reason. A slot without a table
// row is refused silently.
bool stands(int slot, void (*tellWhy)(const JianZhuCfg&)) {
    const BuildData* building = the<BuildManager>().getBuildDataById(slot);
    if (building && building->lv > 0) return true;
    const auto* site = row<JianZhuCfg>(slot);
    if (!site) return false;
    building ? leadToSite(*site) : tellWhy(*site);
    return false;
}

}  // namespace

bool ModuleOpenCheckManager::checkModOpen(const ModuleRow& screen) const {
    const auto* gate = findBy(GATES, &Gate::screen, screen.moduleName);
    if (!gate) return true;
    return gate->slot == BUILDING_TEAM ? mayEnterLegion() : checkModOpenStatus(gate->slot);
}

bool ModuleOpenCheckManager::checkModOpenStatus(int slot) const {
    return stands(slot, tellWhyScreenIsLocked);
}

bool ModuleOpenCheckManager::legionHouseStands() const {
    return stands(BUILDING_TEAM, tellWhyLegionHouseIsLocked);
}

// The house is asked about first, so a player who lacks both hears about the building alone.
bool ModuleOpenCheckManager::mayEnterLegion() const {
    if (!legionHouseStands()) return false;
    const bool member = the<RoleManager>().isInGroup();
    if (!member) showKey("team_1161");
    return member;
}

bool ModuleOpenCheckManager::checkTeamMod(int modId, int index) const {
    if (!legionHouseStands()) return false;
    const bool member = the<RoleManager>().isInGroup();
    // False comes back here although a screen has been opened, unlike the false above, after which
    // there is only a tip.
    open(member ? ScreenName(modId) : "CreateTeamMod", TabData{index});
    return member;
}

// The day is what remains when both levels are met; it is not checked here, so a slot that is
// already open would be given a day too.
void tellWhyLocked(const JianZhuCfg& slot, std::string_view centreTip) {
    if (the<RoleManager>().getLevel() < slot.lv_2) return showKey("armory_selfLv", slot.lv_2);
    if (the<BuildManager>().getControlCenterLv() < slot.lv_1) return showKey(centreTip, slot.lv_1);
    showKey("armory_openServer", slot.day);
}

MANAGER(ModuleOpenCheckManager)

}  // namespace ovri
