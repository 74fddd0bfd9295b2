// Every kind of node, action, clip, filter and label on one screen. A tap stops all movement, the next starts it again.
//
//     build/showcase [--shot FILE]

#include "engine/animation.h"
#include "engine/app.h"
#include "engine/files.h"
#include "engine/load.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/text.h"

namespace ovri {
namespace {

// Four columns of 160 fill the 640 of FRAME, and the 24 exhibits make six rows that fill its 960.
// A 25th would land below the screen unless these numbers change too.
constexpr int COLUMNS = 4;
constexpr double CELL = 160;
constexpr Size FRAME{640, 960};
constexpr Colour GOLD = rgb(0xffd249);
constexpr auto ICON = "#main/icon_army.png", PANEL = "#common/itemBg_3.png", STAR = "#common/star_on.png";

// Each exhibit is built around the middle of its cell.

Ref<Picture> icon(Node& cell, double x = 0, double y = 0, double scale = 1) {
    return put<Picture>(cell, {.file = ICON, .scale = scale, .x = x, .y = y});
}

void plain(Node& cell) {
    icon(cell, -38.3, 0.4);
    icon(cell, 38)->setFlipX(true);
}

void scaled(Node& cell) {
    icon(cell, 15, 0, 1.5);
    icon(cell, -55, -35, 0.5);
}

void turned(Node& cell) {
    put<Picture>(cell, {.file = PANEL})->setRotation(30);
    icon(cell)->setRotation(30);
}

void skewed(Node& cell) {
    icon(cell, -36)->setSkew(-27, 0);
    icon(cell, 40)->setScale(1, -1);
}

void nineSlices(Node& cell) {
    put<Picture>(cell, {.file = PANEL, .stretch = true, .y = 25, .width = 141, .height = 65});
    put<Picture>(cell, {.file = PANEL, .stretch = true, .x = -55, .y = -35, .width = 30, .height = 30});
    put<Picture>(cell, {.file = PANEL, .insets = Rect{20, 20, 40, 40}, .scale = 0.63, .x = 20, .y = -35, .width = 150});
}

// Nine tiles of 30 meet edge to edge around the map's origin: i = 5 gives column 2, row 1, so x =
// 15 and y = -15. They are half transparent, so an overlap or a gap would show as a seam while the
// map zooms.
void tiles(Node& cell) {
    const auto map = put<Node>(cell);
    for (int i = 0; i < 9; ++i)
        put<ColourLayer>(map, {.colour = GOLD,
                               .opacity = 128,
                               .x = i % 3 * 30 - 45.0,
                               .y = i / 3 * 30 - 45.0,
                               .width = 30,
                               .height = 30});
    map->run(forever(sequence({scaleTo(2, 1.3), scaleTo(2, 0.6)})));
}

void filters(Node& cell) {
    setGray(icon(cell, -35, 30, 0.75), true);
    setTint(icon(cell, 35, 30, 0.75), 0.4);
    setTint(icon(cell, -35, -30, 0.75), 2);
    setTint(icon(cell, 35, -30, 0.75), 4, 1, 1);
}

void blends(Node& cell) {
    icon(cell, -25, 15)->setOpacity(110);
    icon(cell, 25, 15)->setColour(BLACK);
    for (const double x : {-15, 0, 15}) put<Picture>(cell, {.file = STAR, .blend = Blend::Add, .x = x, .y = -35});
}

void clips(Node& cell) {
    const auto outer = put<ColourLayer>(cell, {.x = -60, .y = -40, .width = 120, .height = 80});
    outer->setClip(Rect{0, 0, 120, 80});
    icon(*outer, 20, 60)->run(forever(rotateBy(4, 360)));
    // In the outer node's coordinates this clip spans x 85 to 165 and y 15 to 45. The outer one
    // ends at x = 120, so only a strip 35 wide and 30 high is left for the icon.
    const auto inner = put<Node>(outer, {.x = 110, .y = 30});
    inner->setClip(Rect{-25, -15, 80, 30});
    icon(*inner);
}

void gradients(Node& cell) {
    put<GradientLayer>(cell, {.from = GOLD, .to = rgb(0xc02020), .x = -70, .y = -50, .width = 65, .height = 100});
    // Both ends are white, so only the opacity changes, along the diagonal.
    put<GradientLayer>(
        cell,
        {.from = WHITE, .to = WHITE, .toOpacity = 0, .along = {1, 1}, .x = 5, .y = -50, .width = 65, .height = 100});
}

void lines(Node& cell) {
    for (const Point to : {Point{120, 0}, {120, 40}, {90, 90}, {0, 100}}) {
        // Thickness grows with the rise of the line: the four come out at 1, 2, 3.25 and 3.5.
        put<Line>(cell, {.to = to, .thickness = 1 + to.y / 40, .colour = GOLD, .x = -60, .y = -50});
    }
}

void sweeps(Node& cell) {
    const auto sweep = put<Sweep>(cell, {.file = PANEL, .x = -40});
    // Each round takes the percentage from 0 to 100 in two seconds. The capture refers to the
    // node, not to the local handle, because the action runs on after this function has returned.
    sweep->run(forever(tween(2, [&sweep = *sweep](double t) { sweep.setPercent(100 * t); })));
    put<Sweep>(cell, {.file = PANEL, .reverse = true, .percent = 70, .x = 40});
}

void canvas(Node& cell) {
    // Neither the gold layer nor the canvas is given a size, so this clip keeps them within 140 by
    // 110. The caption is not a child of this node and stays outside the clip.
    cell.setClip(Rect{-70, -55, 140, 110});
    put<ColourLayer>(cell, {.colour = GOLD, .anchor = CENTER});
    const auto cover = put<Canvas>(cell);
    // Filling comes before erasing; the other way round, the fill would cover the hole.
    cover->fill(BLACK, 200);
    cover->erase(STAR, screenSize().centre(), {100, 100});
}

void frames(Node& cell) {
    icon(cell);
    playFrames(put<Picture>(cell), "itemEffect_3", {.loop = true, .additive = true});
}

void armatures(Node& cell) {
    put<Armature>(cell, {.file = "armature/dianji.ExportJson", .x = -20, .y = 15})->play("dianji", Play::Loop);
}

void skeleton(Node& cell) {
    const auto figure = put<Armature>(cell, {.file = "skeleton/mishu.json", .y = -60});
    // The negative x scale mirrors the figure without changing its size.
    figure->setScale(-0.42, 0.42);
    figure->play("stand", Play::Loop);
}

// `home` must be where the node starts. The way back is an absolute move, so each round begins at
// the same point, however the relative way out ended. With a way out of 1.5 seconds, a round takes
// 2.4.
Action thereAndBack(const Action& there, Point home) {
    return forever(sequence({there, wait(0.3), moveTo(0.6, home).eased(sineOut)}));
}

// The stars share one distance and duration and differ only in easing, so they can be compared
// side by side. Their rows lie at y = 40, 0 and -40.
void moves(Node& cell) {
    const Easing easings[] = {easeIn(2), easeOut(2), backOut};
    for (Point home{-45, 40}; const Easing& easing : easings) {
        put<Picture>(cell, {.file = STAR, .x = home.x, .y = home.y})
            ->run(thereAndBack(moveBy(1.5, {90, 0}).eased(easing), home));
        home.y -= 40;
    }
}

// Both ways start at HOME and end 100 to the right of it, at x = 50, so the two stars part only in
// between.
void jumps(Node& cell) {
    constexpr Point HOME{-50, -35};
    for (const Action& way : {jumpBy(1.5, {100, 0}, 30, 3), curveBy(1.5, {0, 110}, {100, 110}, {100, 0})}) {
        put<Picture>(cell, {.file = STAR, .x = HOME.x, .y = HOME.y})->run(thereAndBack(way, HOME));
    }
}

// Both loops end in the state they began with, so they repeat without a jump. The icon's round
// takes 1.8 seconds and the star's 1.5, so they fall out of step and meet again every 9 seconds.
void pulses(Node& cell) {
    icon(cell, -20)->run(forever(sequence(
        {together({scaleTo(1.2, 1.3).eased(backInOut), fadeTo(1.2, 120)}), together({scaleTo(0.6, 1), fadeIn(0.6)})})));
    put<Picture>(cell, {.file = STAR, .x = 55})->run(forever(sequence({wait(1.2), hide(), wait(0.3), show()})));
}

// Colour and fade are set on the group alone, which has no picture of its own; they show only
// because the cascade hands them down to the icon and the label.
void cascade(Node& cell) {
    const auto group = put<Node>(cell);
    group->setCascade(true);
    icon(*group);
    put<Label>(group, {.text = "第一军团", .y = -45});
    group->setColour(rgb(0x80ff80));
    group->run(forever(sequence({fadeOut(2), fadeIn(0.5)})));
}

void labels(Node& cell) {
    put<Label>(cell, {.text = "指挥官 Lv.12", .size = 24, .colour = GOLD, .y = 40});
    put<Label>(cell, {.text = "战力 1,234,567", .y = 5});
    put<Label>(cell, {.text = "Illegible? 小字也清楚", .size = 14, .y = -30});
}

void outlines(Node& cell) {
    put<Label>(cell, {.text = "胜利", .size = 40, .colour = GOLD, .outline = Outline{rgb(0x802000), 2}, .y = 25});
    put<Label>(cell, {.text = "Shadow 阴影", .shadow = Shadow{.offset = {2, -2}}, .y = -30});
}

// The text breaks at the newline and also wherever a line would pass 140, which leaves 10 free on
// either side of the cell.
void paragraph(Node& cell) {
    put<Label>(cell, {.text = "敌军舰队正在接近, all hands on deck!\n请立即布防。",
                      .size = 18,
                      .align = Align::Centre,
                      .width = 140});
}

void movingLabel(Node& cell) {
    put<Label>(cell, {.text = "+350 石油", .size = 24})->run(forever(rotateBy(12, -360)));
}

// The order here is the order on screen, row by row from the top left.
constexpr std::pair<const char*, void (*)(Node&)> EXHIBITS[] = {
    {"plain, flipped", plain},
    {"scaled", scaled},
    {"turned", turned},
    {"skewed, mirrored", skewed},
    {"nine-slices", nineSlices},
    {"zoomed tiles", tiles},
    {"grey, tints", filters},
    {"opacity, add", blends},
    {"nested clips", clips},
    {"gradients", gradients},
    {"lines", lines},
    {"sweeps", sweeps},
    {"canvas", canvas},
    {"frames", frames},
    {"armature", armatures},
    {"skeleton", skeleton},
    {"easings", moves},
    {"jump, curve", jumps},
    {"scale, fade, blink", pulses},
    {"cascade", cascade},
    {"labels", labels},
    {"outline, shadow", outlines},
    {"wrapped", paragraph},
    {"turned label", movingLabel},
};

void build(Node& parent) {
    for (int i = 0; const auto& [caption, exhibit] : EXHIBITS) {
        // `column` is set before `i++` takes effect, so both use the same index: i = 6 gives
        // column 2, row 1. That cell's lower edge is 320 from the top, and its odd sum picks the
        // first of the two chequered colours.
        const int column = i % COLUMNS, row = i++ / COLUMNS;
        const auto cell = put<ColourLayer>(parent, {.colour = rgb((column + row) % 2 ? 0x2b3f55 : 0x35506b),
                                                    .x = column * CELL,
                                                    .fromTop = (row + 1) * CELL,
                                                    .width = CELL,
                                                    .height = CELL});
        put<Label>(cell, {.text = caption, .size = 15, .colour = rgb(0xb8cce0), .x = CELL / 2, .y = 14});
        // The exhibit gets a node of its own whose origin is 10 above the cell's middle, to make
        // room for the caption.
        exhibit(*put<Node>(cell, {.x = CELL / 2, .y = CELL / 2 + 10}));
    }
}

// One node with an action is enough to count as moving. Stopped exhibits are not resumed but
// removed and built anew, so all movement restarts from its beginning. The touch handler sits on
// `exhibits` itself, not on the children that are replaced.
void toggleMovement(Node& exhibits) {
    bool moving = false;
    // This has to be read before stopTree, which ends the very actions it looks for.
    exhibits.forTree([&](Node& node) { moving = moving || node.hasActions(); });
    engine().showFrameStatistics(!moving);
    if (moving) return exhibits.stopTree();
    exhibits.removeChildren();
    build(exhibits);
}

int showcase(std::optional<String> shot) {
    if (!shot && !hasDisplay()) {
        consoleLine("There is no display; --shot FILE draws a picture without one.");
        return 1;
    }
    Engine engine({.frame = FRAME, .window = !shot, .title = "Showcase", .writablePath = userDataPath("showcase")});
    for (const char* sheet : {"ui/ui_0", "animation/animation_0"}) textures().addSheet(sheet);
    Node& exhibits = layer(0);
    build(exhibits);
    // A picture is taken after a fixed number of equal steps, so that the movements are under way.
    // It returns before the touch handler and the statistics are set up.
    if (shot) {
        for (int frame = 0; frame < GAME_FRAME_RATE; ++frame) engine.step(GAME_RENDER_INTERVAL);
        return engine.shot(*shot) ? 0 : 1;
    }
    exhibits.onTouch([&](const Touch& touch) {
        // Only the end of a touch acts; reacting to every phase would toggle several times in one
        // tap.
        if (touch.phase == Phase::Ended) toggleMovement(exhibits);
        return true;
    });
    // The exhibits move from the start, and toggleMovement keeps the statistics on just while they
    // do.
    engine.showFrameStatistics(true);
    engine.run();
    return 0;
}

}  // namespace
}  // namespace ovri

// Returns 0 on success, 1 if there is no display or the picture fails, and 2 for wrong arguments.
// The count is tested first, so arguments[1] is read only when it exists.
int main(int count, char** arguments) {
    if (count == 1) return ovri::showcase({});
    if (count == 3 && arguments[1] == std::string_view("--shot")) return ovri::showcase(arguments[2]);
    ovri::consoleLine("usage: showcase [--shot FILE]");
    return 2;
}
