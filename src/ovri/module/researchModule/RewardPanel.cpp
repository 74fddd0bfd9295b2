/*
 * Looks up the reward an agent has brought and puts it before the player in a popup. A gift gets a
 * single key that closes the box and sends nothing. A trade gets two keys, which send the answer
 * with the ids of agent and reward and then close the box.
 */
#include "ovri/module/researchModule/RewardPanel.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

String goodsText(Int64 itemId, Int64 count) {
    return join(the<BagManager>().getItemName(itemId), "x", count);
}

}  // namespace

void showOffer(UInt16 agentId, UInt32 rewardId) {
    auto* offer = row<TeShuJiangLiCfg>(rewardId);
    // A reward that is not in the table opens no popup.
    if (!offer) return;
    // A price is an item's id followed by a count, so {7, 3} asks for three of item 7. With fewer
    // than two numbers there is no price, and the reward is a gift.
    const bool isGift = offer->cost_daoju.size() < 2;
    const String offered = goodsText(offer->jiangli_daoju[0], offer->jiangli_daoju[1]);
    Popup* box =
        showPopup("World",
                  {.title = getLang("research_reward_title"), .closeButton = false, .width = 560, .height = 350},
                  LAYER::PLOT_LAYER)
            .get();
    put<Picture>(*box, {.file = "image/common/girl.png", .x = 105, .y = 195});
    put<Text>(*box,
              {.text = isGift ? getLang(offer->dec, offered)
                              : getLang(offer->dec, offered, goodsText(offer->cost_daoju[0], offer->cost_daoju[1])),
               .size = 20,
               .wrap = true,
               .x = 210,
               .y = 260,
               .width = 325});
    auto buttons = put<ButtonRow>(*box, {.x = 280, .y = 50});
    if (isGift) {
        put<UIPushButton>(buttons, goldKey("ok", getLang("research_11"), [box] { box->close(); }));
        return;
    }
    // Makes the handler for one answer. Everything is captured by value, since the keys are tapped
    // long after showOffer has returned. The request goes out before the box closes.
    const auto answering = [=](OfferAnswer answer) {
        return [=] {
            the<ResearchManager>().reqExchangeReward(agentId, rewardId, answer);
            box->close();
        };
    };
    put<UIPushButton>(buttons, blueKey("decline", getLang("common_noidont"), answering(OfferAnswer::Decline)));
    put<UIPushButton>(buttons, goldKey("accept", getLang("common_yeido"), answering(OfferAnswer::Accept)));
}

}  // namespace ovri
