/*
 * Lays out a base text, an arrow and a gain text in one line from left to right. The constructor
 * creates the three parts, and updateData() fills them and places the last two by the width of the
 * first.
 */
#include "ovri/module/common/view/EquipAdd.h"

namespace ovri {

namespace {

constexpr double TEXT_SIZE = 20, ARROW_SCALE = 0.6, ARROW_ROOM = 26;

}  // namespace

EquipAdd::EquipAdd(const Options& options)
    : _base(put<Text>(*this, {.style = {TEXT_SIZE, options.colour}})),
      _gain(put<Text>(*this, {.style = {TEXT_SIZE, COLOR_2}})),
      _arrow(put<Picture>(*this, {.file = "#common/arrow_up.png", .anchor = CENTER_LEFT})) {
    _arrow->setScale(ARROW_SCALE);
}

void EquipAdd::updateData(String base, const std::optional<String>& gain, std::string_view arrow,
                          std::optional<Colour> colour) {
    colour ? _base->setText(std::move(base), *colour) : _base->setText(std::move(base));
    if (!arrow.empty()) _arrow->setPicture(arrow);
    _arrow->setVisible(gain.has_value());
    // Both offsets need the width of the new base text, so it is set before them. A base 50 wide
    // puts the arrow at 50 and the gain at 76.
    _arrow->setX(_base->width());
    _gain->setText(gain.value_or(""));
    _gain->setX(_base->width() + ARROW_ROOM);
}

}  // namespace ovri
