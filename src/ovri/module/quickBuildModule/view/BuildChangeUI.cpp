#include "ovri/module/quickBuildModule/view/BuildChangeUI.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/Price.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double HEIGHT = 147, TEXT_X = 122, SIDE_X = 555, FOLD_RISE = 23;

AutoBuild autoBuild() {
    return the<BuildManager>().getAutoBuildInfo().value_or(AutoBuild{});
}

}  // namespace

BuildChangeUI::BuildChangeUI(const Options& options) : Node(options) {
    putContents();
    _fold = put<UIPushButton>(*this, {.name = "fold",
                                      .icon = "#common/arrow_down.png",
                                      .x = display::cx(),
                                      .y = HEIGHT + FOLD_RISE,
                                      .width = 120,
                                      .height = 42,
                                      .click = [this] { toggle(); }});
    _fold->getIcon()->setScale(0.75);
}

void BuildChangeUI::putContents() {
    _contents = putPlate(*this, {display::width(), HEIGHT});
    const auto frame = put<Picture>(_contents, {.file = "#common/item_bg.png", .x = 62, .y = HEIGHT / 2});
    put<Picture>(frame, {.file = "icon/skills/61000003.png", .x = frame->width() / 2, .y = frame->height() / 2});

    _title =
        put<Text>(_contents,
                  {.text = getLang("task_1014"), .style = Text::NAME, .size = 22, .x = TEXT_X, .y = 110, .width = 340});
    put<Text>(_contents, {.text = getLang("task_1016"), .x = TEXT_X, .y = 75});
    _gold = put<Text>(_contents, {.style = Text::MUTED, .x = TEXT_X, .y = 40, .width = 240});
    put<Price>(_contents, {.amount = commonSettings().zidongshengji, .x = 428, .y = 42});
    put<UIPushButton>(_contents, goldKey("buyTime", getLang("task_1019"), [this] { onBuy(); }))
        ->setPosition({SIDE_X, 42});

    _switch = put<Picture>(_contents, {.x = SIDE_X, .y = 108});
    _switch->setName("switch");
    _switch->onTouch([this](const Touch& touch) {
        if (touch.phase == Phase::Began && touch.takeTap()) onSwitch();
        return true;
    });
}

void BuildChangeUI::updateInfo() {
    _informed = true;
    _gold->setText(getLang("task_1017", the<RoleManager>().getJinBi()));
    showTime();
    if (!autoBuild().remainTime.over()) every("checkRemainTime", 1, [this] { showTime(); });
}

void BuildChangeUI::showTime() {
    const AutoBuild state = autoBuild();
    String title = getLang("task_1014");
    if (state.remainTime.over()) {
        cancel("checkRemainTime");
    } else {
        title += getLang("task_1015", formatTime(static_cast<double>(state.remainTime.wholeSeconds())));
    }
    _title->setText(title);
    _switch->setPicture(state.isOn() ? "image/common/btn_ON.png" : "image/common/btn_OFF.png");
}

bool BuildChangeUI::isOpen() const {
    return _contents->visible();
}

void BuildChangeUI::toggle() {
    _contents->setVisible(!isOpen());
    _fold->setY((isOpen() ? HEIGHT : 0) + FOLD_RISE);
    _fold->getIcon()->setFlipY(!isOpen());
    dispatchEvent(EventName::ARMORY_SHOW_CHANGE, isOpen());
}

void BuildChangeUI::onSwitch() {
    if (!_informed) return;
    if (autoBuild().remainTime.over()) return onBuy();
    the<BuildManager>().reqBuildSetAuto(!autoBuild().isOn());
}

void BuildChangeUI::onBuy() {
    if (!_informed) return;
    showAlert(
        {.type = "BuildChangeUI:onBuy", .text = getLang("task_1025", commonSettings().zidongshengji), .today = true},
        [] { the<BuildManager>().reqBuyAutoBuild(); });
}

}  // namespace ovri
