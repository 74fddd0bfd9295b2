#include "ovri/module/quickBuildModule/view/QuickBuildCell.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/manager/goToSite.h"
#include "ovri/manager/speedUp.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/selectBuildModule/SelectBuildData.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double LINE_Y = 38, LINE_X = 133;
constexpr const char *UP = "#common/img_up.png", *FORWARD = "#common/img_goto.png";

BuildManager& buildings() {
    return the<BuildManager>();
}

}  // namespace

QuickBuildCell::QuickBuildCell() : ListRow({.width = 632, .height = 115}) {
    _model = putIcon<ModelView>({.width = 112, .height = 95});
    _clock = put<Picture>(*this, {.file = "#common/icon_clock.png", .x = LINE_X, .y = LINE_Y, .anchor = CENTER_LEFT});
    _time = put<Text>(*this, {.style = Text::NAME, .x = LINE_X + 34, .y = LINE_Y, .width = 260});
    _progress = put<Countdown>(*this, {.size = 20,
                                       .x = LINE_X + 34,
                                       .y = LINE_Y,
                                       .width = 220,
                                       .height = 18,
                                       .anchor = CENTER_LEFT,
                                       .done = [this] { showIdle(); },
                                       .tick = [this](Int64) { showOffer(); }});
    _second = put<UIPushButton>(
        *this, {.x = 482, .y = height() / 2, .width = 76, .height = 60, .click = [this] { onCancelClick(); }});
    _main = put<UIPushButton>(
        *this, {.x = 574, .y = height() / 2, .width = 84, .height = 60, .click = [this] { onSpeedClick(); }});
    _freeMark = put<Picture>(*this, {.file = "image/ArmyTask/free.png", .x = _main->x() + 22, .y = _main->y() + 32});
}

void QuickBuildCell::show(const BuildData& record) {
    _slot = record.id;
    setName(join("building", _slot));
    const bool stands = record.type != BUILD_TYPE_EMPTY_LOT && record.lv > 0;
    const String name = buildingName(record.id, record.type);
    setTitle(stands ? join(name, " ", getLang("common_role_level", record.lv)) : name);
    auto* type = buildings().getBuildingTypeCfg(record.type);
    _model->show(type ? type->model_id : 0);
    const bool runs =
        record.type != BUILD_TYPE_EMPTY_LOT && buildings().nextLevelOf(_slot) && buildings().secondsLeft(_slot) > 0;
    runs ? showRunning(record.totalTime) : showIdle();
}

void QuickBuildCell::showRunning(double totalTime) {
    _running = true;
    _time->setVisible(false);
    _progress->setVisible(true);
    _progress->start(buildings().timeLeft(_slot), totalTime);
    _second->setVisible(true);
    _second->setName("cancel");
    setSecondButton(BUTTON_RED, "#common/btn_close2.png");
    showOffer();
}

void QuickBuildCell::showOffer() {
    const SpeedUpOffer::Kind kind = speedUpOffer(_slot).kind;
    _freeMark->setVisible(kind == SpeedUpOffer::Kind::Free);
    if (kind == SpeedUpOffer::Kind::Help) return setAction("helped", "#common/img_help.png", true);
    setAction(kind == SpeedUpOffer::Kind::Free ? "free" : "jiaSu", FORWARD, true);
}

void QuickBuildCell::showIdle() {
    _running = false;
    _progress->stop();
    _progress->setVisible(false);
    _freeMark->setVisible(false);
    _time->setVisible(true);

    auto* next = buildings().nextLevelOf(_slot);
    const bool isLot = buildings().typeOf(_slot) == BUILD_TYPE_EMPTY_LOT;
    _second->setVisible(next && !isLot);
    _second->setName("info");
    setSecondButton(BUTTON_BLUE, "#common/img_tanhao.png");

    const auto tell = [this](String text, bool possible) {
        _time->setText(std::move(text), possible ? COLOR_WHITE : COLOR_6);
        setAction(possible ? "jianZao" : "", UP, possible);
    };
    if (isLot) return tell(getLang("task_1035"), true);
    if (!next) return tell(getLang("common_full"), false);
    if (buildings().levelOf(_slot) < 1) return tell(getLang("task_1038"), true);
    const String time = formatTime(static_cast<double>(getRealNeedTime(next->time, Work::Building)));
    const bool affordable = buildings().checkCanUpgrade(next);
    tell(affordable ? time : time + getLang("common_10016"), affordable);
}

void QuickBuildCell::setAction(const String& action, const String& picture, bool enabled) {
    if (_main->getIcon() && _main->name() == action) return;
    _main->setName(action);
    _main->setIcon(picture);
    setGray(_main, !enabled);
}

void QuickBuildCell::setSecondButton(const char* skin, const char* picture) {
    _second->setButtonImageAll(skin);
    _second->setIcon(picture);
}

void QuickBuildCell::onSpeedClick() {
    if (_running) {
        speedUp(_slot, "QuickBuildCell:jiaSu");
        return showOffer();
    }
    const JianZhuCfg& slot = *buildings().getBuildingCfgById(_slot);
    const Int64 type = buildings().typeOf(_slot);
    if (type == BUILD_TYPE_EMPTY_LOT) return open("SelectBuildMod", SelectBuildData{slot.change, slot.id});
    if (buildings().levelOf(_slot) < 1) {
        goToSite(_slot);
        return showKey("task_1039", slot.name);
    }
    buildings().reqBuildUpgrade(_slot, static_cast<Int16>(type));
}

void QuickBuildCell::onCancelClick() {
    if (!_running) {
        return the<AlertManager>().showBuildInfoTipsAlert("QuickBuildCell:onCancelClick", buildings().typeOf(_slot),
                                                          buildings().levelOf(_slot));
    }
    showAlert({.type = "QuickBuildCell:onCancel", .text = getLang("build_alert_cancel"), .today = true},
              [slot = _slot] { buildings().reqCancelBuildUpgrade(slot); });
}

}  // namespace ovri
