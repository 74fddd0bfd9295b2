/*
 * Makes rain over the scene: falling drops, splashes, spots on the screen and lightning, each on
 * its own named timer. Rain starts by event and has no set end, or by the clock and lasts
 * SHOWER_TIME. showRain starts the four timers; stopRain cancels them and takes the drops away.
 * The effects lie in a borrowed container while that lives, else on the cloud layer, except for
 * the splashes, which lie among the scene's objects.
 */
#include "ovri/world/manager/AirEffectManager.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "engine/loop.h"
#include "ovri/data/Layer.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double CLOCK_INTERVAL = 5, SHOWER_TIME = 30;
constexpr int MINUTES_BETWEEN_SHOWERS = 15;
constexpr int LAST_DRY_LEVEL = 6;

constexpr std::string_view DROPS = "showRain", SPLASHES = "showFloorRain", SPOTS = "showRainSpot";
constexpr std::string_view THUNDER = "showThunder";

constexpr std::size_t RAIN_COUNT = 150, MOST_SPLASHES = 51;
constexpr Point FALL{-2, -15};
constexpr double SLANT = 8;
constexpr double DRIFT_MARGIN = 100;  // drops start this far beyond the right edge too, since they drift to the left

struct BoltPlace {
    double across;  // of the screen's width
    double fromTop;
    double rotation;
};
constexpr BoltPlace THUNDER_POS[] = {{0, 180, -20}, {0, 360, -50}, {1, 260, 50}};

int between(double low, double high) {
    return loop().random(static_cast<int>(low), static_cast<int>(high));
}

Point anywhereOnScreen(double marginAboveAndBelow) {
    const Size screen = screenSize();
    return {1.0 * between(0, screen.width), 1.0 * between(marginAboveAndBelow, screen.height - marginAboveAndBelow)};
}

void startAtTop(Node& drop, double scale) {
    drop.setPosition({1.0 * between(0, screenSize().width + DRIFT_MARGIN), screenSize().height});
    drop.setScale(scale);
}

}  // namespace

void AirEffectManager::registerAll() {
    addEvent(EventName::AIR_EFFECT, [this](const AirEffect& effect) {
        // Types other than RAIN are ignored.
        if (effect.type == AirEffect::RAIN) effect.isPlay ? showRain() : stopRain();
    });
    addEvent(EventName::REMOVE_ALL_AIR_EFFECT, [this] { stopRain(); });
}

void AirEffectManager::startAutoRain() {
    setContainer();
    every("startAutoRain", CLOCK_INTERVAL, [this] { checkClock(); });
}

void AirEffectManager::checkClock() {
    // True for the whole of minutes 0, 15, 30 and 45, so about twelve checks fall in each. A
    // shower begun at 10:15:05 is over at about 10:15:35; rainedThisMinute keeps the check at
    // 10:15:40 from starting another.
    const bool isQuarterHour = Date::at(serverTime()).minute % MINUTES_BETWEEN_SHOWERS == 0;
    if (!isQuarterHour || the<RoleManager>().getLevel() <= LAST_DRY_LEVEL) {
        _state.rainedThisMinute = false;
    } else if (!_state.clockRainRuns && !_state.rainedThisMinute) {
        showRain(SHOWER_TIME);
        _state.clockRainRuns = _state.rainedThisMinute = true;
    }
}

void AirEffectManager::showRain(std::optional<double> seconds) {
    // The last call decides the end: one without a time lifts the end set by a shower.
    _state.endTime = seconds ? std::optional(serverTime() + *seconds) : std::nullopt;
    every(DROPS, 0.03, [this] { moveDrops(); });
    every(SPLASHES, 0.1, [this] { showFloorRain(); });
    every(SPOTS, 1.5, [this] { showRainSpot(); });
    every(THUNDER, 4, [this] { showThunder(); });
}

void AirEffectManager::stopRain() {
    for (const auto timer : {DROPS, SPLASHES, SPOTS, THUNDER}) cancel(timer);
    for (const auto& drop : std::exchange(_state.drops, {})) drop->remove();
    // rainedThisMinute stays as it is, so the clock does not start a second shower within the same
    // minute.
    _state.clockRainRuns = false;
}

void AirEffectManager::setContainer(const Ref<Node>& container, double z) {
    // The null test matters: null would also equal a container that is gone, and the drops must
    // then still move to the cloud layer.
    if (container && container == _state.container.lock()) return;
    _state.container = container;
    _state.z = z;
    for (const auto& drop : _state.drops) sky().add(drop, z);
}

Node& AirEffectManager::sky() const {
    const auto borrower = _state.container.lock();
    return borrower ? *borrower : layer(LAYER::CLOUD_LAYER);
}

void AirEffectManager::moveDrops() {
    const double scale = between(50, 70) / 100.0;
    // One new drop for each step, so the full 150 are there after about 4.5 seconds. Drops that
    // fall below the screen start again at the top instead of being replaced.
    if (_state.drops.size() < RAIN_COUNT) {
        Node& drop = *_state.drops.emplace_back(put<Picture>(sky(), {.file = "map/rain.png", .z = _state.z}));
        drop.setRotation(SLANT);
        startAtTop(drop, scale);
    }
    for (const auto& drop : _state.drops) {
        drop->y() < 0 ? startAtTop(*drop, scale) : drop->setPosition(drop->position() + FALL);
    }
    // Comes last, since stopRain empties the list that the loop above runs over.
    if (_state.endTime && *_state.endTime < serverTime()) stopRain();
}

/// Splashes are counted by looking, because a change of scene sweeps them away before they end.
void AirEffectManager::showFloorRain() {
    std::erase_if(_state.splashes, [](const Weak<Node>& splash) { return splash.expired(); });
    if (_state.splashes.size() >= MOST_SPLASHES) return;
    Node& ground = the<SceneManager>().getObjContainer();
    // A place on the screen is turned into one on the ground, so the splash then moves with the
    // ground.
    const Point at = ground.toLocal(anywhereOnScreen(150));
    const auto splash = put<Picture>(ground, {.scale = 1.5, .x = at.x, .y = at.y});
    playFrames(splash, "floor_rain", {.interval = 0.125, .removeAtEnd = true});
    _state.splashes.push_back(splash);
}

void AirEffectManager::showRainSpot() {
    constexpr double TRICKLE_TIME = 10;
    const Point at = anywhereOnScreen(100);
    const double scale = between(50, 100) / 100.0;
    // Each lasts ten seconds and a new one comes every 1.5, so six or seven show at a time.
    put<Picture>(
        sky(),
        {.file = "map/screen_rain.png", .scale = scale, .blend = Blend::Add, .x = at.x, .y = at.y, .z = _state.z})
        ->run(sequence({together({moveBy(TRICKLE_TIME, {0, -100}), fadeOut(TRICKLE_TIME)}), leave()}));
}

void AirEffectManager::showThunder() {
    constexpr double FLASH_TIME = 0.1, FLASH_OPACITY = 100;
    const Size screen = screenSize(), cover = screen * 2;  // wherever on the screen the container's origin lies
    const auto strike = put<Node>(sky(), {.z = _state.z});
    // On a screen 800 wide the layer reaches 800 to either side of the origin, enough to cover the
    // screen from any origin on it.
    put<ColourLayer>(
        strike,
        {.colour = WHITE, .opacity = FLASH_OPACITY, .width = cover.width, .height = cover.height, .anchor = CENTER})
        ->setName("layerColorBg");

    const BoltPlace& place = THUNDER_POS[between(0, std::size(THUNDER_POS) - 1)];
    put<Picture>(strike, {.file = join("map/lightning", between(1, 2), ".png"),
                          .scale = between(20, 30) / 10.0,
                          .blend = Blend::Add,
                          .x = place.across * screen.width,
                          .fromTop = place.fromTop})
        ->setRotation(place.rotation);
    // Flash and bolt are children of strike, so both go with it.
    strike->run(sequence({wait(FLASH_TIME), leave()}));
}

MANAGER(AirEffectManager)

}  // namespace ovri
