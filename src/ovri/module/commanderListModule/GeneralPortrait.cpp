/*
 * Builds the picture of a general from fixed layers once, in the constructor; later calls just
 * change the face, kind, name and level. setLocked() has to follow show(), because show() sets the
 * picture of the kind again and would undo the grey badge.
 */
#include "ovri/module/commanderListModule/GeneralPortrait.h"

#include "engine/picture.h"
#include "ovri/data/GeneralTables.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr Size FRAME{162, 182};

String art(std::string_view name) {
    return join("image/commanderList/", name, ".png");
}

}  // namespace

Colour generalColour(int quality) {
    constexpr int ORANGE = 5;  // deeper than that of items
    // Quality 5 has its own colour here; the others come from qualityColour().
    return quality == ORANGE ? Colour{248, 135, 34} : qualityColour(quality);
}

GeneralPortrait::GeneralPortrait(const Options&) {
    setSize(FRAME);
    setAnchor(CENTER);
    const Point middle = FRAME.centre();
    put<Picture>(*this, {.file = art("commanderBg"), .x = middle.x, .y = middle.y});
    // Face and kind start without a file, and name and level without text, until show() fills
    // them.
    _face = put<Picture>(*this, {.x = middle.x, .y = middle.y});
    put<Picture>(*this, {.file = art("name_Bg"), .x = middle.x, .y = 17});
    _name = put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .x = middle.x, .y = 17, .width = 150});
    put<Picture>(*this, {.file = art("lv_bg"), .x = 26, .fromTop = 10});
    _level = put<Text>(*this, {.size = 16, .align = Align::Centre, .x = 26, .fromTop = 10, .width = 54});
    _kind = put<Picture>(*this, {.scale = 0.8, .x = FRAME.width - 14, .fromTop = 14});
}

void GeneralPortrait::show(const JunguanCfg& general, int level, int quality) {
    _face->setPicture(art(join("bigHead_", general.touxiang)));
    _kind->setPicture(art(join("state", general.leixing)));
    _name->setText(general.name, generalColour(quality));
    _level->setText(getLang("common_role_level", level));
}

void GeneralPortrait::setLocked(const JunguanCfg& general, bool locked) {
    // Kinds 1 and 4 swap to a grey picture of their own; the others keep theirs and rely on
    // setGray(). Unlocking leaves the picture as it is, so show() must run first to bring the
    // normal one back.
    const bool hasGreyBadge = general.leixing == 1 || general.leixing == 4;
    if (locked && hasGreyBadge) _kind->setPicture(art(join("stategray_", general.leixing)));
    setGray(_face, locked);
    setGray(_kind, locked);
}

}  // namespace ovri
