#include "ovri/module/mainModule/view/StatusIcons.h"

#include "engine/action.h"
#include "engine/animation.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/MainManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/ConditionIcons.h"
#include "ovri/module/screens.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using namespace GameDef;
using Slot = ConditionIcons::Slot;

constexpr Int64 SIREN = 3104;
constexpr double RIGHT_ROW_Z = 300;
constexpr int LEGION_CHANNEL = 3;
constexpr const char* ALARM_ICON = "alarm";
constexpr ConditionIcons::Layout ROW{.step = {-76, 0}}, COLUMN_IN_WINDOW{.step = {0, 60}, .scale = 0.7};

Slot slotOf(String name, const char* picture, std::function<bool()> shown, Callback click) {
    return {.shown = std::move(shown),
            .icon = {.btnName = std::move(name),
                     .iconUrl = join("#main/", picture, ".png"),
                     .offset = {-15, -15},
                     .click = std::move(click)},
            .made = [](MainIconCell& icon) { icon.setTouchSwallow(true); }};
}

std::function<bool()> runs(ActivityId id) {
    return [id] { return the<ActivityManager>().getActIconInfo(id) != nullptr; };
}

Slot warSlot(String name, const char* picture, ActivityId id, Callback click) {
    Slot slot = slotOf(std::move(name), picture, runs(id), std::move(click));
    slot.made = [](MainIconCell& icon) { icon.setTouchSwallow(true).playActiveEffect(); };
    return slot;
}

void stopSiren() {
    the<AudioManager>().stopAudio(SIREN);
}

Slot alarmSlot() {
    Slot slot = slotOf(
        ALARM_ICON, "btn_roleAlarm", [] { return !the<WorldManager>().getAlarmList().empty(); },
        [] { open("AlarmMod"); });
    slot.made = [](MainIconCell& icon) {
        icon.setTouchSwallow(true);
        put<Picture>(icon, {.file = "image/common/alarm_circle.png", .z = -1})
            ->run(forever(sequence({scaleTo(0, 1), fadeTo(0, OPAQUE), together({scaleTo(1, 7), fadeOut(1.5)})})));
    };
    slot.removed = stopSiren;
    return slot;
}

void openLegionWar() {
    the<RoleManager>().isInGroup() ? open("TeamSignUpMod") : showKey("teamBattle_1085");
}

void helpAll() {
    the<TeamManager>().reqCorpsHelpOther();
}

}  // namespace

StatusIcons::StatusIcons(const Options& options) : Node(options) {
    putLeftColumn();
    putRightRow();
}

void StatusIcons::dispose() {
    _right->dispose();  // it may lie on a window
    Node::dispose();
}

void StatusIcons::putLeftColumn() {
    const std::vector<Slot> slots{
        warSlot("cityWar", "btn_cityWar", ACTIVITY_CITYWAR_ID, [] { open("TeamCityMod", TabData{3}); }),
        warSlot("worldBoss", "btn_worldBoss", ACTIVITY_WORLDBOSS_ID, [] { the<WorldBossManager>().gotoWorldBoss(); }),
        warSlot("teamWar", "btn_teamWar", ACTIVITY_TEAMWAR_ID, openLegionWar),
        slotOf(
            "garrison", "btn_garrison1", [] { return !the<WorldManager>().getGarrisonList().empty(); },
            [] { open("GarrisonMod"); }),
        alarmSlot(),
    };
    // As many as there is room for below the queues; on a short screen the others stand beside them.
    constexpr double PITCH = 76, FIRST_Y = 310, QUEUES_FROM_TOP = 494;
    const int most = 1 + static_cast<int>((display::height() - QUEUES_FROM_TOP - FIRST_Y) / PITCH);
    _left = put<ConditionIcons>(*this, {.slots = slots,
                                        .layout = {.step = {0, PITCH}, .perRow = most, .rowStep = {85, PITCH}},
                                        .x = 45,
                                        .y = FIRST_Y});
    const Slot report =
        slotOf("cityWarReport", "btn_cityWarReport", runs(ACTIVITY_CITYWAR_ID), [] { open("CityWarReportMod"); });
    _report = put<ConditionIcons>(*this, {.slots = {report}, .x = 130, .y = 310});
}

void StatusIcons::putRightRow() {
    const Slot invite = slotOf(
        "invite", "icon_invite", [] { return !the<WorldManager>().getInviteList().empty(); },
        [] { open("BeInvitedMod"); });
    Slot help = slotOf(
        "help", "icon_friendlyHelp", [] { return the<TeamManager>().othersToHelp() > 0; }, helpAll);
    help.updated = [](MainIconCell& icon) { icon.setStackValue(the<TeamManager>().othersToHelp()); };
    const Slot alarm = slotOf(
        String(IconConst::TEAM_ALERT_ICON), "btn_alarm", [this] { return _legionAlarm; },
        [this] {
            open("ChatMod", ChatModData{.tabId = LEGION_CHANNEL});
            setLegionAlarm(false);
        });
    _right = put<ConditionIcons>(
        *this, {.slots = {invite, help, alarm}, .layout = ROW, .x = display::width() - 45, .y = 220, .z = RIGHT_ROW_Z});
}

void StatusIcons::refresh() {
    for (const auto& icons : {_left, _report, _right}) icons->refresh();
    updateCollectRewardsIcon();
}

void StatusIcons::onAlarmPushed() {
    const bool wasThere = _left->icon(ALARM_ICON);
    _left->refresh();
    MainIconCell* icon = _left->icon(ALARM_ICON);
    if (wasThere || !icon) return;

    const Point place = icon->position(), centre = display::centre() - _left->position();
    const Action land = call([this] {
        stopSiren();
        nextFrame("landed", [this] { _left->refresh(); });
    });
    icon->setPosition(centre - Point{0, 100});
    icon->run(sequence({moveTo(0.05, centre), scaleTo(0.1, 0.6), scaleTo(0.1, 1.2), scaleTo(0.1, 0.8), scaleTo(0.1, 1),
                        wait(1), moveTo(0.5, place), land}));
    showKeyWithBg("main_1020", "image/tips/tips_bg2.png");
    playAudio(SIREN);
}

void StatusIcons::setLegionAlarm(bool raised) {
    _legionAlarm = raised;
    _right->refresh();
}

void StatusIcons::resetIcons(Node* window) {
    (window ? window : this)->add(_right, RIGHT_ROW_Z);
    _right->setLayout(window ? COLUMN_IN_WINDOW : ROW);
}

void StatusIcons::updateCollectRewardsIcon() {
    if (the<MainManager>().getRewardInfo().empty()) {
        if (const auto box = std::exchange(_rewardBox, nullptr)) box->dispose();
        return;
    }
    if (_rewardBox) return;

    const auto box =
        put<Picture>(*this, {.file = "#box_close_1.png", .scale = 0.8, .x = display::cx(), .y = display::cy()});
    box->setName("rewardBox");
    playFrames(box, "box_close", {.interval = 0.1, .loop = true});
    put<Picture>(box, {.file = "#main/icon_medallion.png", .x = box->width() / 2, .y = 38, .z = -1});
    put<Picture>(box, {.file = "#main/icon_salary.png", .x = box->width() / 2, .y = 38});
    box->run(moveTo(0.3, {display::width() - 140, 325}));
    box->run(forever(sequence({wait(0.5), scaleTo(0.1, 1), scaleTo(0.1, 0.8)})));
    onTap(box, [] {
        if (the<MainManager>().getInfoObj(MOD_REWARDS_GRADE_ID)) open("GradeRewardMod");
    });
    _rewardBox = box;
}

}  // namespace ovri
