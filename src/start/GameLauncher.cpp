#include "start/GameLauncher.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/load.h"
#include "engine/loop.h"
#include "engine/picture.h"
#include "start/Client.h"

namespace ovri {
namespace {

/// The last six digits of the time, read backwards: starts that lie close together get seeds far apart.
UInt64 seedFrom(double time) {
    UInt64 seed = 0;
    auto seconds = static_cast<UInt64>(time);
    for (int digit = 0; digit < 6; ++digit, seconds /= 10) seed = seed * 10 + seconds % 10;
    return seed;
}

}  // namespace

void GameLauncher::start() {
    client().readContent();
    playLogo();
    // So that the login screen opens at once.
    for (const String& picture : files().list("image/login")) loadImage(join("image/login/", picture), {});
}

void GameLauncher::playLogo() {
    const Point centre = screenSize().centre();
    _logo = put<Picture>(engine().scene(), {.file = "image/login/vumLogo.png", .x = centre.x, .y = centre.y});
    _logo->setOpacity(0);
    _logo->run(sequence({fadeIn(0.7), wait(0.3), fadeOut(0.5), call(bind([this] { loadLib(); }))}));
}

void GameLauncher::loadLib() {
    engine().showFrameStatistics(config().DEBUG_FPS);
    client().log().followSwitches();
    startGame();
}

void GameLauncher::startGame() {
    std::exchange(_logo, nullptr)->remove();
    _started = true;
    loop().seed(seedFrom(now()));
    registry().installAll();
    _app.run();
}

}  // namespace ovri
