#include "ovri/module/activityModule/draw/PrizeWheel.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/module/activityModule/draw/drawSounds.h"

namespace ovri {
namespace {

constexpr double TICK = 0.04, BULB_ROUND = 1.6;
constexpr int FAST_LAPS = 5;

/// The first steps come with every tick; each slow one makes the next wait 0.3 ticks longer.
constexpr bool isDue(int ticks, int slowSteps) {
    return 10 * ticks >= 10 + 3 * slowSteps;
}

}  // namespace

PrizeWheel::PrizeWheel(const Options& options) : _ended(options.ended) {
    setAnchor(CENTER);
    setSize({options.width, options.height});
    const int count = static_cast<int>(options.prizes.size());
    const int sides = std::max(0, (count + 1) / 2 - COLUMNS);  // rows between the top and the bottom
    const Size pitch{width() / COLUMNS, height() / (sides + 2)};
    for (int place = 0; place < count; ++place) {
        int column = place, row = 0;
        if (place >= 2 * COLUMNS + sides) {
            column = 0;
            row = 2 * COLUMNS + 2 * sides - place;
        } else if (place >= COLUMNS + sides) {
            column = 2 * COLUMNS + sides - 1 - place;
            row = sides + 1;
        } else if (place >= COLUMNS) {
            column = COLUMNS - 1;
            row = place - COLUMNS + 1;
        }
        _cells.push_back(put<LuckDrawCell>(*this, {.prize = options.prizes[place],
                                                   .x = (column + 0.5) * pitch.width,
                                                   .y = height() - (row + 0.5) * pitch.height}));
    }
    _hub = put<Node>(*this, {.x = width() / 2,
                             .y = height() / 2,
                             .width = 2 * pitch.width,
                             .height = sides * pitch.height,
                             .anchor = CENTER});
    const Point middle = _hub->size().centre();
    put<Picture>(_hub, {.file = "image/activity/drawCircle.png", .x = middle.x, .y = middle.y});
    _bulbs = put<Picture>(_hub, {.file = "image/activity/drawBulbs.png", .x = middle.x, .y = middle.y});
    _bulbs->setVisible(false);
}

void PrizeWheel::turnTo(int place) {
    putOut();
    if (place < 1 || place > std::ssize(_cells)) return finish();
    if (!_secret) _secret.emplace();
    _drawn = place;
    _lit = _slowSteps = _ticks = 0;
    _lap = 1;
    _bulbs->setVisible(true);
    _bulbs->run(forever(rotateBy(BULB_ROUND, 360)));
    every("light", TICK, {.delay = 0}, [this] { tick(); });
}

void PrizeWheel::stop() {
    const bool turned = turns();
    putOut();
    if (turned) finish();
}

void PrizeWheel::putOut() {
    halt();
    for (const auto& cell : _cells) cell->stopAction();
}

void PrizeWheel::tick() {
    if (!isDue(++_ticks, _slowSteps)) return;
    _ticks = 0;
    step();
}

void PrizeWheel::step() {
    const int count = static_cast<int>(_cells.size());
    if (_lit > 0) _cells[_lit - 1]->updateButtonState(false);
    _lit = _lit % count + 1;
    _cells[_lit - 1]->updateButtonState(true);
    playAudio(DrawSound::TICK);

    if (_lit == count) ++_lap;
    if (_lap > FAST_LAPS) ++_slowSteps;
    if (_slowSteps >= count && _lit == _drawn) end();
}

void PrizeWheel::halt() {
    cancel("light");
    _bulbs->stopAll();
    _bulbs->setVisible(false);
}

void PrizeWheel::end() {
    halt();
    _cells[_lit - 1]->setBingoState();
    playAudio(DrawSound::WON);
    finish();
}

void PrizeWheel::finish() {
    _secret.reset();
    _ended();
}

}  // namespace ovri
