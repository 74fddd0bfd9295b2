/*
 * Runs a draw on three reels. The start button requests a result, startScroll() turns the reels to
 * the places it names, and the stop of the last reel claims the reward and asks for the details
 * again. _isRunning is set from the result to the claim; meanwhile updatePanel() and startScroll()
 * return at once, so that no reply disturbs the turn. The reels are built once per load, from the
 * first details that have a table row.
 */
#include "ovri/module/signInActivityModule/SlotMachineModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

using namespace GameDef;

constexpr Size BOX{611, 591};
constexpr double MACHINE_Y = 324, REEL_PITCH = 165, REEL_WIDTH = 156, ROW = 109;
// CRUISES has one entry per reel and is indexed by the number of reels already built, so a further
// reel needs a further entry.
constexpr int TOP_SPEED = 28, CRUISES[] = {60, 80, 100};

// Drops the weights but keeps the order, since the places in the server's result refer to it.
IdAmounts stripOf(const std::vector<Chance>& chances) {
    IdAmounts strip;
    for (const auto& [itemId, count, weight] : chances) strip.push_back({itemId, count});
    return strip;
}

}  // namespace

void SlotMachineModule::registerAll() {
    addEvent<ActInfoRsp>([this](ActInfoRsp& reply) {
        if (reply.id == ACTIVITY_SIGNIN_ID) updatePanel();
    });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        if (reply.id == ACTIVITY_SIGNIN_ID) updatePanel();
    });
    addEvent<ActDayLoginLoteryRsp>([this](ActDayLoginLoteryRsp& reply) { startScroll(reply); });
    // A new day begins with the list.
    addEvent<ActStateListRsp>([] { the<ActivityManager>().reqActInfoReq(ACTIVITY_SIGNIN_ID); });
}

void SlotMachineModule::doLoad(const LoadData&) {
    // The box is built anew on each load, so the state of the last one has to go: updatePanel()
    // adds reels only while the list is empty.
    _isRunning = false;
    _reels.clear();
    Popup& box = popup({.title = getLang("activity_1003"), .width = BOX.width, .height = BOX.height});
    const double middle = BOX.width / 2;
    _machine = put<Picture>(box, {.file = "image/activity/slotMachineBg.jpg", .x = middle, .y = MACHINE_Y});
    // One mask above and one below the middle, at y = 433 and 215, the lower one mirrored.
    for (const bool lower : {false, true}) {
        put<Picture>(
            box, {.file = "image/activity/slotMachineZheZhao.png", .x = middle, .y = MACHINE_Y + (lower ? -ROW : ROW)})
            ->setFlipY(lower);
    }
    _start = put<ClaimButton>(box, {.name = "start",
                                    .text = getLang("activity_1004"),
                                    .size = BUTTON_SIZE_4,
                                    .waits = true,
                                    .x = middle,
                                    .y = 56,
                                    .click = [] { the<ActivityManager>().reqActDayLoginLoteryReq(); }});
    the<ActivityManager>().reqActInfoReq(ACTIVITY_SIGNIN_ID);
}

void SlotMachineModule::updatePanel() {
    const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(ACTIVITY_SIGNIN_ID);
    // During a turn the button and the reels are left alone; the request after the claim brings
    // the panel up to date.
    if (_isRunning || !details || details->detailList.empty()) return;
    const ActDetail& today = details->detailList.front();
    const auto* strips = row<MeiRiDengLuCfg>(today.value);
    if (strips && _reels.empty()) putReels(*strips);
    // A claimed day stays claimed whatever the table holds. Otherwise the button is ready only if
    // there are strips to draw from.
    _start->setStatus(today.status == ClaimStatus::CLAIMED ? ClaimStatus::CLAIMED
                      : strips                             ? ClaimStatus::READY
                                                           : ClaimStatus::NOT_YET);
}

void SlotMachineModule::putReels(const MeiRiDengLuCfg& strips) {
    const Point middle = _machine->size().centre();
    // The reels stand at the middle - 165, the middle and the middle + 165.
    double x = middle.x - REEL_PITCH;
    for (const auto* chances : {&strips.award_1, &strips.award_2, &strips.award_3}) {
        const bool isLast = chances == &strips.award_3;
        _reels.push_back(put<Reel>(_machine, {.items = stripOf(*chances),
                                              .rowHeight = ROW,
                                              .topSpeed = TOP_SPEED,
                                              .cruise = CRUISES[_reels.size()],
                                              .x = std::exchange(x, x + REEL_PITCH),
                                              .y = middle.y,
                                              .width = REEL_WIDTH,
                                              .stopped = [this, isLast] {
                                                  // The first two stops are passed over. claim() comes
                                                  // before the request because it clears _isRunning,
                                                  // without which updatePanel() would ignore the
                                                  // reply.
                                                  if (!isLast) return;
                                                  claim();
                                                  // A claim that is refused leaves today's turn.
                                                  the<ActivityManager>().reqActInfoReq(ACTIVITY_SIGNIN_ID);
                                              }}));
    }
}

void SlotMachineModule::startScroll(const ActDayLoginLoteryRsp& result) {
    // A result that comes during a turn, or before there are reels to show it, is dropped.
    if (_isRunning || _reels.empty()) return;
    _isRunning = true;
    // Held just as long as _isRunning is set; claim() ends both.
    _hold.emplace();
    _start->setStatus(ClaimStatus::NOT_YET);
    for (std::size_t reel = 0; const int place : {result.index1, result.index2, result.index3}) {
        _reels[reel++]->turnTo(place);
    }
}

/// The server pays only now, so that the prizes do not show before the reels have stopped.
void SlotMachineModule::claim() {
    // Reading and clearing the flag in one step lets each turn claim once: after the last reel has
    // stopped, closing the window finds it false and sends nothing.
    if (!std::exchange(_isRunning, false)) return;
    _hold.reset();
    the<ActivityManager>().reqActRewardDrawReq(ACTIVITY_SIGNIN_ID);
}

void SlotMachineModule::doUnLoad(const LoadData&, Unload) {
    // A window closed in the middle of a turn claims at once, since its last reel may no longer
    // get to do so.
    claim();
}

SCREEN(SlotMachineModule)

}  // namespace ovri
