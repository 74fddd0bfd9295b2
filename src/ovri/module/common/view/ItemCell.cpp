/*
 * Shows one item as layers: a quality frame, the icon, an optional count plate, an optional corner
 * number and a looping effect. setItemDatas() stores the item, looks up its row and redraws the
 * layers from it, while clear() empties them. The flag _isClear ties the two together: while it is
 * set, getItemCfg() finds no row, so the name is empty and the tooltip stays shut. A tap goes to
 * the handler if there is one, else to showTip().
 */
#include "ovri/module/common/view/ItemCell.h"

#include "engine/animation.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/CountPlate.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double MIDDLE = ItemCell::ITEM_SIZE / 2, RIM = 3;
constexpr double EFFECT_INTERVAL = 0.125;
constexpr const char* ALERT_TYPE = "ItemCompoment";

// The sign is written here because abs() drops it, and below 1 the postfix is left out: -5 gives
// "-5". With the postfix "K", an amount of 1 gives "K" and 3 gives "K*3"; without a postfix 3
// gives "3".
String countText(const String& postfix, Int64 amount) {
    const String number = shortNumber(std::abs(static_cast<double>(amount)));
    if (amount < 1) return "-" + number;
    if (postfix.empty()) return number;
    return amount == 1 ? postfix : postfix + "*" + number;
}

}  // namespace

// The clamp keeps the file name within the frames 1 to 6: quality 0 gives itemBg_1 and quality 9
// gives itemBg_6.
String qualityFrame(int quality) {
    return join("#common/itemBg_", std::clamp(quality, 1, 6), ".png");
}

ItemCell::ItemCell(const Options& options)
    : _click(options.click),
      _bg(put<Picture>(*this, {.file = qualityFrame(1), .x = MIDDLE, .y = MIDDLE})),
      _icon(put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE})) {
    // Two different overloads: the first fixes the box at 80 by 80, in which the children are
    // placed, and the second scales the whole cell. A size of 60 gives a scale of 0.75.
    setSize(Size{ITEM_SIZE, ITEM_SIZE});
    setSize(options.size);
    setAnchor(CENTER);
    setCascade(true);
    if (options.isNum) {
        // The plate's corner lies at 77, 3 and its width is at most 74, which leaves the rim of 3
        // free on both sides.
        _count = put<CountPlate>(*this, {.x = ITEM_SIZE - RIM, .y = RIM, .width = ITEM_SIZE - 2 * RIM, .height = 18});
    }
    if (options.showLeftTop) {
        _corner = put<Picture>(*this, {.file = "#common/corner_bg.png", .fromTop = 0, .anchor = TOP_LEFT});
        _corner->setCascade(true);
        _corner->setVisible(false);
        _cornerNumber = put<Label>(_corner, {.size = 18});
    }
    if (options.canClick) {
        // _click is looked up at the tap, so a handler set later through onIconClickCallBack()
        // works too. It gets a copy of the item, which stays as it was even if the handler gives
        // this cell another one.
        onTap(_bg, {.press = Press::Brighten, .look = _icon, .swallow = options.swallow},
              [this] { _click ? _click(ShownItem(_item)) : showTip(); });
    }
    if (const ShownItem& first = options.item; first.itemId != 0) {
        setItemDatas(first.itemId, first.amount, first.diy, first.level);
    }
}

// Replaces the whole item, so amount, diy and level fall back to their defaults when left out.
// _isClear must be reset before the lookup, as getItemCfg() returns null while it is set. For an
// id without a row the new item is stored but the old drawing stays; a caller that reuses a cell
// calls clear() first to get an empty frame instead.
ItemCell& ItemCell::setItemDatas(Int64 itemId, Int64 amount, int diy, int level) {
    _item = {itemId, amount, diy, level};
    _isClear = false;
    const DaoJbiaoCfg* item = getItemCfg();
    if (!item) return *this;

    setImageUrl(the<BagManager>().getItemIconPath(itemId));
    setBg(qualityFrame(item->color));
    if (_count) setCountLabelString(*item);
    if (_corner) setLeftTop();
    playEffect(item->effect);
    return *this;
}

// A weapon part shows its level in the plate's default colour; other items show their amount in
// the colour of their quality. The plate must exist, which setItemDatas() checks.
void ItemCell::setCountLabelString(const DaoJbiaoCfg& item) {
    if (item.isWeaponPart()) return _count->show(join("Lv.", _item.level));
    _count->show(countText(item.postfix, _item.amount), qualityColour(item.color));
}

// A diy of 0 hides the corner, and the number hides with it because it is a child of the corner.
// The text is shrunk before it is centred, since shrinking changes its box.
void ItemCell::setLeftTop() {
    _corner->setVisible(_item.diy > 0);
    _cornerNumber->setText(numToChineseNum(_item.diy));
    shrinkToWidth(_cornerNumber, _corner->width() - RIM);
    centreInParent(_cornerNumber);
}

// The tag of _effect holds the number of the running effect. Another number replaces the picture,
// and 0 just removes it.
void ItemCell::playEffect(int effect) {
    if (_effect && _effect->tag == effect) return;  // the glow of an item that is shown anew goes on
    removeEffect();
    if (effect == 0) return;
    _effect = put<Picture>(*this, {.x = MIDDLE, .y = MIDDLE});
    _effect->tag = effect;
    playFrames(_effect, join("itemEffect_", effect), {.interval = EFFECT_INTERVAL, .loop = true});
}

void ItemCell::removeEffect() {
    // The member is emptied along with the removal, so a second call does nothing and playEffect()
    // does not compare with a picture that is gone.
    if (const auto effect = std::exchange(_effect, nullptr)) effect->remove();
}

// _item keeps its last value, and item() still returns it; what marks the cell as empty is
// _isClear.
void ItemCell::clear() {
    _isClear = true;
    _icon->clearPicture();
    setBg(qualityFrame(1));
    if (_count) _count->setVisible(false);
    if (_corner) _corner->setVisible(false);
    removeEffect();
}

const DaoJbiaoCfg* ItemCell::getItemCfg() const {
    return _isClear ? nullptr : row<DaoJbiaoCfg>(_item.itemId);
}

String ItemCell::getName() const {
    const DaoJbiaoCfg* item = getItemCfg();
    return item ? item->name : String();
}

// Weapon parts are tested first and pass on their amount, diy and level. Things from the weapon
// bag need just their id, and the rest go to the item tooltip with their amount.
void ItemCell::showTip() const {
    const DaoJbiaoCfg* item = getItemCfg();
    if (!item) return;
    auto& alerts = the<AlertManager>();
    if (item->isWeaponPart()) {
        alerts.showEquipTipsAlert(ALERT_TYPE, {item->id, _item.amount, _item.diy, _item.level});
    } else if (item->bag_type == DaoJbiaoCfg::Bag::Weapon) {
        alerts.showWeaponTipsAlert(ALERT_TYPE, {.weaponId = item->id});
    } else {
        alerts.showItemTipsAlert(ALERT_TYPE, {.itemId = item->id, .amount = _item.amount});
    }
}

ItemCell& ItemCell::onIconClickCallBack(Handler<const ShownItem&> click) {
    _click = std::move(click);
    return *this;
}

ItemCell& ItemCell::setImageUrl(std::string_view file) {
    // A row of a list must not keep the picture of its last item.
    if (!_icon->setPicture(file)) _icon->clearPicture();
    return *this;
}

ItemCell& ItemCell::setBg(std::string_view file) {
    _bg->setPicture(file);
    return *this;
}

ItemCell& ItemCell::setItemBgOpacity(double opacity) {
    _bg->setOpacity(opacity);
    return *this;
}

}  // namespace ovri
