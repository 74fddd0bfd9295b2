/*
 * Puts together the backdrop of the login screen and reports taps on the logo and the glass to its
 * owner through a callback. The constructor places the still pictures; the moving ones wait until
 * their sheet has loaded. The light and the star take their places from the logo, whose own place
 * depends on the height of the screen. The pictures are shared through the texture caches, so the
 * owner calls releasePictures when the screen is disposed of.
 */
#include "ovri/module/loginModule/LoginScenery.h"

#include "engine/animation.h"
#include "engine/load.h"
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/util/NodeUtil.h"
#include "start/ContentManifest.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr const char* SHEET = "ui/login_0";
constexpr const char* PICTURES[] = {"startLogo.png",    "login_bg.jpg",       "login_fangchenmi.png",
                                    "login_btn.png",    "login_soldier.png",  "login_star.png",
                                    "login_loding.png", "login_loding_bg.png"};
constexpr double GLINT_INTERVAL = 2.5;

/// "102" is written "1.0.2".
String getStrVersion(std::string_view version) {
    String dotted;
    for (const char digit : version) dotted += dotted.empty() ? String{digit} : String{'.', digit};
    return dotted;
}

double logoFromTop() {
    // A height of 900 gives 40, 1100 gives 100, and 1200 or more gives 120.
    if (display::height() < SHORT_SCREEN) return 40;
    return display::height() < 1200 ? 100 : 120;
}

}  // namespace

LoginScenery::LoginScenery(const Options& options) : _tapped(options.tapped) {
    const double cx = display::cx();
    const auto sea = put<Picture>(*this, {.file = "image/login/login_bg.jpg", .x = cx, .anchor = BOTTOM_CENTER});
    // The picture is enlarged to fill a tall screen but not made smaller for a low one.
    if (sea->height() < display::height()) scaleToHeight(sea, display::height());
    sea->setTouchEnabled(true);
    // Still without a file: they are made here to keep their place between the sea and the
    // soldier, and loadLoginAnm gives them their frames.
    _mists = {put<Picture>(*this, {.scale = 6, .x = 300, .y = 330}),
              put<Picture>(*this, {.scale = 4, .x = 420, .y = 220})};
    put<Picture>(*this, {.file = "image/login/login_soldier.png", .x = cx, .anchor = BOTTOM_CENTER});
    _logo = put<Picture>(
        *this, {.file = "image/login/startLogo.png", .x = cx, .fromTop = logoFromTop(), .anchor = TOP_CENTER});
    _logo->setName("logo");
    reportTouches(*_logo, Spot::Logo);
    _version = put<Label>(*this, {.size = 16, .colour = rgb(0x598a98), .x = 10, .fromTop = 20, .anchor = CENTER_LEFT});
    showVersion();
    put<Picture>(*this, {.file = "image/login/login_fangchenmi.png", .x = cx, .anchor = BOTTOM_CENTER});

    loadSheet(SHEET, bind([this](bool) { loadLoginAnm(); }));
    // A content update can change the version shown, and the sheet has to be entered again for the
    // animations that go on.
    addEvent(EventName::CONTENT_RELOADED, [this] {
        showVersion();
        textures().addSheet(SHEET);
    });
}

void LoginScenery::releasePictures() {
    for (const char* picture : PICTURES) textures().removeTexture(join("image/login/", picture));
    textures().removeSheet(SHEET);
}

void LoginScenery::showVersion() {
    _version->setText(join("当前版本:", getStrVersion(storedInstallVersion()), "@",
                           getStrVersion(storage().getText(CONTENT_VERSION_KEY))));
}

void LoginScenery::loadLoginAnm() {
    for (const auto& mist : _mists) playFrames(mist, "login/login_yan", {.interval = 0.125, .loop = true});
    animateGlass();
    animateLogo();
}

void LoginScenery::animateGlass() {
    const auto glass = put<Picture>(*this, {.file = "#login/login_glass_1.png", .scale = 1.8, .x = 138, .y = 320});
    glass->setName("glass");
    reportTouches(*glass, Spot::Glass);
    // An action, because a content update ends all timers while this screen stays.
    const auto glint = call([picture = glass.get()] { playFrames(*picture, "login/login_glass"); });
    // The frames are started, not waited for, so the 2.5 seconds count from one glint to the start
    // of the next.
    glass->run(forever(sequence({glint, wait(GLINT_INTERVAL)})));
}

void LoginScenery::animateLogo() {
    const Point middle = _logo->box().centre();
    const auto light = put<Picture>(*this, {.scale = 2, .x = middle.x, .y = middle.y});
    playFrames(light, "login/login_logo", {.interval = 1.0 / 12, .loop = true, .additive = true});

    const auto star = put<Picture>(
        *this, {.file = "image/login/login_star.png", .blend = Blend::Add, .x = middle.x + 205, .y = middle.y + 62});
    // Undoes the end of the last round; without it the star would stay faded out after its first
    // second.
    const auto flare = call([picture = star.get()] {
        picture->setScale(3);
        picture->setOpacity(OPAQUE);
    });
    // One round takes 2.2 seconds: 1 of shrinking from 3 to 2, turning and fading, then 1.2 of
    // rest. The angle is not reset, so each round begins 120 degrees further on.
    star->run(forever(sequence({flare, together({scaleTo(1, 2), rotateBy(1, 120), fadeOut(1)}), wait(1.2)})));
}

void LoginScenery::reportTouches(Node& node, Spot spot) {
    node.onTouch([this, spot](const Touch& touch) {
        // Reporting the end alone makes one press count as one tap.
        if (touch.phase == Phase::Ended) _tapped(spot);
        return true;
    });
}

}  // namespace ovri
