/*
 * Draws a carrier's portrait, or a placeholder text until updateData first gets a known type. The
 * constructor builds the views once and updateData only refills them, keeping a copy of the
 * carrier in _ship. The share and change keys work from that copy, so they are as fresh as the
 * last updateData. The share menu hangs on another layer and is taken down in onExit.
 */
#include "ovri/module/shipModule/ShipDetailUI.h"

#include "ovri/data/Layer.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/ShareMenu.h"
#include "ovri/module/screens.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double MARGIN = Section::PADDING, FOOT = 76, SKILL_X = 76;
constexpr char CARRIER_TAG = 'h';

}  // namespace

ShipDetailUI::ShipDetailUI(const Options& options) : _isMain(options.isMain) {
    setSize({options.width, options.height});
    put<Section>(*this, {.x = width() / 2, .fromTop = 0, .width = width(), .height = height()});
    _none = put<Text>(*this, {.text = getLang("ship_none"),
                              .style = Text::MUTED,
                              .size = 24,
                              .align = Align::Centre,
                              .x = width() / 2,
                              .y = height() / 2});
    _content = put<Node>(*this, {.width = width(), .height = height()});
    _content->setVisible(false);
    // The picture takes what the foot leaves: at a height of 600 the stage is 514 high and its
    // centre lies at 76 + 257 = 333.
    const double stage = height() - FOOT - 10;
    _picture = put<ShipPicture>(_content,
                                {.x = width() / 2, .y = FOOT + stage / 2, .width = width() - MARGIN, .height = stage});
    _name = put<Text>(_content, {.style = Text::TITLE, .x = MARGIN, .fromTop = 32, .width = 300});
    _skill = put<SkillCell>(_content, {.name = "skill", .showLv = false, .size = 72, .x = SKILL_X, .fromTop = 98});
    _skillCaption = put<Text>(_content, {.align = Align::Centre, .x = SKILL_X, .fromTop = 150, .width = 124});
    _level = put<Text>(_content, {.style = Text::NAME, .x = MARGIN, .y = 60, .width = 280});
    _power = put<Text>(_content, {.style = Text::GOLD, .x = MARGIN, .y = 30, .width = 280});
    // An offer gets no keys, so _buttons stays unset for it; share() may use it because only a key
    // leads there.
    if (!_isMain) return;
    const auto change = [this] {
        open("ShipBuyMod", ShipBuyData{.buyType = ShipBuyData::IN_EXCHANGE, .shipIndex = _ship.index});
    };
    _buttons = put<ButtonRow>(_content, {.buttons = {blueKey("share", getLang("common_10024"), [this] { share(); }),
                                                     blueKey("change", getLang("ship_change"), change)},
                                         .gap = 12,
                                         .x = width() - MARGIN,
                                         .y = 44,
                                         .anchor = CENTER_RIGHT});
}

void ShipDetailUI::updateData(const ShipData& ship) {
    const auto& ships = the<ShipManager>();
    auto* type = ships.getShipCfgById(ship.id);
    // Returning before _ship is set keeps the portrait and the keys on the same carrier.
    if (!type) return;
    _ship = ship;
    _content->setVisible(true);
    _none->setVisible(false);
    _name->setText(ships.getShipName(*type), qualityColour(type->color));
    _picture->show(*type, _isMain ? std::optional(ship.status) : std::nullopt);
    _skill->setItemDatas(type->skill, type->skillLevel(ship.level));
    // skillCaption reads _ship.level and, for an offer, the name from _skill, so both are set
    // before this.
    _skillCaption->setText(skillCaption(*type));
    _level->setText(join(getLang("commanderList_1025"), " Lv.", ship.level,
                         ship.level == type->gaijin_max ? getLang("ship_full") : ""));
    _power->setText(getLang("ship_power2", shortNumber(ships.getShipPower(ship))));
}

String ShipDetailUI::skillCaption(const HangMuCfg& type) const {
    if (!_isMain) return _skill->getName();
    const int level = type.skillLevel(_ship.level);
    // At skill level 3 the caption is a white "Lv.3"; at 0 it is the ship_skill_open text with
    // type.x_skill filled in.
    return level > 0 ? join("#ffffffLv.", level) : getLang("ship_skill_open", type.x_skill);
}

void ShipDetailUI::onExit() {
    // The menu is a child of the alert layer, not of this node, so it would outlive the portrait.
    // The field is emptied before dispose() runs.
    if (_shareMenu) std::exchange(_shareMenu, nullptr)->dispose();
}

void ShipDetailUI::share() {
    auto* type = row<HangMuCfg>(_ship.id);
    if (!type) return;
    ChatTag tag{CARRIER_TAG,
                {join(_ship.id), join(_ship.level), join(the<ShipManager>().getShipName(*type), " Lv.", _ship.level)}};
    // The equipment comes last since its length varies: a carrier with two pieces makes five
    // fields.
    for (const UInt32 piece : _ship.weaponList) tag.fields.push_back(join(piece));
    const Point at = _buttons->button("share").worldBox().centre();
    _shareMenu = put<ShareMenu>(layer(LAYER::ALERT_LAYER), {.message = tag.text(), .x = at.x, .y = at.y});
}

}  // namespace ovri
