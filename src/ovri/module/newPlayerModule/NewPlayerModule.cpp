/*
 * Plays a story of two pictures over the world, which it opens beneath itself. start() shows the
 * raid, and a fade to black hides the change to the landing in secondStep(), whose sequence ends
 * by letting a tap anywhere count. The join button and such a tap both lead to onClickHandler(),
 * which works once: under a second fade showGuide() takes the scene away and announces the
 * hand-over, and the module closes when the black is gone. _mask carries both fades and therefore
 * has to outlive the scene.
 */
#include "ovri/module/newPlayerModule/NewPlayerModule.h"

#include "engine/animation.h"
#include "engine/load.h"
#include "ovri/event/EventName.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr const char *RAID_PICTURE = "image/guide/new_bg1.jpg", *LANDING_PICTURE = "image/guide/new_bg2.jpg";
// The edges must lie over the pictures they fade, the caption and button over the edges, and the
// mask over everything, or a change would be seen.
constexpr double EDGES_Z = 1, CAPTION_Z = 2, MASK_Z = 100;
constexpr double STAGE_HEIGHT = 695;  // of both pictures; the caption stands in the black below them
constexpr double EDGE = 90;           // over which they fade into it
constexpr double RAID_SECONDS = 3, PAN_SECONDS = 3, FADE_SECONDS = 0.5;
constexpr double CUT_HOLD = 0.3, LEAVING_HOLD = 0.1;

/// Around the middle of the screen.
struct Bomb {
    Point at;
    double scale;
    double rotation = 35;
};

// The first explosion stands 50 to the left of the middle and 30 above it, at four times its size.
// The streaks below give no rotation and so take the default of 35.
constexpr Bomb EXPLOSIONS[] = {{{-50, 30}, 4, 30}, {{0, -40}, 2, 30}, {{130, -100}, 3, 60}};
constexpr Bomb STREAKS[] = {{{120, 240}, 2},   {{250, 270}, 3}, {{230, 170}, 2},
                            {{300, 100}, 1.3}, {{100, 120}, 3}, {{180, 180}, 1.3}};

Ref<Picture> putBomb(Node& parent, const Bomb& bomb, const Picture::Options& look) {
    auto picture = put<Picture>(parent, look);
    picture->setPosition(bomb.at);
    picture->setScale(bomb.scale);
    picture->setRotation(bomb.rotation);
    return picture;
}

}  // namespace

void NewPlayerModule::toAdd() {
    // The module's configuration has to name a layer, as onLayer is dereferenced here.
    layer(*getModuleCfg().onLayer).add(_root, Order::OPENING_STORY);
}

void NewPlayerModule::doLoad(const LoadData&) {
    // The nodes come first because start() animates them. The world is opened before the story
    // runs, so that it is there when showGuide() uncovers it.
    initUI();
    open("World");
    start();
}

void NewPlayerModule::dispose() {
    for (const char* picture : {RAID_PICTURE, LANDING_PICTURE}) textures().removeTexture(picture);
    UIModule::dispose();
}

void NewPlayerModule::initUI() {
    // Clearing the root and the flags lets a second load tell the story from its beginning.
    // _touchCounts needs no reset, since each touch sets it anew when it begins.
    _root->removeChildren();
    _root->setCascade(true);
    _over = _showGuide = false;

    _blackBg = put<ColourLayer>(_root);
    _blackBg->onTouch([this](const Touch& touch) { return clickBg(touch); });
    // The left edge of the picture sits on the left edge of the screen; secondStep() relies on
    // this for the distance of its pan.
    _bg = put<Picture>(_root, {.file = RAID_PICTURE, .y = display::cy(), .anchor = CENTER_LEFT});
    _edges = put<Node>(_root, {.y = display::cy(), .z = EDGES_Z});
    // -1 is the lower strip, from -347.5 to -257.5 around the middle, and 1 the upper one, from
    // 257.5 to 347.5. The gradient runs inwards, so each is dense at the outer edge and clear
    // towards the picture.
    for (const double outwards : {-1, 1}) {
        put<GradientLayer>(_edges, {.toOpacity = 0,
                                    .along = {0, -outwards},
                                    .y = outwards > 0 ? STAGE_HEIGHT / 2 - EDGE : -STAGE_HEIGHT / 2,
                                    .width = display::width(),
                                    .height = EDGE});
    }

    // The black band below the picture is half of what the screen has left over, and this is the
    // middle of it: at a height of 1095, 400 are left, the band takes 200 and the caption stands
    // at 100.
    const double captionY = (display::height() - STAGE_HEIGHT) / 4;
    _tipImage = put<Picture>(_root, {.x = display::cx(), .y = captionY, .z = CAPTION_Z});
    _joinBtn = put<UIPushButton>(_root, {.name = "join",
                                         .text = getLang("guide_31"),
                                         .skin = BUTTON_YELLOW,
                                         .size = ButtonSize{150, 56},
                                         .audioId = NO_SOUND,
                                         .x = display::width() - 100,
                                         .y = captionY,
                                         .z = CAPTION_Z,
                                         .click = [this] { onClickHandler(); }});
    // Hidden as well as transparent, because offerJoin first shows the button and then fades it in
    // from 0.
    _joinBtn->setVisible(false);
    _joinBtn->setOpacity(0);
    _mask = put<ColourLayer>(_root, {.opacity = 0, .z = MASK_Z});
}

bool NewPlayerModule::clickBg(const Touch& touch) {
    // A touch counts only if the story was already over when the finger came down. One that begins
    // earlier and is lifted afterwards does nothing.
    if (touch.phase == Phase::Began) _touchCounts = _over;
    if (touch.phase == Phase::Ended && _touchCounts) onClickHandler();
    return true;  // also the early ones, which would move the unseen world
}

void NewPlayerModule::createBombs() {
    _bombContainr = put<Node>(_root, {.x = display::cx(), .y = display::cy()});
    // In the container's own coordinates, whose origin is the middle of the screen. It keeps
    // explosions and streaks out of the black bands.
    _bombContainr->setClip(Rect{display::c_left(), -STAGE_HEIGHT / 2, display::width(), STAGE_HEIGHT});
    for (const Bomb& bomb : EXPLOSIONS) {
        // These pictures start without a file: the animation supplies their frames, and each is
        // removed after its last one.
        playFrames(putBomb(*_bombContainr, bomb, {}), "guide_explode", {.interval = 0.2, .removeAtEnd = true});
    }
    const Picture::Options streak{.file = "image/guide/guide_drop.png", .blend = Blend::Add, .anchor = BOTTOM_CENTER};
    // The drift is meant for 6 seconds but is cut short, as the container goes when the screen is
    // black, about 3.5 seconds after the start.
    for (const Bomb& bomb : STREAKS) putBomb(*_bombContainr, bomb, streak)->run(moveBy(6, {-65, -100}));
}

void NewPlayerModule::start() {
    _tipImage->setPicture("image/guide/guide_tip_1.png");
    _tipImage->setOpacity(0);
    _tipImage->run(sequence({wait(1), fadeIn(0.2)}));
    createBombs();
    // The fade begins at 3 seconds and is complete at 3.5, when secondStep() runs; the black holds
    // for 0.3 more and is gone at 4.3.
    Timeline(*_mask).at(RAID_SECONDS, [this] { showMask(CUT_HOLD, [this] { secondStep(); }); });
}

void NewPlayerModule::showMask(double hold, Callback action, Callback ended) {
    // `action` has to stand between the fade and the hold, where the mask is opaque; `ended` runs
    // only once the mask is clear again.
    _mask->run(sequence(
        {fadeIn(FADE_SECONDS), call(std::move(action)), wait(hold), fadeOut(FADE_SECONDS), call(std::move(ended))}));
}

void NewPlayerModule::secondStep() {
    _bombContainr->remove();
    _bg->setPicture(LANDING_PICTURE);
    _tipImage->setPicture("image/guide/guide_tip_2.png");
    // Moves the caption left to leave room for the join button, and hides it again after the raid
    // had faded it in.
    _tipImage->setX(display::cx() - 70);
    _tipImage->setOpacity(0);

    // The width is read when the pan starts, after the new picture is set. A picture of 1000 on a
    // screen of 640 moves by -360, which brings its right edge to the right edge of the screen.
    const auto pan = [this] { _bg->run(moveBy(PAN_SECONDS, {display::width() - _bg->box().width, 0})); };
    const auto offerJoin = [this] { _joinBtn->run(sequence({show(), fadeIn(FADE_SECONDS)})); };
    // Counted from the change of picture, the pan runs from 0.5 to 3.5 seconds, the caption is
    // there at 4 and the button starts to appear at 4.5. Taps count from 5, when the button has
    // finished fading in.
    _tipImage->run(sequence({wait(0.5), call(pan), wait(PAN_SECONDS), fadeIn(FADE_SECONDS), wait(0.5), call(offerJoin),
                             wait(0.5), call([this] { _over = true; })}));
}

void NewPlayerModule::onClickHandler() {
    // Only the first call passes. Another tap during the fade would otherwise start a second one
    // and remove the same nodes again.
    if (std::exchange(_showGuide, true)) return;
    const auto handOver = [this] { showGuide(); };
    showMask(LEAVING_HOLD, handOver, [this] { close(); });
}

void NewPlayerModule::showGuide() {
    // Runs while the screen is black, so that the fade back reveals the world. _mask stays,
    // because its sequence is the one calling this and still has to clear and close the module.
    _bg->remove();
    _edges->remove();
    _joinBtn->remove();
    _tipImage->remove();
    _blackBg->remove();
    dispatchEvent(EventName::GUIDE_FLY_TO_BASE);
}

SCREEN(NewPlayerModule)

}  // namespace ovri
