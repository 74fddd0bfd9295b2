#include "ovri/module/armyModule/cell/ArmyActionCell.h"

#include "engine/animation.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/troopOrders.h"
#include "ovri/module/armyModule/cell/ArmyActionInvite.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/placeText.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double BAND_HEIGHT = 108;
constexpr int LAST_LEVEL_WITH_HINT = 12;
constexpr std::string_view CLOCK = "clock";

String iconOf(const TaskTroopInfo& troop) {
    using namespace GameDef;
    switch (troop.type) {
        case TROOP_RES:
        case TROOP_GATHER:
            if (const auto* mine = the<WorldManager>().getPosInfo(static_cast<int>(troop.targetPos)).mine)
                return join("icon/items/", ITEM_GOLD + mine->leixing, ".png");
            break;
        case TROOP_PIRATE:
        case TROOP_FIGHT:
        case TROOP_ATTACK: return "image/wildWorld/wild_pirate_icon.png";
        case TROOP_GUARD:
        case TROOP_GUARDING: return "image/wildWorld/troop_zhujun_icon.png";
        case TROOP_RETURN: return "image/wildWorld/troop_return_icon.png";
    }
    return "image/wildWorld/troop_attack_icon.png";
}

}  // namespace

ArmyActionCell::ArmyActionCell() : _row(put<ListRow>(*this, {.anchor = BOTTOM_LEFT, .z = 1})) {
    const auto keys =
        _row->putAside<ButtonRow>({.buttons = {{.name = "detail",
                                                .skin = "image/budui/btn_detail.png",
                                                .click = [this] { the<WorldManager>().reqTaskTroopDetail(_troop.id); }},
                                               {.name = "order",
                                                .skin = "image/budui/btn_go.png",
                                                .click = [this] { orderTroop(_troop.id, _left); }}},
                                   .gap = 8});
    _order = refTo(keys->button("order"));
    _bar = _row->putUnder<Bar>({.labelSize = 16, .y = 14, .height = 24});

    _band = put<Picture>(*this, {.file = "#common/bg3.png",
                                 .insets = CELL_SCALE9_2,
                                 .width = ListRow::WIDTH,
                                 .height = BAND_HEIGHT + 6,
                                 .anchor = BOTTOM_LEFT});
    _rate = put<Text>(_band, {.x = 20, .y = 90, .width = ListRow::WIDTH - 40});
    for (double x = 16; auto& seat : _seats) seat = put<ArmyActionInvite>(_band, {.x = std::exchange(x, 319), .y = 10});
}

void ArmyActionCell::show(const TaskTroopInfo& troop) {
    _troop = troop;
    tag = troop.id;
    if (const auto hint = std::exchange(_hint, nullptr)) hint->remove();
    _row->setIcon(iconOf(troop));
    _row->setTitle(join(verbatim(troop.targetName), " Lv.", troop.targetLv, " ", placeText(troop.targetPos)));
    _order->setButtonImageAll(canBeRecalled(troop) ? "image/budui/btn_return.png" : "image/budui/btn_go.png");
    _bar->setBarImage(isFightingPirate(troop) ? "#common/progress3.png" : "#common/progress1.png");
    showBand();
    cancel(CLOCK);
    every(CLOCK, 1, {.delay = 0}, [this] { tick(); });
}

void ArmyActionCell::showBand() {
    const bool joint = isGathering(_troop) || isFightingPirate(_troop);
    _band->setVisible(joint);
    _row->setY(joint ? BAND_HEIGHT : 0);
    setSize({ListRow::WIDTH, _row->y() + ListRow::HEIGHT});

    const Int32 members = _troop.corpsMemberTtl;
    if (isGathering(_troop)) {
        _rate->setText(getLang("world_troop_gather_rate", members, GameDef::gatherSpeedRate(members)));
        for (std::size_t i = 0; i < _seats.size(); ++i)
            i < _troop.corpsMembers.size() ? _seats[i]->showMember(_troop.corpsMembers[i]) : _seats[i]->invite(_troop);
    } else if (joint) {
        _rate->setText(getLang("world_troop_pirate_rate", members, the<WorldManager>().getPirateRate(members)));
        _seats[0]->showCount(members);
        _seats[1]->invite(_troop);
    }
}

void ArmyActionCell::tick() {
    // What is shown holds at the end of this second.
    const auto progress = TroopProgress::of(_troop, serverTime() + 1);
    showProgress(progress);
    if (progress.left > 0) return;
    cancel(CLOCK);
    offerCompleteHint();
}

void ArmyActionCell::showProgress(const TroopProgress& progress) {
    _left = progress.left;
    const double done = progress.total - _left;
    _bar->setPercent(percent(isFightingPirate(_troop) ? _left : done, progress.total));
    if (isGathering(_troop)) {
        _bar->setLabel(join(shortNumber(std::floor(done)), "/", shortNumber(progress.total)));
    } else if (isStationed(_troop)) {
        _bar->setLabel(getLang(_troop.type == GameDef::TROOP_GUARDING ? "world_troop13" : "world_troop14"));
    } else {
        _bar->setLabel(formatTime(isFightingPirate(_troop) ? progress.secondsLeft() : _left));
    }
}

void ArmyActionCell::offerCompleteHint() {
    if (!isGathering(_troop) || the<RoleManager>().getLevel() > LAST_LEVEL_WITH_HINT) return;
    const Point at = _order->box().centre();
    const auto hand =
        put<Armature>(*_order->parent(), {.file = "armature/dianji.ExportJson", .x = at.x, .y = at.y, .z = 1});
    hand->setName("completeHint");
    hand->play("dianji", Play::Loop);
    _hint = hand;
}

}  // namespace ovri
