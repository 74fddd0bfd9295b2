#pragma once

#include "engine/node.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// AIR_EFFECT
struct AirEffect {
    static constexpr int RAIN = 1;

    int type = 0;
    bool isPlay = false;
    FIELDS(type, isPlay)
};

struct WeatherState {
    Weak<Node> container;  // while a screen has borrowed the rain
    double z = 0;
    std::vector<Ref<Node>> drops;
    std::vector<Weak<Node>> splashes;
    std::optional<double> endTime;  // by the server's clock
    bool clockRainRuns = false;
    bool rainedThisMinute = false;
};

/// The weather: rain with its splashes, drops on the screen and lightning, for half a minute at every quarter hour.
class AirEffectManager : public Manager<WeatherState> {
public:
    void startAutoRain();
    /// Without a time it lasts until it is stopped.
    void showRain(std::optional<double> seconds = {});
    /// Splashes, lightning and the drops on the screen finish by themselves.
    void stopRain();
    /// A screen that covers the scene takes the rain into a node of its own, and gives it back with no node.
    void setContainer(const Ref<Node>& container = nullptr, double z = 0);

private:
    void registerAll() override;
    void tearDown() override { stopRain(); }

    void checkClock();
    void moveDrops();
    void showFloorRain();
    void showRainSpot();
    void showThunder();
    Node& sky() const;
};

}  // namespace ovri
