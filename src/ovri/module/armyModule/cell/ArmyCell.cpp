#include "ovri/module/armyModule/cell/ArmyCell.h"

#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/armyModule/cell/ArmyDragCell.h"
#include "ovri/module/armyModule/cell/GuangHuanCell.h"
#include "ovri/module/armyModule/cell/JiangLingCell.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/util/Colours.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size SIZE{70, 100};
constexpr Point MIDDLE{SIZE.width / 2, SIZE.height / 2};
constexpr Size FOOTPRINT{80, 110};
constexpr Size NAME_PLATE{112, 20};
constexpr double ABOVE_ALL_SLOTS = 1000;
constexpr double AIMED_SCALE = 1.12, AIMED_OPACITY = 70;

String plateFile(std::string_view look) {
    return join("image/budui/slot_", look, ".png");
}

}  // namespace

ArmyCell::ArmyCell(const Options& options)
    : _page(options.page), _location(options.location), _weaponId(options.weaponId), _amount(options.amount) {
    setSize(SIZE);
    setAnchor(CENTER);
    _plate = put<Picture>(*this, {.file = plateFile("empty"), .x = MIDDLE.x, .y = MIDDLE.y});

    _units = put<Node>(*this, {.x = MIDDLE.x, .y = MIDDLE.y});
    _figure = put<Node>(_units);
    _figure->setCascade(true);
    _caption = put<Node>(*this, {.x = MIDDLE.x, .y = MIDDLE.y});
    put<Picture>(_caption, {.file = "image/budui/name_plate.png", .y = -32});
    _name = put<Text>(_caption, {.size = 16, .align = Align::Centre, .y = -32, .width = NAME_PLATE.width - 8});
    _count = put<CountPlate>(_units, {.x = NAME_PLATE.width / 2 - 4, .y = -22, .width = 70, .height = 18});

    _general = put<JiangLingCell>(*this, {.page = isEnemy() ? std::nullopt : std::optional(_page),
                                          .location = _location,
                                          .generalId = options.generalId,
                                          .quality = options.quality,
                                          .x = MIDDLE.x,
                                          .y = MIDDLE.y,
                                          .z = 1});
    if (isEnemy()) {
        drawUnits();
        return;
    }

    put<Text>(_plate, {.text = std::to_string(_location), .style = Text::GOLD, .size = 16, .x = 22, .y = 37});
    _aura = put<GuangHuanCell>(*this, {.x = MIDDLE.x - 40, .y = MIDDLE.y + 30, .z = 1});
    const auto ground = put<Node>(*this, {.name = join("slot", _location),
                                          .x = MIDDLE.x,
                                          .y = MIDDLE.y,
                                          .width = _plate->width(),
                                          .height = _plate->height(),
                                          .anchor = CENTER});
    onTap(ground, {.diamond = FOOTPRINT}, [this] { onTapped(); });
    addEvent(EventName::ARMY_UPDATE_TROOP_UI.of(static_cast<int>(_page)), [this] { onUpdate(); });
    onUpdate();
}

void ArmyCell::raiseCaption() {
    parent()->add(_caption, ABOVE_ALL_SLOTS);
    _caption->setPosition(position());
}

void ArmyCell::setLifted(bool lifted) {
    setVisible(!lifted);
    _caption->setVisible(!lifted && _units->visible());
}

void ArmyCell::setAimedAt(bool aimed) {
    setScale(aimed ? AIMED_SCALE : 1);
    _figure->setOpacity(aimed ? AIMED_OPACITY : OPAQUE);
}

bool ArmyCell::isEnemy() const {
    return _location >= ArmyCellUtil::ENEMY_SIDE;
}

bool ArmyCell::isJiangLingShow() const {
    return _general->visible();
}

void ArmyCell::onUpdate() {
    if (isEnemy()) return;
    updateAmount();
    drawUnits();
    showGuangHuan(false);
    updateJiangLing();
}

void ArmyCell::updateAmount() {
    if (isEnemy()) return;
    const auto stack = troop().getWeaponInfoByLoc(_location);
    _weaponId = stack.id;
    _amount = stack.amount;
    _count->show(std::to_string(_amount));
}

void ArmyCell::updateJiangLing() {
    _general->updateUI();
}

void ArmyCell::drawUnits() {
    const bool selected = !isEnemy() && troop().getSelectLoc() == _location;
    _plate->setPicture(plateFile(selected ? "selected" : _weaponId == 0 ? "empty" : isEnemy() ? "enemy" : "own"));
    _count->show(std::to_string(_amount));
    showJiangLing(false);

    // A figure that stays keeps its pace.
    if (std::exchange(_figureOf, _weaponId) == _weaponId) return;
    _figure->removeChildren();
    if (_weaponId == 0) return;
    ArmyCellUtil::createArmyCellEntity(_figure, _location, _weaponId);
    const auto* unit = row<WuQiCfg>(_weaponId);
    _name->setText(unit ? unit->name : "", qualityColour(unit ? unit->pinzhi : 0));
}

void ArmyCell::showJiangLing(bool on, bool canClick) {
    _plate->setVisible(!on);
    _units->setVisible(!on && _weaponId != 0);
    _caption->setVisible(visible() && _units->visible());
    _general->setVisible(on && (!isEnemy() || _general->getJiangLingId() != 0));
    if (!on) return;
    updateJiangLing();
    _general->setCanClick(canClick && _page != ArmyPage::LegionWar);
}

void ArmyCell::showGuangHuan(bool on) {
    if (!_aura) return;
    const auto* unit = on ? row<WuQiCfg>(_weaponId) : nullptr;
    _aura->setVisible(unit != nullptr);
    if (unit) _aura->updateUI(unit->id, unit->guanghuan_id);
}

void ArmyCell::onTapped() {
    if (_page == ArmyPage::LegionWar) return;
    playAudio(CLICK_SOUND);
    _clicked(_location);
    _weaponSelected(_weaponId);
}

Ref<ArmyDragCell> ArmyCell::createImage(bool inScrollList) const {
    return make<ArmyDragCell>(_location, _weaponId, inScrollList);
}

Ref<JiangLingCell> ArmyCell::createJiangLingImage() const {
    return placed<JiangLingCell>(
        {.location = _location, .generalId = _general->getJiangLingId(), .quality = _general->getJiangLingQual()});
}

}  // namespace ovri
