/*
 * Shows a running sweep in a popup. doLoad makes the SweepRun, which does the fighting and calls
 * showRun after each change; that redraws countdown, stop button and list of fights. The stock at
 * the foot follows the player's data through showStock instead. On closing, doUnLoad ends the run
 * and hands the units back.
 */
#include "ovri/module/sweepModule/SweepModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size BOX{SweepCell::WIDTH, 831};
constexpr double LIST_BOTTOM = 108, LIST_HEIGHT = 620, COUNTDOWN_Y = 754;
constexpr double NEAR_AN_END = 8;

Ref<Text> putStock(Node& box, const String& name, const String& icon, Point at) {
    constexpr double SIDE = 30;
    const auto picture = put<Picture>(box, {.file = icon, .x = at.x, .y = at.y});
    // Brings the longer side to 30: a picture of 60 by 40 gets the scale 0.5. The 1.0 prevents a
    // division by zero for a picture without size.
    picture->setScale(SIDE / std::max({1.0, picture->width(), picture->height()}));
    return put<Text>(box, {.name = name, .style = Text::NAME, .x = at.x + 22, .y = at.y, .width = 120});
}

}  // namespace

void SweepModule::registerAll() {
    addEvents<PlayerAttrNotify, ChapterCountNotify, ChapterCountRsp>(*this, [this] { showStock(); });
}

void SweepModule::doLoad(const LoadData& data) {
    const auto* order = data.as<SweepData>();
    // Without a known stage no run is made, and doUnLoad then has nothing to hand back.
    if (!order || !row<ZhanYiCfg>(order->id)) return close();
    // The run first calls back after its start delay, so the views that showRun needs are there by
    // then.
    _run = make<SweepRun>(*order, [this] { showRun(); });

    Popup& box = popup({.title = getLang("sweep_title"), .width = BOX.width, .height = BOX.height});
    _countdown = put<DigitRow>(box, {.x = BOX.width / 2, .y = COUNTDOWN_Y, .height = 36});
    _list = put<UIScrollView>(box, {.name = "fights",
                                    .direction = Direction::Vertical,
                                    .y = LIST_BOTTOM,
                                    .width = BOX.width,
                                    .height = LIST_HEIGHT});
    // The cells hang below the content's origin at negative heights, so the origin belongs at the
    // top edge of the list.
    _list->addScrollNode(make<Node>()).scrollTo({0, LIST_HEIGHT});
    // The list above is new on each opening; cells kept from an earlier one would not be in it.
    _cells.clear();
    _contentHeight = 0;
    putFoot(box);
    showStock();
    showRun();
}

void SweepModule::putFoot(Node& box) {
    _gold = putStock(box, "gold", "#common/gold.png", {46, 76});
    _crystal = putStock(box, "crystal", "#main/resource_icon_1.png", {206, 76});
    _attempts = putStock(box, "attempts", "#main/image_energy.png", {46, 38});
    _stop = put<UIPushButton>(box, {.name = "stop",
                                    .text = getLang("sweep_stop"),
                                    .skin = BUTTON_RED,
                                    .x = BOX.width - 96,
                                    .y = 56,
                                    .width = 140,
                                    .height = 56,
                                    .click = [this] { _run->stop(); }});
}

void SweepModule::doUnLoad(const LoadData&, Unload) {
    // _run is emptied first, so a stock update during the steps below finds no run. The local
    // reference keeps the order alive until the units are sent.
    const auto run = std::exchange(_run, {});
    if (!run) return;
    run->dispose();
    the<SweepManager>().stopSweep();
    dispatchEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI, {run->order().unitList});
}

void SweepModule::showRun() {
    using enum SweepRun::Phase;
    const SweepRun::Phase phase = _run->phase();
    _countdown->setVisible(phase == Running);
    _countdown->setNumber(_run->countdown());
    if (phase == Stopped || phase == Ended) {
        _stop->setButtonLabelString(phase == Stopped ? getLang("sweep_stopped") : getLang("sweep_ended"));
        setGray(_stop, true);
    }
    showFights();
}

void SweepModule::showFights() {
    // The cells hang from the content's origin, which rises as the list is scrolled.
    Node& content = *_list->getScrollNode();
    // Where the content stands when scrolled to its end. It reads _contentHeight at each call, so
    // the one at the bottom of the method gives the new end.
    const auto lastPlace = [this] { return std::max(LIST_HEIGHT, _contentHeight); };
    // This must be settled before the height is reset. With a height of 900 the content stands
    // between 620 and 900: below 628 or above 892 the list follows new fights, while at 700 the
    // player is reading and is left alone.
    const bool follows = content.y() < LIST_HEIGHT + NEAR_AN_END || content.y() > lastPlace() - NEAR_AN_END;
    const double before = std::exchange(_contentHeight, 0);
    for (std::size_t index = 0; index < _run->fights().size(); ++index) {
        // The run never removes a fight, so cell and fight share an index and only missing cells
        // are made.
        if (index == _cells.size()) _cells.push_back(put<SweepCell>(content, {.number = static_cast<int>(index) + 1}));
        _cells[index]->show(_run->fights()[index], _run->phase() == SweepRun::Phase::Running);
        _cells[index]->setY(-_contentHeight);
        // Read after show, so that a height changed by new results counts. Heights of 100 and 150
        // put the third cell at -250.
        _contentHeight += _cells[index]->height();
    }
    // showRun also comes with each tick of the countdown; without the test for a new height, each
    // tick would scroll the list.
    if (follows && _contentHeight != before) _list->scrollTo({0, lastPlace()});
}

void SweepModule::showStock() {
    // Updates can arrive when no run exists, before doLoad has made it or after doUnLoad has taken
    // it.
    if (!_run) return;
    const PlayerData& role = the<RoleManager>().record();
    _gold->setText(shortNumber(static_cast<double>(role.jinBi)));
    _crystal->setText(shortNumber(static_cast<double>(role.baoShi)));

    const auto& campaign = the<ChapterManager>();
    const Int32 type = campaign.getChapterTypeByBattleId(_run->order().id);
    // Stages of the main line show nengLiang out of its maximum. Other types show their own count,
    // such as 3/5, or nothing while no count is known.
    if (type == ZhangJieCfg::MAIN_LINE) return _attempts->setText(join(role.nengLiang, "/", role.nengLiangMax));
    const ChapterCountInfo* attempts = campaign.getChapterCountInfo(type);
    _attempts->setText(attempts ? join(attempts->curCount, "/", attempts->totalCount) : "");
}

SCREEN(SweepModule)

}  // namespace ovri
