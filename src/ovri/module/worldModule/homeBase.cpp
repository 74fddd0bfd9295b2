/*
 * Turns server messages and local events into changes to the buildings, carriers and figures of
 * the home base. keepHomeBaseCurrent subscribes the owner to them group by group. Handlers find a
 * building by its slot at the moment they run: update calls a single method on it, redraw gives it
 * its whole data again, and both do nothing if the slot is empty. Nothing is stored here, so the
 * managers must already hold the new data when a handler reads them.
 */
#include "ovri/module/worldModule/homeBase.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/ShipEffectData.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/General.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Prison.h"
#include "ovri/net/Proto/Rank.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/net/Proto/Weapon.h"
#include "ovri/util/Colours.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/NanMinBuilding.h"
#include "ovri/world/obj/ProsperityBuilding.h"
#include "ovri/world/obj/ShipBuilding.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr int START_SOUND = 3006, COMPLETE_SOUND = 3007, CARRIER_SOUND = 3102;
constexpr int WAR_CENTRE = 121;
constexpr std::string_view FIGHT_SCREEN = "FightMod";

SceneManager& scene() {
    return the<SceneManager>();
}

MainBuilding* building(Int64 slot) {
    return scene().getObj<MainBuilding>(slot);
}

void update(Int64 slot, void (MainBuilding::*sign)()) {
    if (MainBuilding* standing = building(slot)) (standing->*sign)();
}

// Makes a handler that looks the building up anew at each call, so it stays valid when the object
// in the slot is replaced.
Callback updating(Int64 slot, void (MainBuilding::*sign)()) {
    return [=] { update(slot, sign); };
}

void redraw(Int64 slot) {
    if (MainBuilding* standing = building(slot)) standing->setData(slot, the<BuildManager>().getBuildDataById(slot));
    // The name of the first in the ranking is not in the build data, so it is set again after the
    // building has been given that data.
    if (slot == BUILDING_JUNGONG) updateRankFirstInfo();
}

// Buildings

void announceEnd(Int64 slot) {
    const auto& buildings = the<BuildManager>();
    const int level = buildings.levelOf(slot);
    // The type is tested first, since a finished clearing leaves an empty lot and has no building
    // to name. After that, level 1 reads as a completed building, and level 5 as an upgrade to 5.
    if (buildings.typeOf(slot) == BUILD_TYPE_EMPTY_LOT) return showKey("build_cleared");
    level > 1 ? showKey("build_upgraded", buildings.nameOf(slot), level)
              : showKey("build_complete", buildings.nameOf(slot));
}

void announce(Int64 slot, int reason) {
    if (reason == BuildChange::FINISHED) announceEnd(slot);
    if (reason == BuildChange::CANCELLED) showKey("build_cancel");
    if (reason == BuildChange::SPED_UP) showKey("build_speed");
    if (reason == BuildChange::DISMANTLED) showKey("build_dismantle");
    // Only reasons that count as an upgrade get the effect and the sound. The others end with
    // their message.
    if (!BuildChange::isUpgrade(reason)) return;
    update(slot, &MainBuilding::showCompleteEffect);
    playAudio(COMPLETE_SOUND);
}

/// What the new level of the control centre has unlocked.
void announceNewBuilding(const BuildData& centre) {
    const BuildLevelCfg* level = the<BuildManager>().getBuildCostCfg(centre.type, centre.lv);
    // A level without a row, or with a jiesuo_type of 0, unlocks nothing.
    if (level && level->jiesuo_type != 0) the<GuideManager>().toOpenNewBuilding(level->jiesuo_type);
}

void notifyUpgradeComplete(const BuildUpgrateNotify& push) {
    for (const BuildData& record : push.buildDatas) {
        // This and the carriers below are handled before the lookup of the slot, so they do not
        // depend on its row.
        if (record.type == BUILD_TYPE_CONTROL && BuildChange::isUpgrade(push.reason)) announceNewBuilding(record);
        if (record.id == BUILDING_SHIP && record.lv == 1) scene().initShip();
        const JianZhuCfg* slot = the<BuildManager>().getBuildingCfgById(record.id);
        if (!slot) continue;
        if (building(slot->id)) {
            // The new data goes in first, so that the message and the completion effect come on a
            // building that already shows it.
            redraw(slot->id);
            announce(slot->id, push.reason);
        } else if (slot->show_lv <= the<BuildManager>().getControlCenterLv() &&
                   scene().getSceneId() == SceneId(slot->scene_id)) {
            // The slot has nothing on it yet. It is filled only if the control centre is high
            // enough and the slot's own scene is on show: with a show_lv of 5 it stays bare at
            // centre level 4 and is filled at 5.
            scene().placeBuilding(*slot);
        }
    }
    updateRankFirstInfo();
}

void updateBuildingAvatarInfo() {
    redraw(BUILDING_CONTROL);
    if (auto* monument = scene().getObj<ProsperityBuilding>(BUILDING_PROSPERITY)) monument->updateProsperity();
}

// Takes the smallest step that covers each changed attribute, down to a single badge or picture.
// Only a new player level sets up all the main buildings again, and it ends the loop, so
// attributes after it in the list are not looked at.
void notifyPropertyChange(const PlayerAttrNotify& push) {
    for (const auto& change : push.attrList) {
        if (change.key == Attribute::PROSPERITY || change.key == Attribute::PROSPERITY_LEVEL)
            updateBuildingAvatarInfo();
        if (change.key == Attribute::LEGION_EMBLEM) update(BUILDING_TEAM, &MainBuilding::addTeamPic);
        if (change.key == Attribute::RANK) update(BUILDING_CONMMANDER, &MainBuilding::updateTanHao);
        if (change.key == Attribute::LEVEL) {
            scene().initMainBuilding();  // which covers whatever else has changed
            return updateRankFirstInfo();
        }
    }
}

void followUpgrades(Owner& world) {
    world.addEvent<BuildUpgrateRes>([](const BuildUpgrateRes& reply) {
        // Any other result leaves the building as it stands, without a sound.
        if (reply.result != 1) return;
        playAudio(START_SOUND);
        redraw(reply.buildData.id);
    });
    // At a low level, so that handlers of a higher one have taken in the push first: the code
    // reads levels, types and names from the BuildManager.
    world.addEvent<BuildUpgrateNotify>(notifyUpgradeComplete, EventLevel::LOW_LEVEL);
    world.addEvent(EventName::BUILD_HELPED, [](Int64 slot) { update(slot, &MainBuilding::refreshBuildState); });
    world.addEvent<CorpsHelpNotify>([](const CorpsHelpNotify& push) {
        if (push.type == TeamManager::HELP_BUILDING) return update(push.buildId, &MainBuilding::refreshTime);
        // Help of any other type is shown on the research building and needs no slot from the
        // push.
        update(GameDef::BUILDING_RESEARCH, &MainBuilding::updateBuildingProgress);
    });
}

void followBadges(Owner& world) {
    // The messages behind these handlers are not passed on. Each is only a cue for the building to
    // work out its badge again.
    const auto badgeOf = [](Int64 slot) { return updating(slot, &MainBuilding::updateTanHao); };
    world.addEvent(EventName::FRD_CAN_ACTIVE, badgeOf(BUILDING_PROSPERITY));
    world.addEvent(EventName::RESEARCH_AGENT_LIST_CHANGE, badgeOf(BUILDING_RESEARCH));
    world.addEvent(EventName::EQUIP_MAIN_ICON_NUM_CHANGE, badgeOf(BUILDING_EQUIP));
    addEvents<PrisonerInfoRsp, PrisonerInfoNotify, PrisonerNotify, PrisonerReleaseRsp, PrisonerKillRsp,
              PrisonerCapitulateRsp>(world, badgeOf(BUILDING_PRISONER));
    addEvents<ChapterFinishNotify, GeneralRecruitRsp, GeneralDrawPrizesRsp, GeneralDrawRsp>(
        world, badgeOf(BUILDING_CONMMANDER));
}

void followSigns(Owner& world) {
    constexpr auto PROGRESS = &MainBuilding::updateBuildingProgress;
    world.addEvent<ProduceNotify>([](const ProduceNotify& push) { update(push.updateUnit.buildId, PROGRESS); });
    world.addEvent(EventName::RESEARCH_TECH_LIST_CHANGE, updating(BUILDING_RESEARCH, PROGRESS));
    world.addEvent<DiyProductionNotify>(updating(BUILDING_DIY, PROGRESS));

    world.addEvent<PlayerAttrNotify>(notifyPropertyChange);
    world.addEvent(EventName::ROLE_MORALE_CHANGE, updating(BUILDING_JUNGONG, &MainBuilding::upateFacePic));
    world.addEvent<TopPlayerInfoNotify>(updateRankFirstInfo);
    addEvents<ActStateNotify, ActStateListRsp, TimeTriggerNotify>(world, [] { redraw(WAR_CENTRE); });
    // An apType of 0 redraws the building with its commander, 1 takes the commander's picture off,
    // and other values change nothing.
    world.addEvent<GeneralAppointRsp>([](const GeneralAppointRsp& reply) {
        if (reply.apType == 0) redraw(reply.buildId);
        if (reply.apType == 1) update(reply.buildId, &MainBuilding::removeCommanderPic);
    });
    addEvents<ProsperRecoverRsp, ProsperActivateRsp>(world, updateBuildingAvatarInfo);
    addEvents<CorpsInfoRsp, CorpsCreateRsp, CorpsQuitRsp, CorpsKickoutNotify, CorpsLvUpRsp>(
        world, updating(BUILDING_TEAM, &MainBuilding::addTeamPic));
    world.addEvent(EventName::BUILDING_NAME_VISIBLE_CHANGE, [] {
        // The option is read when the event comes, so the event needs to carry no value.
        scene().setBuildingNameVisible({.alwaysShow = the<InstallManager>().isOn(GameOption::BuildingNames)});
    });
}

// Weapons, carriers and refugees

/// Outlined, since the parade ground is as light as some of the qualities.
void showWeaponCount(const WeaponCount& gain) {
    const auto* spot = the<WorldManager>().getWeaponPosById(gain.weaponId);
    const auto* weapon = the<ArmoryManager>().getWeaponCfgById(gain.weaponId);
    // Without a place or a row for the weapon, or away from the home base, the gain passes without
    // a label.
    if (!spot || !weapon || scene().getSceneId() != SceneId::Home) return;
    constexpr double RISE = 30, ABOVE_BUILDINGS = 9999;
    constexpr Outline EDGE{.width = 2};
    const auto label = put<UIRichText>(
        scene().getObjContainer(),
        {.size = 20, .x = spot->pos.x, .y = spot->pos.y + RISE, .anchor = CENTER, .z = ABOVE_BUILDINGS});
    label->setTable({RichTextRun{.text = weapon->name + " ", .colour = qualityColour(weapon->pinzhi), .outline = EDGE},
                     RichTextRun{.text = join("+", gain.count), .outline = EDGE}});
    // The rise takes 1 and so do the wait and the fade, 0.5 + 0.5, so both end together. The label
    // starts 30 above the weapon's spot, fades out at 60 and then removes itself.
    label->run(sequence({together({moveBy(1, {0, RISE}), sequence({wait(0.5), fadeOut(0.5)})}), leave()}));
}

/// The berth, if it is there and has a carrier.
ShipBuilding* redrawCarrier(int index) {
    // Berths are filed under a text id: index 2 is found as ship_2.
    auto* berth = scene().getObj<ShipBuilding>(join("ship_", index));
    const ShipData* carrier = the<ShipManager>().getShipDataByIndex(index);
    if (!berth || !carrier) return nullptr;
    berth->setData(carrier, index);
    return berth;
}

void rspBuyShip(const ShipBuyRsp& reply) {
    ShipBuilding* berth = redrawCarrier(reply.info.index);
    // With no berth on show there is nothing to sail in, so the sound, the camera move and the
    // effect screen are skipped as well.
    if (!berth) return;
    berth->runIn();
    playAudio(CARRIER_SOUND);
    // The berth's position is without zoom, while focusToPt takes zoomed pixels: x = 500 under a
    // zoom of 0.8 becomes 400.
    scene().focusToPt(berth->position() * scene().getScale());
    open("ShipEffectMod", ShipEffectData{.isBack = true});
}

void followFigures(Owner& world) {
    world.addEvent<WeaponInfoNotify>([] { scene().initWeapon(); });
    world.addEvent(EventName::SHOW_WEAPON_COUNT, showWeaponCount);

    world.addEvent<ShipInfoNotify>([](const ShipInfoNotify& push) { redrawCarrier(push.index); });
    world.addEvent<ShipUpgradeRsp>([](const ShipUpgradeRsp& reply) { redrawCarrier(reply.index); });
    world.addEvent<ShipBuyRsp>(rspBuyShip);
    world.addEvent(EventName::VIP_LEVEL_CHANGE, [] { scene().initShip(Tutorial::Ignored); });

    world.addEvent<RefugeeBornNotify>([](const RefugeeBornNotify& push) {
        for (const UInt32 id : push.idList) scene().placeRefugee(id);
    });
    world.addEvent<RefugeeRewardRsp>([](const RefugeeRewardRsp& reply) {
        // The refugee may not be in the scene, in which case the reply shows nothing.
        if (auto* refugee = scene().getObj<NanMinBuilding>(reply.id)) refugee->showBubble();
    });
}

// Battles

void stopMusic() {
    // Stops both pieces, which spares the callers from knowing which of them is playing.
    for (const int music : {MAIN_CITY_BACKMUSIC, THE_WORLD_BACKMUSIC}) the<AudioManager>().stopAudio(music);
}

// Opens the window for a completed task that is still waiting, if there is one. While a guide runs
// it does nothing, so the task stays with the TaskManager.
void announceHeldTask() {
    if (the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE) return;
    if (const auto task = the<TaskManager>().getTaskCompleteId()) open("TaskCompleteMod", *task);
}

// Hears of every screen that unloads and acts on the battle's alone. The music follows the scene
// that the battle was laid over, and a task completed in the meantime is announced now.
void closeSpecialMod(const String& screen) {
    if (screen != FIGHT_SCREEN) return;
    stopMusic();
    playAudio(scene().getSceneId() == SceneId::Home ? MAIN_CITY_BACKMUSIC : THE_WORLD_BACKMUSIC);
    announceHeldTask();
}

void followBattles(Owner& world) {
    world.addEvent(Modulable::LOADED, [](const String& screen) {
        if (screen == FIGHT_SCREEN) stopMusic();
    });
    world.addEvent(Modulable::UNLOADED, closeSpecialMod);
    world.addEvent(EventName::GAIN_HOLD_ENDED, [] {
        // During a battle this is left to closeSpecialMod, which announces the task once the
        // battle screen has gone.
        if (!the<FightManager>().isFighting()) announceHeldTask();
    });
}

}  // namespace

void keepHomeBaseCurrent(Owner& world) {
    followUpgrades(world);
    followBadges(world);
    followSigns(world);
    followFigures(world);
    followBattles(world);
}

// Needs both the hall in the scene and a known first player, and otherwise does nothing. It can
// therefore be called at any time, and is called again when the building is redrawn or
// TopPlayerInfoNotify arrives.
void updateRankFirstInfo() {
    const TopPlayerInfo* first = the<RoleManager>().getRankFirstInfo(RANK_FIRST_JUNGONG);
    if (MainBuilding* hall = building(BUILDING_JUNGONG); hall && first) hall->setFirstNameString(first->name);
}

}  // namespace ovri
