#include "ovri/module/common/BurstModule.h"

#include "engine/animation.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/Shield.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double ABOVE_OTHER_WINDOWS = 11'110;
constexpr double DARKNESS = 210;
constexpr double TITLE_Y = 283, BURST_Y = 190, PICTURE_Y = 130, PLATE_Y = -25;

}  // namespace

void BurstModule::toAdd() {
    UIModule::toAdd();
    _root->setZ(ABOVE_OTHER_WINDOWS);
}

Node& BurstModule::celebrate(const Burst& burst) {
    _root->removeChildren();
    put<Shield>(_root, {.dim = DARKNESS});
    _stage = put<Node>(_root, {.x = display::cx(), .y = display::cy()});
    for (const Int64 sound : burst.sounds) playAudio(sound);

    const auto rays =
        put<Picture>(_stage, {.file = "image/guide/sun_effect.png", .scale = 10, .y = PICTURE_Y, .z = -1});
    rays->setOpacity(0);
    rays->run(sequence({wait(ARRIVAL), fadeIn(0.5)}));
    rays->run(forever(rotateBy(10, 360)));

    put<Picture>(_stage, {.file = burst.title, .y = TITLE_Y});
    const double start = display::cx() + 310;
    put<Picture>(
        _stage,
        {.file = "image/guide/new_weapon_effect_line.png", .blend = Blend::Add, .x = start, .y = TITLE_Y, .z = -1})
        ->run(moveBy(ARRIVAL, {-start, 0}));
    playFrames(put<Picture>(_stage, {.scale = 4, .y = BURST_Y}), "upgradeLevelEffect",
               {.interval = 0.1, .delay = ARRIVAL, .removeAtEnd = true, .additive = true});

    _stage->add(burst.picture);
    burst.picture->setPosition({0, PICTURE_Y});
    burst.picture->setScale(burst.startScale);
    burst.picture->run(sequence({wait(ARRIVAL), scaleTo(0.3, burst.scale)}));

    const auto plate = put<Picture>(_stage, {.file = "image/guide/new_weapon_name_bg.png", .y = PLATE_Y});
    plate->setCascade(true);
    plate->setOpacity(0);
    plate->run(sequence({wait(ARRIVAL), fadeIn(1)}));
    return *put<Node>(plate, {.x = plate->width() / 2, .y = plate->height() / 2});
}

Node& BurstModule::putDetails(double height) {
    constexpr double SHADE = 150, TOP = -92;
    put<ColourLayer>(_stage, {.opacity = SHADE,
                              .x = -display::cx(),
                              .y = TOP - height,
                              .width = display::width(),
                              .height = height,
                              .anchor = BOTTOM_LEFT});
    return *put<Node>(_stage, {.y = TOP});
}

Ref<Node> BurstModule::putSureKey(double y, Callback pressed) {
    const auto wayOut = put<Node>(_stage, {.name = "close"});  // for the back key
    const auto key = put<UIPushButton>(wayOut, goldKey("sure", getLang("common_sure"), [this, pressed] {
                                           if (pressed) pressed();
                                           close();
                                       }));
    key->setPosition({0, y});
    return key;
}

}  // namespace ovri
