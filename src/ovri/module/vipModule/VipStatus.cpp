/*
 * Builds the VIP header once in the constructor and fills it in refresh(), which reads the role
 * and VIP managers anew and stores none of their figures. Badge, bar, button and trial nodes stay
 * for the header's life, while the two text lines are replaced at each refresh. The constructor
 * sets no level or progress, so the owner has to call refresh() after creating the header and
 * whenever those figures change. The trial countdown calls it by itself when it ends.
 */
#include "ovri/module/vipModule/VipStatus.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/module/vipModule/VipBadge.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double SMALL_BADGE = 0.6;
constexpr double BADGE_X = 92, MIDDLE_X = 325, BUTTON_X = 552;

}  // namespace

Ref<Node> putVipLines(Borrowed<Node> parent, int wanted) {
    const VipManager& vip = the<VipManager>();
    // The default of 0 is lifted to the next level and a wish above the top is cut. With next
    // level 4 and maximum 12, 0 gives 4, 7 stays 7 and 20 gives 12.
    const int level = std::clamp(wanted, vip.nextLevel(), vip.getMaxLv());
    auto lines = put<Column>(parent, {.gap = 8});

    auto needed = put<ButtonRow>(lines, {.gap = 4});
    if (vip.isMyVipMax()) {
        put<Text>(needed, {.text = getLang("vipMaxLv"), .style = Text::GOLD});
    } else {
        // Experience counts as a running total: a level at 1000 with 400 earned leaves 600. The
        // floor of 0 keeps a negative amount out of the text.
        const Int64 missing = std::max<Int64>(vip.expOf(level) - the<RoleManager>().getVipExp(), 0);
        put<Text>(needed, {.text = getLang("vip_add", missing)});
        put<VipBadge>(needed, {.level = level, .scale = SMALL_BADGE});
    }

    auto gained = put<ButtonRow>(lines, {.gap = 4});
    put<Text>(gained, {.text = getLang("vip_get")});
    put<VipBadge>(gained, {.level = 0, .scale = SMALL_BADGE});
    put<Text>(gained, {.text = getLang("vip_zhi")});
    put<VipBadge>(gained, {.level = level, .scale = SMALL_BADGE});
    put<Text>(gained, {.text = getLang("vip_Privilege")});
    lines->arrange();
    return lines;
}

VipStatus::VipStatus(const Options& options) {
    setSize({WIDTH, HEIGHT});
    setAnchor(CENTER);
    putPlate(*this, {WIDTH, HEIGHT});
    _badge = put<VipBadge>(*this, {.scale = 1.4, .x = BADGE_X});
    _progress = put<Bar>(
        *this,
        {.image = "#common/progress2.png", .labelSize = 16, .x = MIDDLE_X, .y = 108, .width = 290, .height = 26});
    _button = put<UIPushButton>(*this, options.button);
    _button->setPosition({BUTTON_X, HEIGHT / 2});
    _trial = put<Node>(*this, {.x = BADGE_X});
    put<Text>(_trial, {.text = getLang("vip_trial"), .style = Text::MUTED, .align = Align::Centre, .y = 60});
    _trialLeft = put<Countdown>(_trial, {.colour = LABEL_COLOR_BLUE, .y = 34, .done = [this] { refresh(); }});
}

void VipStatus::refresh() {
    const RoleManager& role = the<RoleManager>();
    const VipManager& vip = the<VipManager>();
    _badge->setLevel(role.getVipLevel());
    _progress->show(role.getVipExp(), vip.nextLevelExp());
    // putVipLines() adds a new node to the header, so the former one must go first or both would
    // be drawn over each other.
    if (_lines) _lines->dispose();
    _lines = putVipLines(*this);
    _lines->setPosition({MIDDLE_X, 80});

    const auto trialEnd = vip.trialEnd();
    // During a trial the badge rises to the bar's height, 108, which leaves room for the trial
    // texts at 60 and 34. Otherwise it sits in the middle, at 73.
    _badge->setY(trialEnd ? _progress->y() : HEIGHT / 2);
    _trial->setVisible(trialEnd.has_value());
    trialEnd ? _trialLeft->start(TimeLeft::until(*trialEnd, serverTime), 0) : _trialLeft->stop();
}

}  // namespace ovri
