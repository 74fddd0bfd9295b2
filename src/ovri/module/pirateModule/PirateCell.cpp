/*
 * Shows one fighter of a pirate battle, with the same layout for both sides, mirrored for the
 * attacker. The side is fixed by the constructor, while show() can be called repeatedly with new
 * fighters. A countdown to the next attack runs under a single timer name, so show() can end the
 * previous one.
 */
#include "ovri/module/pirateModule/PirateCell.h"

#include "ovri/module/language.h"
#include "ovri/module/wildInfoModule/MapPlaceData.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr double HEAD_X = 64, TEXT_X = 122, TEXT_WIDTH = 176;
constexpr std::string_view CLOCK = "clock";

}  // namespace

PirateCell::PirateCell(Side side) : _side(side) {
    const bool defends = side == Side::Defender;
    // All places are written for the defender: the head at 64 stands at WIDTH - 64 for an
    // attacker.
    const auto mirrored = [&](double x) { return defends ? x : WIDTH - x; };
    const auto line = [&](TextStyle style, double fromTop) {
        return put<Text>(*this, {.style = style,
                                 .align = defends ? Align::Left : Align::Right,
                                 .x = mirrored(TEXT_X),
                                 .fromTop = fromTop,
                                 .width = TEXT_WIDTH});
    };
    setSize({WIDTH, HEIGHT});
    put<Picture>(*this, {.file = defends ? "image/wildWorld/pirate_def.png" : "image/wildWorld/pirate_atk.png",
                         .anchor = BOTTOM_LEFT});
    put<Picture>(*this, {.file = "image/common/install_headBg.jpg", .x = mirrored(HEAD_X), .y = HEIGHT / 2});
    _head = put<AvatarView>(*this, {.x = mirrored(HEAD_X), .y = HEIGHT / 2});
    _flag =
        put<Picture>(*this, {.file = "image/wildWorld/wild_pirate_icon.png", .x = mirrored(HEAD_X), .y = HEIGHT / 2});
    _name = line(Text::NAME, 30);
    _legion = line(Text::BODY, 58);
    _level = line(Text::BODY, 84);
    _wait = line({16, Text::GOLD.colour}, 110);
}

void PirateCell::show(const PirateFighter& fighter) {
    // The pirate flag stands in only for pirates without a head of their own; flag and head are
    // never visible together.
    _flag->setVisible(fighter.player.type == MapObjectInfo::PIRATES && fighter.player.head == 0);
    _head->setVisible(!_flag->visible());
    _head->show({.head = fighter.player.head});
    _name->setText(verbatim(fighter.player.playerName));
    _legion->setText(verbatim(fighter.player.junTuan), fighter.legionColour);
    _level->setText(join("Lv.", fighter.player.lv));
    // Has to come before the new text, or the clock of the fighter shown before would go on
    // writing over it.
    cancel(CLOCK);
    // An attacker's fixed text stays unless a countdown replaces it; a defender without one shows
    // nothing.
    _wait->setText(_side == Side::Attacker ? getLang("common_10033") : "");
    if (fighter.nextAttack) countDown(*fighter.nextAttack);
}

void PirateCell::countDown(TimeLeft left) {
    every(CLOCK, 1, {.delay = 0}, [this, left] {
        _wait->setText(getLang("world_pirate_next_atk", formatTime(left.wholeSeconds())));
        // Tested after the text is set, so the final time is still written before the clock stops.
        if (left.over()) cancel(CLOCK);
    });
}

}  // namespace ovri
