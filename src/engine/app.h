#pragma once

#include <optional>
#include <variant>

#include "engine/entry.h"
#include "engine/geometry.h"
#include "engine/keyboard.h"
#include "engine/touch.h"

namespace ovri {

enum class AppEvent { Background, Foreground, MemoryWarning, BackKey, NetworkChange, Exit };

/// A turn of the mouse wheel; positive is away from the player.
struct WheelInput {
    Point at;
    double turn = 0;
};

using Input = std::variant<TouchInput, AppEvent, EnteredText, Keystroke, WheelInput>;

/// A turn of the wheel that no WheelTarget has followed.
inline constexpr Event<double> WHEEL_TURNED{"WHEEL_TURNED"};

/// Holds all that the engine is made of and runs its frames. There is one at a time; loop(), events(), files() and
/// the like are short forms for its parts, and throw on any other thread than the one that made it.
class Engine {
public:
    struct Options {
        Size frame{640, 960};    // in pixels; a window shrinks to fit the display
        bool window = false;     // without one, nothing is drawn until shot() asks
        bool soundCard = false;  // a window has one anyway
        String title;
        std::optional<double> manualClock;  // the wall time to start at; then only step() moves the clock
        String writablePath;
        bool decodeAhead = false;  // pictures, on other threads, also without a window
    };

    explicit Engine(const Options& options);
    ~Engine();

    /// Runs frames at their pace until quit().
    void run();
    /// Runs one whole frame without sleeping.
    void step(double dt);
    /// Sends AppEvent::Exit and ends run() after this frame.
    void quit();
    bool hasQuit() const;

    /// Queues what a device would report, for the next frame.
    void inject(Input input);
    /// Adds a handler; all of them hear, in the order in which they came.
    void onAppEvent(std::function<void(AppEvent)> handler);

    /// Replaces the console as the place where logLine() writes.
    void setLogFunction(std::function<void(std::string_view line)> function);
    /// Hears of every error that nothing handled. Without one they are logged.
    void setErrorHandler(std::function<void(const String& message, const String& trace)> handler);

    /// The output in pixels.
    Size frameSize() const;
    /// The design size that fills the frame: 640 wide, and as high as the frame's shape makes it, unless set.
    void setDesignSize(Size size);
    void showFrameStatistics(bool show);

    /// The parent of the layers.
    Node& scene();

    /// Draws the scene and saves it as PNG.
    bool shot(const String& file);
    /// Draws the scene if anything has changed; true if it did.
    bool draw();
    /// Draws the scene and reads one pixel, given in design units.
    Colour colourAt(Point place);

    /// Frees what nobody holds any more, as the end of each frame does. Not from inside a callback.
    void freeDead();

    struct Parts;

private:
    void handle(AppEvent event);
    void announce(AppEvent event);
    void enterBackground();
    void enterForeground();
    void deliver(const Input& input);

    std::unique_ptr<Parts> _parts;
};

Engine& engine();

/// Whether a window can be opened on this machine.
bool hasDisplay();

}  // namespace ovri
