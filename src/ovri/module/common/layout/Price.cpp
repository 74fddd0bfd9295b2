/*
 * Shows an amount beside the icon of what it is paid in, and compares it with what the player
 * owns. _options keeps the last item and amount, so that an event can draw the price again without
 * being told either.
 */
#include "ovri/module/common/layout/Price.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/Resources.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double SIDE = 30, GAP = 6;

String iconOf(Int64 itemId) {
    if (itemId == GameDef::ITEM_GOLD) return "#common/gold.png";
    // The picture is numbered by the resource's place in RESOURCES: the third gives
    // resource_icon_2.
    if (auto* resource = findResource(itemId)) return join("#main/resource_icon_", resource - RESOURCES, ".png");
    return the<BagManager>().getItemIconPath(itemId);
}

}  // namespace

Price::Price(const Options& options)
    : _options(options),
      _icon(put<Picture>(*this, {.x = SIDE / 2, .y = SIDE / 2})),
      _amount(put<Text>(*this, {.style = Text::NAME, .x = SIDE + GAP, .y = SIDE / 2})) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER);
    show(options.itemId, options.amount);
    if (!options.warns) return;
    // The amount stays, but what the player owns may have changed, and with it the colour.
    addEvents<PlayerAttrNotify, BagChangeNotify>(*this, [this] { show(_options.amount); });
}

void Price::show(Int64 itemId, Int64 amount) {
    _options.itemId = itemId;
    const String icon = iconOf(itemId);
    if (icon.empty() || !_icon->setPicture(icon)) _icon->clearPicture();
    _icon->setScale(SIDE / std::max({SIDE, _icon->width(), _icon->height()}));
    // Comes after the item is stored, because it reads it for the colour and the number's form.
    show(amount);
}

void Price::show(Int64 amount) {
    _options.amount = amount;
    const bool gold = _options.itemId == GameDef::ITEM_GOLD;
    // Owning exactly the amount is enough.
    const bool tooMuch = _options.warns && the<BagManager>().owned(_options.itemId) < amount;
    const String number = gold ? join(amount) : shortNumber(static_cast<double>(amount));
    _amount->setText(_options.key.empty() ? number : getLang(_options.key, number), (tooMuch ? Text::BAD
                                                                                     : gold  ? Text::GOLD
                                                                                             : Text::NAME)
                                                                                        .colour);
    // Measured after setText(), since the text's right edge is the new width.
    setSize({_amount->box().right(), SIDE});
}

}  // namespace ovri
