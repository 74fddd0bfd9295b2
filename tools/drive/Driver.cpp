#include "tools/drive/Driver.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "display_init.h"
#include "engine/files.h"
#include "engine/sound.h"
#include "engine/stage.h"
#include "engine/storage.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/net/NetSocket.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/ProsperityBuilding.h"
#include "standin/StandIn.h"
#include "start/ContentManifest.h"
#include "tools/drive/FakePhone.h"
#include "tools/drive/Recorder.h"

namespace ovri {
namespace {

constexpr Size TALL_PHONE{640, 1136};
constexpr Date FIRST_MORNING{.year = 2026, .month = 3, .day = 10, .hour = 9, .minute = 5};
constexpr double ONE_WAY_SECONDS = 0.1;  // a connection is read every 0.08 s
constexpr double LIST_SECONDS = 3, LOGIN_SECONDS = 120;
constexpr Point ABOVE_THE_FOOT{0, 12};
constexpr int SECOND_FINGER = 1;

/// The monument is part of the ground: only its flags take a tap.
Point placeToTap(const SceneObject& object) {
    if (!dynamic_cast<const ProsperityBuilding*>(&object)) return object.toWorld(ABOVE_THE_FOOT);
    for (const auto& part : object.children()) {
        if (part->touchEnabled() && dynamic_cast<const Picture*>(part.get()))
            return part->toWorld(part->size().centre());
    }
    throw DriveError("the monument has no flags");
}
constexpr std::size_t KEPT_LOG_LINES = 100'000;

String makeDeviceFolder() {
    String folder = std::filesystem::temp_directory_path() / "ovri-drive-XXXXXX";
    if (!mkdtemp(folder.data())) throw DriveError("there is no room for the device's folder");
    return folder + "/";
}

int framesIn(double seconds) {
    return static_cast<int>(std::ceil(seconds / GAME_RENDER_INTERVAL - TIME_TOLERANCE));
}

/// What the tips and alerts say, buttons included.
String textsOn(std::initializer_list<LAYER> layers) {
    String told;
    const std::function<void(const Node&)> read = [&](const Node& node) {
        if (!node.visible()) return;
        if (const String text = node.shownText(); !text.empty()) {
            told += told.empty() ? text : " " + text;
        } else {
            for (const auto& child : node.children()) read(*child);
        }
    };
    for (const LAYER id : layers) read(layer(id));
    return told;
}

}  // namespace

Driver::Driver()
    : _options{.engine = {.frame = TALL_PHONE,
                          .manualClock = FIRST_MORNING.toSeconds(),
                          .writablePath = makeDeviceFolder()}} {}

Driver::~Driver() {
    shutDown();
    std::error_code ignored;
    std::filesystem::remove_all(_options.engine.writablePath, ignored);
}

Client& Driver::game() {
    if (_client) return *_client;
    if (!_recording.empty()) _recorder = std::make_unique<Recorder>(_recording);
    _client = std::make_unique<Client>(_options);
    _client->log().watchLines = [this](std::string_view line) {
        if (_log.size() == KEPT_LOG_LINES) _log.erase(_log.begin(), _log.begin() + KEPT_LOG_LINES / 2);
        _log.emplace_back(line);
    };
    _client->log().watchErrors = [this](const String& report) { _errors.push_back(report); };
    _standIn = std::make_unique<StandIn>();
    for (const auto& [name, value] : _standIn->switches()) _client->preset({name, value});
    for (const Callback& order : _orders) order();
    return *_client;
}

StandIn& Driver::standIn() {
    game();
    return *_standIn;
}

std::vector<String> Driver::http() {
    return standIn().web.takeJournal();
}

GameServer& Driver::server() {
    return standIn().game;
}

void Driver::order(Callback order) {
    order();
    _orders.push_back(std::move(order));
}

void Driver::cue(const String& name, const String& json) {
    if (account.empty()) throw DriveError("log in, or name an account");
    Worlds& worlds = standIn().worlds;
    worlds.cue(name, json, worlds.of(account));
    if (_launched) settle();
}

void Driver::answer(const String& request, const String& reply, const String& json) {
    order([=, this] { server().answer(request, reply, json); });
}

void Driver::silent(const String& request) {
    order([=, this] { server().silent(request); });
}

void Driver::late(double seconds) {
    order([=, this] { server().late(seconds); });
}

void Driver::shutDown() {
    if (_client) _options.engine.manualClock = now();
    _standIn.reset();
    _recorder.reset();
    _client.reset();
    _resting.reset();
    _launched = false;
}

void Driver::beforeStart() {
    if (_launched) throw DriveError("only before the start");
    shutDown();
}

void Driver::size(Size frame) {
    if (!isFrameSize(frame)) throw DriveError("a frame has whole sides of 1 to 8192 pixels");
    beforeStart();
    _options.engine.frame = frame;
}

void Driver::decodeAhead() {
    beforeStart();
    _options.engine.decodeAhead = true;
}

void Driver::record(const String& file) {
    beforeStart();
    _options.engine.soundCard = true;
    _recording = file;
}

void Driver::clock(const Date& local) {
    beforeStart();
    _options.engine.manualClock = local.toSeconds();
}

void Driver::set(String name, String value) {
    beforeStart();
    _options.settings.push_back({std::move(name), std::move(value)});
}

void Driver::store(std::string_view key, String text) {
    game();
    storage().setText(key, std::move(text));
}

void Driver::install(std::string_view file, std::string_view bytes) {
    const String path = join(game().updateFolder(), "/", file);
    if (!files().makeFolder(path.substr(0, path.rfind('/'))) || !files().write(path, bytes)) {
        throw DriveError("cannot write " + path);
    }
}

FakePhone& Driver::usePhone(Platform platform, const String& channelId) {
    beforeStart();
    _phone = std::make_unique<FakePhone>(platform, channelId);
    _options.phone = _phone.get();
    return *_phone;
}

FakePhone& Driver::phone() {
    if (!_phone) throw DriveError("the device is no phone");
    return *_phone;
}

void Driver::reinstall(String version) {
    beforeStart();
    _options.INSTALL_VERSION = std::move(version);
    store(INSTALL_VERSION_KEY, _options.INSTALL_VERSION);
}

void Driver::launch() {
    if (std::exchange(_launched, true)) throw DriveError("the client has started already");
    game().start();
}

void Driver::passLogo() {
    launch();
    if (!waitUntil([this] { return _client->started(); })) throw DriveError("the logo does not go");
}

void Driver::start() {
    passLogo();
    // A script that keeps the server list away wants to see the screen without it.
    waitUntil([] { return !visibleControls("server").empty() || the<AlertManager>().hasAlert(); }, LIST_SECONDS);
}

void Driver::login(const String& name) {
    account = name;
    if (!_launched) start();
    if (!isOpen("LoginMod")) throw DriveError("the login screen is not open");
    silent("OfflineStatDataReq");  // its answer would open a window over whatever the script has come for
    const auto& alerts = the<AlertManager>();
    if (!alerts.hasAlert()) {
        if (!visibleControls("account").empty()) {
            tap("account");
            type(name);
        }
        tap("login");
    }
    const auto underWay = [] { return isOpen("LoginMod") && (isOpen("NetErrorMod") || isOpen("LoginLoadingMod")); };
    waitUntil([&] { return !underWay() || alerts.hasAlert(); }, LOGIN_SECONDS);
    if (!isOpen("LoginMod")) return;
    const String told = textsOn({LAYER::ALERT_LAYER, LAYER::PLOT_LAYER});
    throw DriveError(told.empty() ? "the login does not go on" : told);
}

void Driver::relogin() {
    server().cut();
    if (!waitUntil([] { return !reachableControls("yesBtn").empty(); })) throw DriveError("nobody is logged in");
    tap("yesBtn");
    const auto isLoading = [] { return isOpen("LoginLoadingMod"); };
    if (!waitUntil(isLoading) || !waitUntil([&] { return isOpen("World") && !isLoading(); }, LOGIN_SECONDS))
        throw DriveError("the login does not go on");
}

void Driver::skipLogin() {
    if (!_launched) passLogo();
    if (!isOpen("LoginMod")) return;
    the<ModuleManager>().disposeModule("LoginMod");
    the<AudioManager>().stopAllAudio();
    sound().takeJournal();
    auto& net = _client->net() = std::make_unique<NetSocket>("Net");
    net->doConnect("127.0.0.1", server().port());
    if (!waitUntil([&] { return net->isConnected(); })) throw DriveError("the server does not answer");
}

void Driver::preload() {
    skipLogin();
    for (const Import& service : manifest()) registry().require(service.name);
    const auto loaded = std::make_shared<bool>();
    the<ResManager>().beginLoad([loaded](int current, int total) { *loaded = current == total; });
    if (!waitUntil([loaded] { return *loaded; })) throw DriveError("the pictures do not load");
}

void Driver::step() {
    game();
    engine().step(GAME_RENDER_INTERVAL);
    if (_recorder) _recorder->record(GAME_RENDER_INTERVAL);
}

void Driver::wait(double seconds) {
    for (int frames = framesIn(seconds); frames > 0; --frames) step();
}

bool Driver::waitUntil(const std::function<bool()>& done, double atMost) {
    for (int frames = framesIn(atMost); !done(); --frames) {
        if (frames == 0) return false;
        step();
    }
    return true;
}

void Driver::settle() {
    wait(ONE_WAY_SECONDS);
}

void Driver::inject(Input input) {
    game();
    engine().inject(std::move(input));
    step();
}

void Driver::background(double seconds) {
    inject(AppEvent::Background);
    engine().step(seconds);  // nobody runs meanwhile, so one frame does for a whole night
    inject(AppEvent::Foreground);
}

void Driver::press(Point at, int finger) {
    inject(TouchInput{Phase::Began, at, finger});
}

void Driver::move(Point to, int finger) {
    inject(TouchInput{Phase::Moved, to, finger});
}

void Driver::release(Point at, int finger) {
    inject(TouchInput{Phase::Ended, at, finger});
}

void Driver::tap(Point at) {
    press(at);
    release(at);
}

void Driver::waitUntilSeen(Point at) {
    waitUntil([at] { return stage().touches().canTap(at); });
}

void Driver::tap(std::string_view textOrName, int nth) {
    waitUntilSeen(placeOf(textOrName, nth));
    const auto places = reachableControls(textOrName);
    if (nth > std::ssize(places)) throw DriveError(join(textOrName, " is covered by ", coverOf(textOrName)));
    tap(places[nth - 1]);
}

Point Driver::placeOf(std::string_view textOrName, int nth) {
    game();
    const auto places = visibleControls(textOrName);
    if (places.empty()) throw DriveError(join("nothing on the screen is called ", textOrName));
    if (nth < 1 || nth > std::ssize(places)) throw DriveError(join("only ", places.size(), " are called ", textOrName));
    return places[nth - 1];
}

void Driver::tapBuilding(const String& id) {
    auto* scene = game().started() ? installed<SceneManager>() : nullptr;
    const SceneObject* object = scene ? scene->getObj(id) : nullptr;
    if (!object) throw DriveError("the scene has no object " + id);
    scene->stopBreath();
    Point at;
    // An icon of the main screen may stand in the very middle.
    for (const Point aside : {Point{}, Point{0, 100}, Point{0, -100}}) {
        scene->focusToPt(object->position() * scene->getScale() + aside);
        scene->renderObjs();
        at = placeToTap(*object);
        if (coverAt(at).empty()) break;
    }
    if (const String cover = coverAt(at); !cover.empty()) throw DriveError(join(id, " is covered by ", cover));
    waitUntilSeen(at);
    tap(at);
}

void Driver::drag(Point from, Point to, double seconds) {
    press(from);
    const int frames = std::max(1, framesIn(seconds));
    for (int frame = 1; frame <= frames; ++frame) move(from + (to - from) * frame / frames);
    release(to);
}

void Driver::rest(Point at) {
    std::exchange(_resting, at) ? move(at, SECOND_FINGER) : press(at, SECOND_FINGER);
}

void Driver::lift() {
    if (!_resting) throw DriveError("no second finger is down");
    release(*std::exchange(_resting, std::nullopt), SECOND_FINGER);
}

void Driver::type(String text) {
    game();
    if (!entryIsOpen()) throw DriveError("no entry line is open");
    inject(EnteredText{std::move(text)});
}

void Driver::back() {
    inject(AppEvent::BackKey);
}

std::vector<String> Driver::texts() {
    game();
    std::vector<String> all;
    for (SeenText& seen : visibleTexts()) all.push_back(std::move(seen.text));
    return all;
}

bool Driver::sees(std::string_view part) {
    return std::ranges::any_of(texts(), [wanted = withoutBlanks(part)](const String& text) {
        return withoutBlanks(text).find(wanted) != String::npos;
    });
}

std::vector<String> Driver::sounds() {
    constexpr std::string_view PLAY = "play ";
    game();
    std::vector<String> played;
    for (const String& entry : sound().takeJournal()) {
        if (entry.starts_with(PLAY)) played.push_back(entry.substr(PLAY.size()));
    }
    return played;
}

void Driver::shot(const String& file) {
    game();
    if (!engine().shot(file)) throw DriveError("cannot write " + file);
}

}  // namespace ovri
