/*
 * Fills a row of the nearby list from a found record and remembers its position. The row and its
 * button both lead to goThere(), which moves the map and closes the list.
 */
#include "ovri/module/worldModule/view/WildNearCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

constexpr double LOOK_SIDE = 88;

}  // namespace

WildNearCell::WildNearCell()
    : ListRow({.button = UIPushButton::Options{.name = "go",
                                               .icon = "image/wildWorld/icon_near.png",
                                               .width = 100,
                                               .height = 56,
                                               .click = [this] { goThere(); }},
               .tapped = [this] { goThere(); }}),
      _look(putIcon<Node>()) {}

void WildNearCell::show(const FriendsInfo& found) {
    _position = static_cast<int>(found.pos);
    setTitle(join(verbatim(found.name), " (Lv. ", found.level, ")"));
    setDetail(placeText(_position));

    // show() may run again on the same row, so the former look has to go first.
    _look->removeChildren();
    if (found.type == MAP_PLAYER) {
        const auto head = put<Picture>(_look, {.file = the<RoleManager>().getRoleHeadPath(found.head)});
        // Shrinks large heads but never enlarges small ones: 176 by 100 gives 88 / 176 = 0.5,
        // while 40 by 40 gives 88 / 88 = 1.
        head->setScale(LOOK_SIDE / std::max({head->width(), head->height(), LOOK_SIDE}));
    } else {
        put<ModelView>(_look, {.model = found.head, .width = LOOK_SIDE, .height = LOOK_SIDE});
    }
}

void WildNearCell::goThere() const {
    // With a position outside the world the list just closes.
    if (isInWorld(_position)) the<WorldManager>().jumpToTile(WorldUtil::numToTile(_position));
    close("WildNearMod");
}

}  // namespace ovri
