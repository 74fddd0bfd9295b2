/*
 * Draws the plate for one map object in a single pass of the constructor. Nothing can be changed
 * afterwards, so the owner makes a new plate when the data changes. Text and portrait both go by
 * whether base details are present, not by the object's type.
 */
#include "ovri/module/wildInfoModule/WildPlayerDetailPanel.h"

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/language.h"
#include "ovri/module/wildInfoModule/placeActions.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/WorldUtil.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr Size PLATE{470, 164};
constexpr double PICTURE_X = 72, TEXT_X = 140, NAME_TOP = 30;

// Without base details only the position can be told. With them the legion, rank and power join
// it, in the order the language text expects its arguments.
String descriptionOf(const MapPlace& place) {
    const String where = placeText(place.pos);
    const auto& base = place.info.base;
    if (!base) return getLang("world_detial_other", where);
    return getLang("world_detial_player", legionNameOf(*base), rankNameOf(*base), where, shortNumber(base->power));
}

}  // namespace

WildPlayerDetailPanel::WildPlayerDetailPanel(const Options& options) {
    const MapObjectInfo& info = options.place.info;
    setSize(PLATE);
    setAnchor(CENTER);
    setTouchEnabled(true);
    putPlate(*this, PLATE);
    putPortrait(info);
    // The name may run from 140 to 380. The level ends at 450 and grows to the left, so about 70
    // are left for it.
    put<Text>(*this,
              {.text = verbatim(info.name), .style = Text::NAME, .x = TEXT_X, .fromTop = NAME_TOP, .width = 240});
    put<Text>(*this, {.text = join("Lv.", info.lv),
                      .style = Text::GOLD,
                      .align = Align::Right,
                      .x = PLATE.width - 20,
                      .fromTop = NAME_TOP});
    // The wrapped text ends at 52 + 100 = 152 from the top and at 140 + 250 = 390 across, inside
    // the plate of 470 by 164.
    put<Text>(
        *this,
        {.text = descriptionOf(options.place), .wrap = true, .x = TEXT_X, .fromTop = 52, .width = 250, .height = 100});
}

// A base whose details are absent falls through to the model view. Where they are present, the
// portrait moves up from the middle, 82, to 98 to make room for the VIP strip at 30.
void WildPlayerDetailPanel::putPortrait(const MapObjectInfo& info) {
    const double middle = PLATE.height / 2;
    if (info.base) {
        put<Picture>(*this, {.file = "image/common/install_headBg.jpg", .x = PICTURE_X, .y = middle + 16});
        put<AvatarView>(*this, {.pieces = {info.base->head}, .x = PICTURE_X, .y = middle + 16});
        const auto strip = put<Picture>(*this, {.file = "image/wildWorld/name_bg.png", .x = PICTURE_X, .y = 30});
        // The text is a child of the strip, so half the strip's width and height is its centre.
        put<Text>(strip, {.text = join("VIP ", info.base->vip),
                          .style = Text::GOLD,
                          .size = 18,
                          .align = Align::Centre,
                          .x = strip->width() / 2,
                          .y = strip->height() / 2});
    } else if (info.isPirates()) {
        put<Picture>(*this, {.file = "image/wildWorld/wild_pirate_icon.png", .x = PICTURE_X, .y = middle});
    } else {
        put<ModelView>(*this, {.model = info.waixing_id, .x = PICTURE_X, .y = middle, .width = 90, .height = 123});
    }
}

}  // namespace ovri
