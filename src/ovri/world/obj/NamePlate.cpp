/*
 * Lays out a name, an optional level tag and an optional legion badge around the node's own
 * position. show() may be called again and again: it reuses the labels and backgrounds and makes
 * only the badge anew. Everything is measured from the name's current width.
 */
#include "ovri/world/obj/NamePlate.h"

namespace ovri {
namespace {

constexpr double PLATE_SCALE = 1.3;
constexpr double PLATE_HEIGHT = 28;
constexpr double MARGINS = 40, SNUG_MARGINS = 30;
constexpr double LEVEL_ROOM = 20;        // of the margins
constexpr double NAME_SHIFT = 15;        // beside a level tag
constexpr double BARE_LEVEL_INSET = 17;  // where the tag is part of the name's background
constexpr double BADGE_DISTANCE = 24;

}  // namespace

NamePlate::NamePlate(const Options& options)
    : _snug(options.snug),
      _nameBackground(put<Picture>(*this, {.file = options.nameBackground, .insets = Rect{35, 5, 60, 10}, .z = 1})),
      _levelBackground(put<Picture>(*this, {.file = options.levelBackground, .anchor = CENTER_LEFT, .z = 1})),
      _name(put<Label>(*this, {.size = 16, .y = 2, .z = 2})),
      _level(put<Label>(*this, {.size = 16, .y = 1, .z = 2})) {
    setScale(PLATE_SCALE);
    setCascade(true);
}

void NamePlate::show(const PlateText& text) {
    // The text comes first, since plateWidth() measures it. A name 60 wide makes a plate of 100;
    // without a level its background shrinks to 80.
    _name->setText(text.name);
    _name->setColour(text.colour);
    _name->setX(text.level ? NAME_SHIFT : 0);
    _nameBackground->setSize({plateWidth() - (text.level ? 0 : LEVEL_ROOM), PLATE_HEIGHT});
    // Replaces the size set above: with the same name the width is 90, or the snug width if that
    // is larger.
    if (_snug) _nameBackground->setSize({std::max(_name->width() + SNUG_MARGINS, _snug->width), _snug->height});

    _levelBackground->setVisible(text.level.has_value());
    _levelBackground->setX(-plateWidth() / 2);
    _level->setVisible(text.level.has_value());
    _level->setText(join(text.level.value_or(0)));
    // Read after the tag has been moved, as its centre depends on that. Without a tag picture, a
    // plate of 100 puts the level at 17 - 50 = -33.
    _level->setX(_levelBackground->file().empty() ? BARE_LEVEL_INSET - plateWidth() / 2
                                                  : _levelBackground->box().centre().x);
    showBadge(text.legion);
}

double NamePlate::plateWidth() const {
    return _name->width() + MARGINS;
}

void NamePlate::showBadge(const std::optional<Emblem>& legion) {
    // Comes before the check, so a plate whose object no longer has a legion loses its badge.
    if (_badge) std::exchange(_badge, nullptr)->remove();
    if (!legion) return;
    _badge = put<Node>(*this, {.x = -plateWidth() / 2 - BADGE_DISTANCE});
    _badge->setCascade(true);
    put<LegionEmblem>(_badge, {.emblem = *legion, .scale = 0.35});
    if (legion->honourPlace == 1)
        put<Picture>(_badge, {.file = "image/team/teamHonorRank_1.png", .scale = 0.55, .y = 39});
}

}  // namespace ovri
