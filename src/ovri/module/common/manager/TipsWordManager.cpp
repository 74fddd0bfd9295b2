/*
 * Puts floating tips on the screen and plays out what the player gains, line after line. Pushed
 * gains are summed in a batch; a short timer turns the batch into a flight of resources and a
 * queue of lines, which playTipsItem() empties at a fixed pace. During a fight the batch, the
 * power change and the level wait in _state until the fight's or the army's screen closes or a
 * hold ends. The delayed steps of that release ask again whether a fight is on, since another may
 * have begun meanwhile.
 */
#include "ovri/module/common/manager/TipsWordManager.h"

#include <algorithm>

#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/Modulable.h"
#include "ovri/module/common/GainEffects.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/Amounts.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr std::string_view DEFAULT_BAND = "image/tips/tips_bg.png";
constexpr double TIP_FROM_TOP = 385, TIP_MARGIN = 10;
constexpr double GATHERING_TIME = 0.1, RELEASE_DELAY = 0.5;
constexpr int SKILL_CHIP = 1;

bool isFighting() {
    return the<FightManager>().isFighting();
}

void putBand(Node& line, std::string_view file) {
    const auto band =
        put<Picture>(line, {.file = String(file), .stretch = true, .width = display::width(), .height = 58});
    band->setOpacity(0);
    band->run(fadeIn(0.1));
}

/// The text slides in, rests, slides out, and takes the line with it.
void putSlidingText(Node& line, std::string_view text) {
    const auto words = put<UIRichText>(line, {.text = String(text), .size = 24, .x = 50, .anchor = CENTER});
    shrinkToWidth(words, display::width() - 2 * TIP_MARGIN);
    words->setOpacity(0);
    // The text starts 50 to the right and moves to the line's own origin. With 0.1 s of waiting,
    // 0.2 s of entry, 0.9 s of rest and 0.5 s of exit, the line is gone after 1.7 s.
    words->run(sequence({wait(0.1), together({fadeIn(0.1), moveTo(0.2, {}).eased(backOut)}), wait(0.9),
                         together({moveBy(0.5, {display::cx(), 0}).eased(backInOut), fadeOut(0.4)}),
                         call([&line] { line.remove(); })}));
}

// The fade runs on the notice itself, and cascading carries it to the children. The times add up
// to 1.5 s plus the hold: 3 s for a bottom word, 2 s for a middle tip.
void showFading(const Ref<Node>& notice, Point at, double hold) {
    notice->setPosition(at);
    notice->setCascade(true);
    notice->setOpacity(0);
    layer(LAYER::ALERT_LAYER).add(notice);
    notice->run(sequence({fadeIn(0.5), wait(hold), fadeOut(1), leave()}));
}

}  // namespace

void TipsWordManager::showWord(std::string_view text, std::string_view band) {
    if (text.empty()) return;
    // A line that has already left by itself yields nothing from lock(), so only one still on its
    // way is removed.
    if (const auto shown = _tipsNode.lock()) shown->remove();
    // Tooltips have buttons that answer with a tip, and would cover it.
    auto* alerts = installed<AlertManager>();
    const bool overTooltip = alerts && alerts->showsTooltip();
    const auto line = put<Node>(layer(overTooltip ? LAYER::PLOT_LAYER : LAYER::ALERT_LAYER),
                                {.name = "tipsNode",
                                 .x = display::cx(),
                                 .y = display::height() - TIP_FROM_TOP,
                                 .z = overTooltip ? Order::TIP_OVER_TOOLTIP : 0});
    line->setCascade(true);
    putBand(*line, band.empty() ? DEFAULT_BAND : band);
    putSlidingText(*line, text);
    _tipsNode = line;
}

void TipsWordManager::showWordFormat(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
    // Without a formatted text nothing happens, and a line that is on the screen stays.
    if (const auto text = format(pattern, arguments)) showWord(*text);
}

void TipsWordManager::showBottomWord(const String& text) {
    const auto panel = make<Node>();
    put<Picture>(panel, {.file = "image/common/input_bg.png", .stretch = true, .width = 533, .height = 73});
    put<Label>(panel, {.text = text, .size = 20});
    showFading(panel, display::centre() - Point{0, 120}, 1.5);
}

void TipsWordManager::showMiddleTips(const Ref<Node>& node) {
    showFading(node, display::centre(), 0.5);
}

void TipsWordManager::registerAll() {
    addEvent<PlayerGainTipsRsp>([this](const PlayerGainTipsRsp& push) { onTipsRsp(push); });
    addEvent(EventName::ROLE_POWER_CHANGE, [this](const PowerChange& change) { showPowerUp(change); });
    // Outside a fight this listener does nothing. Several rises in one fight overwrite each other,
    // so the last level is the one told.
    addEvent(EventName::ROLE_LEVEL_CHANGE, [this](Int64 level) {
        if (isFighting()) _state.heldLevel = static_cast<int>(level);
    });
    addEvent(EventName::GAIN_HOLD_ENDED, [this] { onHoldEnded(); });
    // After all others, who may still want to know that it was a fight that has ended.
    addEvent(
        Modulable::UNLOADED, [this](const String& name) { onModuleUnload(name); }, EventLevel::LOW_LEVEL);
}

void TipsWordManager::tearDown() {
    for (const auto& flight : _state.flights) {
        if (const auto node = flight.lock()) node->remove();
    }
}

void TipsWordManager::onTipsRsp(const PlayerGainTipsRsp& push) {
    // A new item starts from the 0 that the map creates for it. During a fight the batch just
    // grows, and the release afterwards plays it.
    for (const auto& [itemId, count] : push.itemList) _state.batch[itemId] = cappedSum(_state.batch[itemId], count);
    if (!isFighting()) playBatchSoon();
}

void TipsWordManager::onModuleUnload(const String& name) {
    if (name == "FightMod") {
        // The flag has to fall before the release, whose delayed step gives up while a fight is
        // on. If ArmyMod is still open, the release waits until that screen closes.
        the<FightManager>().setFighting(false);
        if (!isOpen("ArmyMod")) releaseSoon();
    } else if (name == "ArmyMod" && !isFighting()) {
        releaseSoon();
    }
}

void TipsWordManager::onHoldEnded() {
    releaseSoon();
    // A fight shows the new level with its result; here nobody else will.
    after("heldLevel", RELEASE_DELAY + GATHERING_TIME, [this] {
        // This check comes before resetLevelUpFlag(), which empties the flag: if another fight has
        // begun, the level stays held for its end.
        if (isFighting()) return;
        if (const auto level = resetLevelUpFlag()) open("RoleLevelChangeMod", *level, IfOpen::Reload);
    });
}

void TipsWordManager::releaseLevelUp(double seconds) {
    // The level is taken out now and travels in the closure, so it cannot be handed out a second
    // time while the timer runs.
    if (const auto level = resetLevelUpFlag())
        rearm("levelUp", seconds, [level = *level] { open("RoleLevelChangeMod", level, IfOpen::Reload); });
}

void TipsWordManager::releaseSoon() {
    after("release", RELEASE_DELAY, [this] {
        if (isFighting()) return;  // the next one has begun, and its end releases all
        playBatchSoon();
        rearm("heldPower", GATHERING_TIME, [this] {
            // The held change is taken out first; if a fight has begun again, showPowerUp() puts
            // it back.
            if (const auto change = std::exchange(_state.heldPower, {})) showPowerUp(*change);
        });
    });
}

void TipsWordManager::playBatchSoon() {
    // Pushes that come while the timer waits join the same batch: 5 and then 3 of an item make one
    // line of 8.
    rearm("batch", GATHERING_TIME, [this] { playBatch(); });
}

void TipsWordManager::playBatch() {
    if (isFighting()) return;  // since this batch began to gather
    std::vector<Int64> itemIds;
    // The exchange leaves an empty batch behind, so later gains start a new one. An item whose sum
    // is zero or less gets neither a line nor a flight.
    for (const auto& [itemId, count] : std::exchange(_state.batch, {})) {
        if (count <= 0) continue;
        itemIds.push_back(itemId);
        _state.lines.push_back({itemId, count});
    }
    playTipsResource(itemIds);
    // A running timer means that the queue goes on by itself; a second start would raise the next
    // line too early.
    if (!hasTimer("nextLine")) playTipsItem();
    for (const Int64 itemId : itemIds) {
        const auto* item = the<BagManager>().getItemConfig(itemId);
        if (item && item->specialType == SKILL_CHIP) dispatchEvent(EventName::SKILL_XINPIAN_TIPS, itemId);
    }
}

void TipsWordManager::playTipsResource(const std::vector<Int64>& itemIds) {
    if (hasTimer("flight") || std::ranges::none_of(itemIds, fliesToCounter)) return;
    // This timer does nothing when it ends; it only marks that a flight is under way. Gains that
    // come meanwhile get no flight of their own, but their lines are already queued.
    after("flight", FLIGHT_CLEARS, [] {});
    std::erase_if(_state.flights, std::mem_fn(&Weak<Node>::expired));
    _state.flights.push_back(flyResources(itemIds));
}

void TipsWordManager::playTipsItem() {
    // The next fight or draw may begin before the gains of the last one are told; they go on after it.
    while (!_state.lines.empty() && !isFighting()) {
        const auto [itemId, count] = _state.lines.front();
        _state.lines.pop_front();
        if (const auto* item = the<BagManager>().getItemConfig(itemId)) {
            raiseGainLine(*item, count);
            return after("nextLine", GAIN_LINE_PACE, [this] { playTipsItem(); });
        }
    }
}

void TipsWordManager::showPowerUp(const PowerChange& change) {
    // For such a player the change is dropped, not held for later.
    if (the<RoleManager>().getLevel() <= 1 || the<GuideManager>().getCurGuideId() == GuideManager::FIRST_GUIDE) return;
    if (isFighting()) {
        _state.heldPower = change;
    } else {
        _state.heldPower.reset();
        open("PowerUpEffectMod", change, IfOpen::Reload);
    }
}

void TipsWordManager::showPropUp(const String& imgWord, NumType numType, Int64 oldValue, Int64 newValue) {
    if (the<RoleManager>().getLevel() > 1) flipNumber(imgWord, numType, oldValue, newValue);
}

MANAGER(TipsWordManager)

}  // namespace ovri
