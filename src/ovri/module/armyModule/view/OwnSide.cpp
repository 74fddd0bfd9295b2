/*
 * Builds the player's half of a formation page and keeps it in step with the troop of that page.
 * The constructor only lays out the ground, berth, box, slots and aura icons; the figures, the
 * auras and the ship come with refresh, which must therefore be called once after building and
 * again after each change. It reads the TroopManager of the page anew each time, and only the load
 * is handed in.
 */
#include "ovri/module/armyModule/view/OwnSide.h"

#include "ovri/data/ModelTables.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/armyModule/cell/ArmyCell.h"
#include "ovri/module/armyModule/cell/ArmyGuangHuanIcon.h"
#include "ovri/module/armyModule/view/slotPlace.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double FIRST_SLOT_X = 200, GROUND_Y = -160;
constexpr Point BERTH{508, 296};
constexpr Size BERTH_FOOTPRINT{120, 280};
constexpr double SHIP_SCALE = 0.62;
constexpr int AURAS = 4;

}  // namespace

OwnSide::OwnSide(const Options& options) : _page(options.page) {
    put<Picture>(*this, {.file = "image/budui/ground.jpg", .y = GROUND_Y, .anchor = BOTTOM_LEFT, .z = -1});
    putBerth(options.berthTapped);
    putTipsBox();
    const auto formation = put<Node>(*this, {.x = FIRST_SLOT_X, .y = FRONT_Y});
    for (int slot = 1; slot <= Formation::SLOTS; ++slot) {
        const Point at = slotPlace(slot, false);
        // The negated height as z draws a lower slot over a higher one, since their pictures
        // overlap.
        _slots.push_back(put<ArmyCell>(formation, {.page = _page, .location = slot, .x = at.x, .y = at.y, .z = -at.y}));
        _slots.back()->raiseCaption();
        _slots.back()->setClickCallback(options.slotTapped);
    }
    // The icons stand at 560, 514, 468 and 422. The point after 560 makes the sum a double, as an
    // int would not be accepted inside the braces.
    for (int i = 0; i < AURAS; ++i)
        _auras.push_back(put<ArmyGuangHuanIcon>(*this, {.name = join("aura", i + 1), .x = 610, .y = 560. - 46 * i}));
}

void OwnSide::putBerth(const Callback& tapped) {
    const auto berth = put<Picture>(*this, {.file = "image/budui/berth.png", .x = BERTH.x, .y = BERTH.y});
    berth->setName("berth");
    onTap(berth, {.diamond = BERTH_FOOTPRINT}, tapped);
    _ship = put<Picture>(*this, {.scale = SHIP_SCALE, .x = BERTH.x, .y = BERTH.y});
}

void OwnSide::putTipsBox() {
    const auto box = put<Picture>(*this, {.file = "image/budui/note_plate.png",
                                          .stretch = true,
                                          .x = 8,
                                          .y = FRONT_Y + 20,
                                          .width = 138,
                                          .height = 62,
                                          .anchor = BOTTOM_LEFT});
    _command = put<Fact>(box, {.name = "command", .label = "带兵:", .x = 10, .y = 44, .width = 118});
    _load = put<Fact>(box, {.name = "load", .label = "载重:", .x = 10, .y = 18, .width = 118});
}

void OwnSide::refresh(double load) {
    const TroopManager& troop = the<TroopMgrList>().of(_page);
    _command->setValue(std::to_string(troop.getDaiBing()));
    // Rounded down first, so that a load of 1234.9 counts as 1234.
    _load->setValue(shortNumber(std::floor(load)));
    showAuras(troop);
    showShip(troop.getShipIndex());
}

void OwnSide::showAuras(const TroopManager& troop) {
    const std::map<Int32, Int32> active = troop.activeAuras();
    auto aura = active.begin();
    for (const auto& icon : _auras) {
        icon->setVisible(aura != active.end());
        // No break here, as the icons left over must still be hidden. With two active auras the
        // first two icons take them in order of their keys and the other two vanish; auras beyond
        // the fourth are not shown.
        if (aura == active.end()) continue;
        icon->updateData(aura->first, aura->second);
        ++aura;
    }
}

void OwnSide::showShip(int berth) {
    const ShipData* ship = the<ShipManager>().getShipDataByIndex(berth);
    auto* type = ship ? row<HangMuCfg>(ship->id) : nullptr;
    auto* model = type ? row<MoXingCfg>(type->model_1) : nullptr;
    // Hidden when any lookup has failed or the picture can't be set. A picture that is already in
    // place is not set again.
    _ship->setVisible(model && (_ship->file() == model->path || _ship->setPicture(model->path)));
}

void OwnSide::showJiangLing(bool on, bool canClick) {
    for (const auto& slot : _slots) slot->showJiangLing(on, canClick);
}

}  // namespace ovri
