/*
 * Shows a row of gifts one at a time, namely the first that isn't claimed yet. The server's list
 * gives its position, the table row of that position the prizes and heading, and the manager the
 * time left.
 */
#include "ovri/module/giftPacksModule/OnlineModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/module/common/view/NamedRewards.h"

namespace ovri {

using namespace GameDef;

OnlineModule::OnlineModule()
    : GiftModule({.activity = ACTIVITY_ONLINE_ID,
                  .title = "online_title",
                  .waitLabel = "online_1002",
                  .waitText = "online_title_1",
                  .first = -1}) {}

void OnlineModule::putContent(Column& column) {
    // Positions count from 1, so 0 makes the next updatePanel() fill the new shelf.
    _gift = 0;
    _shelf = put<Picture>(column, {.file = "image/common/alert_onlineBg.png"});
    _items = nullptr;
    _heading = put<Text>(column, {.size = 22, .align = Align::Centre, .height = 26});
}

void OnlineModule::updatePanel() {
    const ActInfoRsp* gifts = details();
    if (!gifts || gifts->detailList.empty()) return;
    const auto& steps = gifts->detailList;
    const auto next =
        std::ranges::find_if(steps, [](const ActDetail& gift) { return gift.status < ClaimStatus::CLAIMED; });
    const bool allClaimed = next == steps.end();
    // If the first two of five gifts are claimed, this is 2 + 1 = 3. Once all are claimed it is 5,
    // and the last gift stays on show.
    const auto gift = static_cast<UInt32>(allClaimed ? steps.size() : next - steps.begin() + 1);
    const auto* prizes = row<ZaiXianlibaoCfg>(gift);
    // Prizes are rebuilt only for a new position, not for each reply.
    if (prizes && std::exchange(_gift, gift) != gift) showGift(*prizes);

    if (allClaimed) return setStatus(ClaimStatus::CLAIMED);
    state() ? await(the<ActivityManager>().timeToGift(ACTIVITY_ONLINE_ID)) : setStatus(ClaimStatus::NOT_YET);
}

void OnlineModule::showGift(const ZaiXianlibaoCfg& gift) {
    constexpr double FLOOR = -4;
    if (_items) _items->dispose();
    _items = put<NamedRewards>(_shelf, {.rewards = gift.award, .pitch = 140, .y = FLOOR, .width = _shelf->width()});
    _heading->setText(getLang("online_1001", gift.time));
}

void OnlineModule::claim() {
    the<ActivityManager>().reqActRewardDrawReq(ACTIVITY_ONLINE_ID, _gift);
}

SCREEN(OnlineModule)

}  // namespace ovri
