/*
 * Draws one unit from its state: the constructor builds the pictures for the unit's kind, and
 * follow() then copies place and health from the unit at each call. Nothing here changes the unit.
 * The node itself carries the place, while jolts and flashes act on the face inside it, so a
 * shot's effect and the next follow() do not disturb each other.
 */
#include "ovri/module/smallGameModule/CampActor.h"

#include "engine/animation.h"

namespace ovri {
namespace {

using Kind = CampUnit::Kind;

constexpr Size HEALTH_BAR{59, 4};
constexpr double BAR_Y = 62, HEAD_Y = 98, MARKER_Y = 140;
constexpr double YELLOW_BELOW = 0.8, RED_UP_TO = 0.4;
constexpr double FLASH_TIME = 0.07, FLASH_TINT = 2.5, JOLT_TIME = 0.04, RETURN_TIME = 0.12;

}  // namespace

CampActor::CampActor(const Options& options) : _unit(options.unit) {
    const Kind kind = _unit->kind();
    if (kind != Kind::Adjutant) putWake(kind == Kind::Commander ? 2 : 2.5);
    if (kind == Kind::Adjutant) {
        _face = put<Picture>(*this, {.file = "#unit/adjustant_1.png"});
        playFrames(_face, "unit/adjustant", {.interval = 0.05, .loop = true});
    } else {
        _face = put<Picture>(*this, {.file = kind == Kind::Commander ? "image/commanderList/commander.png"
                                                                     : "image/commanderList/enemy.png"});
    }
    // The plate has to come before follow(), whose first call gives the still empty health picture
    // its file.
    if (kind == Kind::Commander) putPlate();
    follow();
}

void CampActor::putWake(double scale) {
    const auto wake = put<Picture>(*this, {.file = "#tuowei_1.png", .scale = scale, .z = -1});
    playFrames(wake, "tuowei", {.interval = 0.125, .loop = true});
}

void CampActor::putPlate() {
    put<Picture>(*this, {.file = "image/fight/fight_hp_bg.png",
                         .stretch = true,
                         .y = BAR_Y,
                         .width = HEALTH_BAR.width + 3,
                         .height = HEALTH_BAR.height + 2});
    // Anchored at its left end, so that the line shrinks towards the left as health is lost.
    _health = put<Picture>(*this, {.x = -HEALTH_BAR.width / 2, .y = BAR_Y, .anchor = CENTER_LEFT});
    const auto frame = put<Picture>(*this, {.file = "#common/itemBg_2.png", .scale = 0.7, .y = HEAD_Y});
    const Point middle = frame->size().centre();
    put<Picture>(frame, {.file = "image/commanderList/head_1.png", .scale = 0.9, .x = middle.x, .y = middle.y});
    const auto marker = put<Picture>(*this, {.file = "image/commanderList/smallGame/tips.png", .y = MARKER_Y});
    marker->run(forever(sequence({moveBy(0.4, {0, 6}), moveBy(0.4, {0, -6})})));
}

void CampActor::follow() {
    setPosition(_unit->position());
    if (_health) showHealth();
}

void CampActor::showHealth() {
    const double health = _unit->health();
    // Exactly 0.4 is still red, and exactly 0.8 is already green.
    const char* line = health <= RED_UP_TO     ? "image/fight/fight_hp_red_line.png"
                       : health < YELLOW_BELOW ? "image/fight/fight_hp_yellow_line.png"
                                               : "image/fight/fight_hp_green_line.png";
    if (_health->file() != line) _health->setPicture(line);
    const Size natural = _health->naturalSize();
    // A picture without a size yet would mean a division by zero; the next follow() tries again.
    if (!natural.empty())
        _health->setScale(HEALTH_BAR.width * health / natural.width, HEALTH_BAR.height / natural.height);
}

// Both moves are relative and cancel out, so jolts that overlap still leave the face where it was.
void CampActor::recoil(Point way) {
    _face->run(sequence({moveBy(JOLT_TIME, way), moveBy(RETURN_TIME, -way)}));
}

void CampActor::flash() {
    setTint(_face, FLASH_TINT);
    _face->run(sequence({wait(FLASH_TIME), call([face = _face.get()] { setTint(*face, 1); })}));
}

}  // namespace ovri
