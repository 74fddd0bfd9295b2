#pragma once

#include <stdexcept>

#include "engine/loop.h"
#include "start/Client.h"
#include "tools/drive/ScreenReader.h"

namespace ovri {

class FakePhone;
class GameServer;
class Recorder;
class StandIn;
enum class Platform;

/// What was asked of the driver cannot be done; the text says why.
struct DriveError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Plays the real client without a display and without waiting: the clock is in its hand, and the device is a fresh
/// folder. Tests use it directly; build/drive reads the same vocabulary from a script.
class Driver {
public:
    Driver();
    virtual ~Driver();

    // Before the start

    void size(Size frame);
    /// Pictures are decoded when they are loaded, as in a window, and not only when they are drawn.
    void decodeAhead();
    /// All that the player hears goes into that file: see Recorder.
    void record(const String& file);
    void clock(const Date& local);
    void store(std::string_view key, String text);
    /// A switch of the build.
    void set(String name, String value);
    /// A file of a content update that the device has received, such as "res/config/ChangJingCfg.json".
    void install(std::string_view file, std::string_view bytes);
    /// The player puts another release of the client over the old one.
    void reinstall(String version);

    /// Makes the device a phone whose SDK reports this channel; "1" is a build without the SDK.
    FakePhone& usePhone(Platform platform, const String& channelId);
    FakePhone& phone();

    /// Shows the logo and no more.
    void launch();
    /// On to the login screen, with its server list.
    void start();
    /// On to the main city, as a player does it. The error brings the tip or alert that ended the login.
    void login(const String& name);
    /// Ends the session, and logs in again with the same account.
    void relogin();
    /// For tests of what needs no role: an empty screen and a bare connection to the stand-in server.
    void skipLogin();
    /// Does the work of the loading bar, for those who do not log in: all services, and the sheets of pictures.
    void preload();
    /// Ends the client. The device keeps its data for the next start.
    void shutDown();

    // Time

    virtual void step();
    void wait(double seconds);
    /// Runs frames until `done` holds; false if it does not within that much game time.
    bool waitUntil(const std::function<bool()>& done, double atMost = 10);
    /// Runs the few frames that a message needs from one end of a connection to the other.
    void settle();
    /// The app sleeps that long and comes back.
    void background(double seconds);

    // The player's hand

    void press(Point at, int finger = 0);
    void move(Point to, int finger = 0);
    void release(Point at, int finger = 0);
    void tap(Point at);
    /// Taps the visible control with that text or name; see visibleControls() for the order. One that something
    /// covers is an error.
    void tap(std::string_view textOrName, int nth = 1);
    /// Where that control is, covered or not.
    Point placeOf(std::string_view textOrName, int nth = 1);
    /// Brings the scene's object of that id, such as a slot of the home base, into view and taps it.
    void tapBuilding(const String& id);
    void drag(Point from, Point to, double seconds);
    /// A second finger comes down there and stays, or moves on there, while the first goes about its business.
    void rest(Point at);
    void lift();
    /// Puts the text into the open entry line and confirms it.
    void type(String text);
    void back();

    // The player's eyes and ears

    std::vector<String> texts();
    /// Whether a text that no window covers contains this one, blanks aside.
    bool sees(std::string_view part);
    /// The files played since the last time.
    std::vector<String> sounds();
    void shot(const String& file);

    // The servers

    /// Made anew, on other ports, with every client.
    StandIn& standIn();
    /// What the web services have been asked since the last time: "METHOD PATH?QUERY".
    std::vector<String> http();
    GameServer& server();
    /// The account of the last login, unless another has been named since.
    String account;
    /// Has the stand-in do something to that account: see Worlds::onCue().
    void cue(const String& name, const String& json = {});
    /// From now on this request gets that reply, or none. They hold through every restart.
    void answer(const String& request, const String& reply, const String& json = {});
    void silent(const String& request);
    /// From now on all that the game server sends arrives that many seconds late, but for heartbeats.
    void late(double seconds);

    // What the client says, since the last time

    std::vector<String> takeLog() { return std::exchange(_log, {}); }
    /// Errors that nothing handled, each with its trace.
    std::vector<String> takeErrors() { return std::exchange(_errors, {}); }

    /// The client, made when it is first needed.
    Client& game();

private:
    void beforeStart();
    void passLogo();
    void inject(Input input);
    /// Whoever reads what he taps is not that quick.
    void waitUntilSeen(Point at);
    void order(Callback order);

    Client::Options _options;
    std::vector<String> _log;
    std::vector<String> _errors;
    std::optional<Point> _resting;  // the second finger
    String _recording;
    std::unique_ptr<FakePhone> _phone;
    std::unique_ptr<Client> _client;
    std::unique_ptr<Recorder> _recorder;
    std::unique_ptr<StandIn> _standIn;  // runs on the client's loop
    std::vector<Callback> _orders;
    bool _launched = false;
};

}  // namespace ovri
