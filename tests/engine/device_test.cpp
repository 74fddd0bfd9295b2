/*
 * Feeds SDL events to an engine with a window and checks what comes out as fingers, app events and
 * drawing. The fixtures choose the SDL drivers by hints before the engine starts and reset them
 * afterwards. Each event is pushed and followed by a step, in which the engine takes it up. The
 * last test asks for OpenGL and looks at single pixels before and after a reported loss of the
 * device.
 */
#include "tests/engine/PictureTest.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

namespace ovri {
namespace {

using testing::ElementsAre;

/// A window of one of SDL's drivers that need no display. They claim one of 1024 x 768.
class Window : public PictureTest {
protected:
    // The hints are set while the argument for the base class is worked out, thus before the
    // engine starts SDL. That is why windowOf() is static: the object does not exist yet.
    explicit Window(const char* driver = "dummy", Size frame = {320, 480}) : PictureTest(windowOf(driver, frame)) {}
    ~Window() override {
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
        SDL_ResetHint(SDL_HINT_AUDIODRIVER);
    }

    static Engine::Options windowOf(const char* driver, Size frame) {
        // Override priority also outranks an environment variable such as SDL_VIDEODRIVER, so a
        // setting of the machine cannot open a real window.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, driver, SDL_HINT_OVERRIDE);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
        return {.frame = frame, .window = true};
    }

    void happen(SDL_Event event) {
        SDL_PushEvent(&event);
        step();
    }
    void button(UInt8 state, int x, int y, UInt8 which = SDL_BUTTON_LEFT) {
        happen({.button = {.type = state ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP,
                           .button = which,
                           .state = state,
                           .x = x,
                           .y = y}});
    }
    void mouseTo(int x, int y) { happen({.motion = {.type = SDL_MOUSEMOTION, .x = x, .y = y}}); }
    void finger(UInt32 type, SDL_FingerID id, float x) {
        // SDL gives finger positions as shares of the window, counted from the top. The fixed 0.25
        // becomes a height of 720 out of 960.
        happen({.tfinger = {.type = type, .fingerId = id, .x = x, .y = 0.25}});
    }

    void watchFingers() {
        put<ColourLayer>(scene())->onTouches([this](const Fingers& fingers) {
            // Keeps the places of the latest report and forgets them when the touch has ended, so
            // an empty list means that no finger is down.
            places = {fingers.first.at};
            if (fingers.second) places.push_back(fingers.second->at);
            if (fingers.phase == Phase::Ended) places.clear();
            return true;
        });
    }

    std::vector<Point> places;
};

TEST_F(Window, TheMouseIsAFingerAndControlAddsItsMirror) {
    watchFingers();
    // Neither a move without a button nor the right button counts as a touch.
    mouseTo(5, 5);
    button(SDL_PRESSED, 10, 20, SDL_BUTTON_RIGHT);
    EXPECT_THAT(places, ElementsAre());
    button(SDL_PRESSED, 10, 20);
    // The 320 x 480 window shows a screen of 640 x 960 counted from the bottom, so (10, 20)
    // becomes (20, 960 - 40).
    EXPECT_THAT(places, ElementsAre(Point{20, 920}));
    happen({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_LCTRL, .mod = KMOD_LCTRL}}});
    mouseTo(100, 200);
    // The second finger is the first one mirrored in the centre of the screen: 640 - 200 = 440 and
    // 960 - 560 = 400.
    EXPECT_THAT(places, ElementsAre(Point{200, 560}, Point{440, 400}));
    happen({.key = {.type = SDL_KEYUP, .keysym = {.sym = SDLK_LCTRL}}});
    mouseTo(101, 200);
    EXPECT_THAT(places, ElementsAre(Point{202, 560}));
    button(SDL_RELEASED, 101, 200);
    EXPECT_THAT(places, ElementsAre());
}

TEST_F(Window, RealFingersTakeTheLowestFreeNumber) {
    watchFingers();
    finger(SDL_FINGERDOWN, 71, 0.25);
    finger(SDL_FINGERDOWN, 13, 0.5);
    finger(SDL_FINGERUP, 13, 0.5);
    // Finger 14 takes the number that 13 has given back and so becomes the second finger. The move
    // of 99, which was never put down, changes nothing.
    finger(SDL_FINGERDOWN, 14, 0.5);
    finger(SDL_FINGERMOTION, 14, 0.75);
    finger(SDL_FINGERMOTION, 99, 0);
    EXPECT_THAT(places, ElementsAre(Point{160, 720}, Point{480, 720}));
}

TEST_F(Window, AFingerWhoseEndIsLostLeavesRoomForOthers) {
    watchFingers();
    finger(SDL_FINGERDOWN, 7, 0.25);
    // The same finger goes down again without having gone up. It must replace itself, not appear
    // as a second one.
    finger(SDL_FINGERDOWN, 7, 0.5);
    finger(SDL_FINGERMOTION, 7, 0.75);
    EXPECT_THAT(places, ElementsAre(Point{480, 720}));
    // Each round loses the end of a finger by sending the app to the background. If those fingers
    // kept their numbers, the one that follows would not come out as the first and only.
    for (int call = 0; call < 9; ++call) {
        finger(SDL_FINGERDOWN, 10 + call, 0.25);
        happen({.type = SDL_APP_WILLENTERBACKGROUND});
        happen({.type = SDL_APP_DIDENTERFOREGROUND});
    }
    finger(SDL_FINGERDOWN, 20, 0.5);
    EXPECT_THAT(places, ElementsAre(Point{320, 720}));
}

TEST_F(Window, EscapeIsTheBackKeyAndClosingExitsButLosingTheFocusIsNothing) {
    std::vector<AppEvent> heard;
    engine().onAppEvent([&](AppEvent event) { heard.push_back(event); });
    // The second event is the repeat of a held key and must not count as another press.
    for (const UInt8 repeat : {0, 1})
        happen({.key = {.type = SDL_KEYDOWN, .repeat = repeat, .keysym = {.sym = SDLK_ESCAPE}}});
    happen({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    happen({.type = SDL_QUIT});
    EXPECT_THAT(heard, ElementsAre(AppEvent::BackKey, AppEvent::Exit));
}

TEST_F(Window, IsDrawnOnlyAfterAChangeOrWhenUncovered) {
    struct Counter : Node {
        void paint(Painter&, const Paint&) override { ++count; }
        int count = 0;
    };
    const auto painted = make<Counter>();
    scene().add(painted);
    step(5);
    EXPECT_EQ(painted->count, 1);
    // The window system asks for the picture again, which takes one painting although nothing has
    // changed.
    happen({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_EXPOSED}});
    step(5);
    EXPECT_EQ(painted->count, 2);
    painted->setX(1);
    at(0, 0);  // a shot must not rob the window of the change
    step(5);
    // One more painting for the shot and one for the window itself, on top of the 2 before.
    EXPECT_EQ(painted->count, 4);
}

class TallWindow : public Window {
protected:
    TallWindow() : Window("dummy", {1080, 1920}) {}
};

TEST_F(TallWindow, ShrinksToTheDisplayAndKeepsItsShape) {
    EXPECT_LT(engine().frameSize().height, 768);
    // The shape 1080 : 1920 kept at a width of 640 gives 640 * 1920 / 1080 = 1137.78. Shrinking to
    // whole pixels may shift it a little.
    EXPECT_NEAR(screenSize().height, 1137.78, 2);
}

/// The system's graphics driver leaks, and is unloaded before the sanitizer could tell that it was the one.
struct DriverLeaksIgnored {
#ifdef __SANITIZE_ADDRESS__
    __lsan::ScopedDisabler disabler;
#endif
};

// As a base class listed before Window it sets the hint before the window opens and resets it
// after the window has closed, since bases are destroyed in reverse order.
struct OpenGlAskedFor {
    OpenGlAskedFor() { SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl"); }
    ~OpenGlAskedFor() { SDL_ResetHint(SDL_HINT_RENDER_DRIVER); }
};

/// Has OpenGL where the machine has any, if only in software.
class Card : DriverLeaksIgnored, OpenGlAskedFor, public Window {
protected:
    Card() : Window("offscreen", {640, 200}) {}
};

TEST_F(Card, DrawsFiltersAndChangedTexturesAlsoAfterALostContext) {
    writeQuarters("quarters.png", 20);
    const auto picture = [this](double x) { return put<Picture>(scene(), {.file = "quarters.png", .x = x, .y = 100}); };
    picture(50)->setRotation(80);
    setGray(picture(100), true);
    picture(150);
    picture(160)->setBlend(Blend::Add);
    const auto canvas = put<Canvas>(scene(), {.x = 320, .y = 200});
    step();
    canvas->fill(BLUE, 255);
    canvas->erase("quarters.png", {100, 0}, {200, 40});
    for (int round = 0; round < 2; ++round) {
        // The first picture is turned by 80 degrees, which brings its red quarter to the upper
        // right. Gray is the weighted brightness of red, 0.299 * 255 = 76 or 0x4c. At 155 the
        // green of one picture and the red of the next add up to yellow.
        EXPECT_THAT((std::array{at(55, 105), at(95, 105), at(155, 105), at(300, 105)}),
                    ElementsAre(RED, rgb(0x4c4c4c), rgb(0xffff00), BLUE));
        // Tells the engine that its textures are lost. The second round expects the same colours,
        // so the pictures and also the canvas, whose content comes from no file, must be restored.
        happen({.type = SDL_RENDER_DEVICE_RESET});
    }
}

}  // namespace
}  // namespace ovri
