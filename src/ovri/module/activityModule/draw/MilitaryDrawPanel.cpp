#include "ovri/module/activityModule/draw/MilitaryDrawPanel.h"

#include "ovri/data/ActivityTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/activityModule/draw/MilitaryGiftPanel.h"
#include "ovri/module/activityModule/draw/drawSounds.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/Reel.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr std::array CRUISES{80, 130, 180};  // the third stops the draw, though others may still creep on
constexpr double REEL_WIDTH = 138, REEL_PITCH = 140;
constexpr double BEFORE_REWARDS = 1, BLINK = 0.2;
constexpr double KEYS_HEIGHT = 104, BAR_HEIGHT = 58;

/// The picture of each reel: hundreds, tens, units.
std::array<int, 3> digitsOf(Int32 result) {
    return {result / 100, result % 100 / 10, result % 10};
}

}  // namespace

MilitaryDrawPanel::MilitaryDrawPanel(Borrowed<Node> window, const ActState& activity) : DrawPanel(window, activity) {
    putBanner({.file = "image/activity/militaryDrawBg.jpg", .help = "labaTips"});
    put<Briefing>(body().top(Briefing::HEIGHT), {.help = "labadesc"});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time2)));
    putGiftBar();

    const auto keys =
        put<ButtonRow>(body().bottom(KEYS_HEIGHT), {.x = body().width() / 2, .y = KEYS_HEIGHT / 2, .width = 420});
    _one = putOffer(keys, blueKey("one", getLang("activity_1033"),
                                  [this] { askAndDraw({.type = "MilitaryDrawPanel:onClickOne"}); }));
    _ten = putOffer(keys, goldKey("ten", getLang("activity_1034"),
                                  [this] { askAndDraw({.type = "MilitaryDrawPanel:onClickTen", .draws = TEN}); }));
    putMachine();
}

void MilitaryDrawPanel::putMachine() {
    const auto machine = make<Picture>(Picture::Options{.file = "image/activity/reelFrame.png"});
    Node& stage = putStage(machine->height());
    stage.add(machine);
    machine->setPosition(stage.size().centre());
    const Point middle = machine->size().centre();
    IdAmounts symbols;
    if (const auto* terms = row<ActivityCommonCfg>(id())) {
        for (const Int64 symbol : terms->lbtubiao) symbols.push_back({symbol, 1});
    }
    for (int reel = 0; reel < std::ssize(_reels); ++reel) {
        _reels[reel] = put<Reel>(machine, {.items = symbols,
                                           .cruise = CRUISES[reel],
                                           .isPrizes = false,
                                           .x = middle.x + (reel - 1) * REEL_PITCH,
                                           .y = middle.y,
                                           .width = REEL_WIDTH,
                                           .stopped = [this, isLast = reel == std::ssize(_reels) - 1] {
                                               playAudio(DrawSound::REEL_STOPPED);
                                               if (isLast) rearm("rewards", BEFORE_REWARDS, [this] { showRewards(); });
                                           }});
    }
    put<Picture>(machine, {.file = "image/activity/reelShade.png", .x = middle.x, .y = middle.y});
    _bulbs = put<Picture>(machine, {.file = "image/activity/reelBulbs.png", .x = middle.x, .y = middle.y});
    light(false);
    machine->setName("machine");
    onTap(machine, [this] { stopReels(); });
}

void MilitaryDrawPanel::putGiftBar() {
    const auto strip = body().bottom(BAR_HEIGHT);
    const auto bar = putPlate(strip, {WIDTH, BAR_HEIGHT - 6});
    bar->setPosition({5, 3});
    const double middle = bar->height() / 2;
    put<Text>(bar, {.text = getLang("activity_1048"), .style = Text::GOLD, .x = 20, .y = middle});
    put<Picture>(bar, {.file = "image/common/btnGoing.png", .x = bar->width() - 36, .y = middle})->setRotation(-90);
    bar->setName("combinations");
    onTap(bar, {.press = Press::Brighten}, [this] {
        if (details()) showCombinations(details()->param1);
    });
}

void MilitaryDrawPanel::updatePanel() {
    const bool isFree = freeDraws() > 0;
    _one.show(isFree ? std::nullopt : priceOf(ONE), getLang(isFree ? "main_newTips_free" : "activity_1033"));
    _ten.show(priceOf(TEN), getLang("activity_1034"));
    for (const auto& key : {_one.key, _ten.key}) setGray(key, _pending.has_value());
}

void MilitaryDrawPanel::showOne(const ActLotteryRsp& reply) {
    cancel("rewards");
    if (!_secret) _secret.emplace();
    _pending = reply;
    const auto digits = digitsOf(reply.index);
    for (std::size_t reel = 0; reel < _reels.size(); ++reel) _reels[reel]->turnTo(digits[reel]);
    the<AudioManager>().stopAudio(DrawSound::REELS);  // of the last pull
    playAudio(DrawSound::REELS);
    light(true);
    updatePanel();
}

void MilitaryDrawPanel::light(bool on) {
    _bulbs->stopAll();
    _bulbs->setOpacity(0);
    if (on) _bulbs->run(forever(sequence({fadeIn(BLINK), fadeOut(BLINK)})));
}

/// For a player who is tired of waiting.
void MilitaryDrawPanel::stopReels() {
    if (!_pending) return;
    const auto digits = digitsOf(_pending->index);
    for (std::size_t reel = 0; reel < _reels.size(); ++reel) _reels[reel]->showAt(digits[reel]);
    showRewards();
}

/// The first two reels may still creep on behind them.
void MilitaryDrawPanel::showRewards() {
    cancel("rewards");
    light(false);
    the<AudioManager>().stopAudio(DrawSound::REELS);
    playAudio(DrawSound::WON);
    dealFew(std::exchange(_pending, {})->itemList);
    _secret.reset();
    updatePanel();
}

ACTIVITY_PANEL(MilitaryDrawPanel)

}  // namespace ovri
