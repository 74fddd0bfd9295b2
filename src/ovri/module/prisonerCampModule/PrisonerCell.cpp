#include "ovri/module/prisonerCampModule/PrisonerCell.h"

#include "engine/format.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr Size CARD{308, 330};
constexpr double MARGIN = 16, YARD_Y = 208, CLOCK_X = 50, FOOT_Y = 42;

}  // namespace

PrisonerCell::PrisonerCell() {
    setSize(CARD);
    const double middle = width() / 2, inner = width() - 2 * MARGIN;
    put<Section>(*this, {.x = middle, .fromTop = 0, .width = width(), .height = height()});
    _name = put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .x = middle, .fromTop = 28, .width = inner});
    put<Picture>(*this, {.file = "image/prisonerCamp/yard.png", .x = middle, .y = YARD_Y});
    _amount =
        put<Text>(*this, {.style = Text::GOLD, .size = 24, .align = Align::Right, .x = width() - 26, .y = 160, .z = 2});
    _origin =
        put<Text>(*this, {.align = Align::Centre, .wrap = true, .x = middle, .y = 128, .width = inner, .height = 50});

    put<Picture>(*this, {.file = "#common/icon_clock.png", .x = MARGIN + 14, .y = FOOT_Y});
    _clock =
        put<Countdown>(*this, {.x = CLOCK_X, .y = FOOT_Y, .anchor = CENTER_LEFT, .done = [this] { showClock(false); }});
    _over = put<Text>(*this, {.text = "--:--", .style = Text::MUTED, .x = CLOCK_X, .y = FOOT_Y});
    auto key = blueKey("deal", getLang("prisonerCamp_1012"),
                       [this] { dispatchEvent(EventName::PRISONER_OPEN_DEALALERT, _group); });
    key.x = 232;
    key.y = FOOT_Y;
    put<UIPushButton>(*this, key);
}

void PrisonerCell::show(const PrisonerInfo& group) {
    _group = group;
    const auto* unit = row<WuQiCfg>(group.weaponId);
    _name->setText(unit ? getQualityRGB(unit->pinzhi) + unit->name : "");
    _origin->setText(getLang("prisonerCamp_1002", verbatim(group.roleName), verbatim(group.battleName)));
    _amount->setText(join(group.amount));
    if (_figure) _figure->dispose();
    _figure =
        put<UnitFigure>(*this, {.unit = group.weaponId, .mirrored = true, .x = width() / 2, .y = YARD_Y - 12, .z = 1});

    const auto left = TimeLeft::until(static_cast<double>(group.captureTime), serverTime);
    left.over() ? _clock->stop() : _clock->start(left, 0);
    showClock(!left.over());
}

void PrisonerCell::showClock(bool runs) {
    _clock->setVisible(runs);
    _over->setVisible(!runs);
}

}  // namespace ovri
