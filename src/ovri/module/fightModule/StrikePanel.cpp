#include "ovri/module/fightModule/StrikePanel.h"

#include "engine/picture.h"
#include "engine/text.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr Size PANEL{239, 165};
constexpr Rect WINDOW{8, 8, 222, 147};

}  // namespace

StrikePanel::StrikePanel(const Options& options) : _done(options.done) {
    const auto [x, y] = PANEL.centre();
    put<Picture>(*this, {.file = "#main/shipBg.png", .x = x, .y = y});
    _scene = put<Node>(*this, {.x = WINDOW.x, .y = WINDOW.y});
    _scene->setClip(Rect{0, 0, WINDOW.width, WINDOW.height});
    put<Picture>(*this, {.file = "#main/shipBg2.png", .x = x, .y = y});
    put<Picture>(*this, {.file = "fight/fightStart/yuanzhu_bg.png", .x = 120, .y = 185});
    put<Label>(*this, {.text = getLang("fight_1003", options.skill.name), .size = 26, .x = 120, .y = 185});

    setCascade(true);
    _scene->setCascade(true);
    setOpacity(0);
    run(fadeIn(2));
}

void StrikePanel::sailIn(const String& picture, Point from, Point to, Callback arrived) {
    put<Picture>(scene(), {.file = picture, .x = from.x, .y = from.y})
        ->run(sequence({moveTo(1.5, to), call(std::move(arrived))}));
}

void StrikePanel::finish() {
    remove();
    if (_done) _done();
}

}  // namespace ovri
