/*
 * Shows one requirement as a row of columns: icon, name, need, a mark, the stock and a button. An
 * update stores the requirement, and the helpers for name, icon and button read it from there, so
 * it has to be stored first. Rows are refilled in place, which is why an update sets each part
 * again. The button appears only when the stock falls short and the helper tables know a way to
 * more; a tap looks that way up again and opens the screen it names.
 */
#include "ovri/module/common/view/CostRow.h"

#include "ovri/data/ItemTables.h"
#include "ovri/data/SkillTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using Type = Requirement::Type;

// From the start of each column to the next, before the gap is added.
constexpr double NAME_X = 40, NAME_WIDTH = 115, NEED_WIDTH = 90, MARK_WIDTH = 20, OWN_WIDTH = 70;
constexpr double BUTTON_SIDE = 40, BREATH = 6;

// An id without a row gives an empty name.
template <class Row>
String nameIn(Int64 id) {
    auto* found = row<Row>(id);
    return found ? found->name : String();
}

}  // namespace

CostRow::CostRow(const Options& options) : _gap(options.gap) {
    const auto label = [this](double x) { return put<Label>(*this, {.size = 22, .x = x, .anchor = CENTER_LEFT}); };
    _icon = put<ItemCell>(*this, {.isNum = false, .canClick = false, .size = 60});
    _nameLabel = label(NAME_X);
    // Each column starts from the one before. With a gap of 50 the need is at 205, the mark at
    // 345, the stock at 365 and the button at 485.
    _needLabel = label(_nameLabel->x() + NAME_WIDTH + _gap);
    _enoughIcon = put<Picture>(*this, {.x = _needLabel->x() + NEED_WIDTH + _gap});
    _ownLabel = label(_enoughIcon->x() + MARK_WIDTH);
    _addButton = put<UIPushButton>(*this, {.name = "getMore",
                                           .skin = "#common/btn_add.png",
                                           .x = _ownLabel->x() + OWN_WIDTH + _gap,
                                           .width = BUTTON_SIDE,
                                           .height = BUTTON_SIDE,
                                           .click = [this] { onAddClick(); }});
    // The row's origin is the icon's middle, 40 from the panel's edge, so the line's centre is
    // shifted back by that much: 260 in a panel of 600.
    put<Picture>(*this, {.file = "#common/line3.png",
                         .stretch = true,
                         .x = options.width / 2 - ICON_X,
                         .y = -HEIGHT / 2,
                         .width = options.width - 20,
                         .height = 1});
}

void CostRow::updateData(const Requirement& need) {
    _need = need;
    showIcon();
    _nameLabel->setText(needName());
    shrinkToWidth(_nameLabel, NAME_WIDTH + _gap - BREATH);
    // Puts the need back to one unit, so a number of units set earlier has to be set again after
    // an update.
    setNum(1);
    const Int64 owned = need.owned();
    if (need.isLevel()) {
        _ownLabel->setText(join("Lv.", owned));
    } else {
        _ownLabel->setText(need.type == Type::Unit ? join(owned) : shortNumber(static_cast<double>(owned)));
    }
    // Half the button reaches back into this column. With a gap of 50 the stock keeps 70 + 50 - 20
    // - 6 = 94.
    shrinkToWidth(_ownLabel, OWN_WIDTH + _gap - BUTTON_SIDE / 2 - BREATH);

    // Compares the need for a single unit; setNum() changes neither the mark nor the colours.
    const bool met = need.value <= owned;
    _enoughIcon->setPicture(met ? "#common/yes.png" : "#common/no.png");
    for (const auto& label : {_nameLabel, _needLabel, _ownLabel}) label->setColour(met ? COLOR_2 : COLOR_6);
    _addButton->setVisible(!met && wayToMore());
}

void CostRow::setNum(Int64 num) {
    // Multiplied as doubles, since a large need times a large number could overflow an integer.
    _needLabel->setText(_need.isLevel() ? join("Lv.", _need.value)
                                        : shortNumber(static_cast<double>(_need.value) * static_cast<double>(num)));
}

String CostRow::needName() const {
    switch (_need.type) {
        case Type::Named: return getLang("common_" + _need.key);
        case Type::Unit: return nameIn<WuQiCfg>(_need.id());
        case Type::Skill: return nameIn<SkillCfg>(_need.id());
        case Type::Item: break;
    }
    // Resources and items share this type, so the id is tried as a resource first and as an item
    // after that.
    auto* resource = findResource(_need.id());
    return resource ? resource->name() : nameIn<DaoJbiaoCfg>(_need.id());
}

void CostRow::showIcon() {
    _icon->clear();
    // A level has no icon unless it is a skill's.
    _icon->setVisible(_need.type == Type::Skill || !_need.isLevel());
    if (!_need.isLevel()) _icon->setItemDatas(_need.id());
    // Comes last, so that a skill's own picture replaces whatever the item data has set.
    if (auto* skill = _need.type == Type::Skill ? row<SkillCfg>(_need.id()) : nullptr)
        _icon->setImageUrl(skill->iconPath());
}

const ShortageRow* CostRow::wayToMore() const {
    // Units and skills have no way to more, which keeps their button hidden.
    if (_need.type == Type::Unit || _need.type == Type::Skill) return nullptr;
    const auto& helper = the<HelperManager>();
    // Levels are looked up by key, other requirements by id.
    return _need.isLevel() ? helper.getOperateCfgByKey(_need.key) : helper.getOperateCfgByKey(_need.id());
}

void CostRow::onAddClick() const {
    const ShortageRow* way = wayToMore();
    if (!way) return;
    // This key goes before the table's own directions. After it a helper id wins over a module to
    // open, and if neither leads anywhere the event below is still sent.
    if (_need.key == "lv_zhihui") {
        open("BuildMod", BuildModData{GameDef::BUILDING_CONTROL}, IfOpen::Reload);
    } else if (way->caozuo_id != 0) {
        open("HelperMod", HelperData{way->caozuo_id});
    } else if (const auto target = ScreenTarget::parse(way->open_module)) {
        target->open();
    }
    dispatchEvent(EventName::CLOSE_COSTPANEL_ALERT);  // a tooltip would cover the window
}

}  // namespace ovri
