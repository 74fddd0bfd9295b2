/*
 * Shows what one star tier of a chapter gives and lets the player claim it. show opens the popup
 * and puts the panel in it; the constructor reads the tier's state once, and the panel does not
 * repaint afterwards. The key sends the request, and the server's reply, not the tap, reports
 * success and closes the popup.
 */
#include "ovri/module/chapterModule/BattleRewardPanel.h"

#include "engine/format.h"
#include "ovri/core/requestOnce.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

constexpr Size BOX{582, 382};
constexpr double MIDDLE = BOX.width / 2, ITEM_PITCH = 120;
constexpr Colour THRESHOLD_COLOUR = rgb(0xffcc00);

}  // namespace

void BattleRewardPanel::show(Int64 chapterId, int tier) {
    const auto box = showPopup(
        "BattleMod", {.title = "副本奖励", .width = BOX.width, .height = BOX.height, .outside = Outside::Closes},
        LAYER::ALERT_LAYER);
    put<BattleRewardPanel>(box, {.chapterId = chapterId, .tier = tier, .claimed = [&box = *box] { box.close(); }});
}

BattleRewardPanel::BattleRewardPanel(const Options& options) {
    const ZhangJieCfg& chapter = *row<ZhangJieCfg>(options.chapterId);
    put<Picture>(*this,
                 {.file = "#common/input_bg.png", .stretch = true, .x = MIDDLE, .y = 230, .width = 540, .height = 180});
    putThreshold(chapter.starsFor(options.tier));
    putItems(chapter.starReward(options.tier));
    put<Label>(*this, {.text = "损兵低于10%，即可获得三星评价", .colour = COLOR_2, .x = MIDDLE, .y = 110});
    putClaimKey(options.chapterId, options.tier);

    // claimed is copied, since options is only borrowed for the constructor and the reply comes
    // later.
    const auto onClaimed = [claimed = options.claimed] {
        showWord("获得奖励成功");
        claimed();
    };
    addEvent<ChapterStarRewardRsp>(onClaimed, EventLevel::LOW_LEVEL);
}

void BattleRewardPanel::putThreshold(Int64 stars) {
    const auto line =
        put<UIRichText>(*this, {.size = 20, .layout = VerticalAlign::Centre, .x = MIDDLE, .y = 290, .anchor = CENTER});
    line->setTable({RichTextRun{.text = join("累计获得", stars, "个"), .colour = THRESHOLD_COLOUR},
                    RichImage{.file = "#common/star_on.png"},
                    RichTextRun{.text = "可获得奖", .colour = THRESHOLD_COLOUR}});
}

void BattleRewardPanel::putItems(const IdAmounts& items) {
    // Centres the row: three items stand at 171, 291 and 411, a single one at 291. ssize is
    // signed, so the count of an empty list does not wrap round, and the loop then puts nothing.
    double x = MIDDLE - (std::ssize(items) - 1) * ITEM_PITCH / 2;
    for (const auto& [id, amount] : items) {
        put<ItemCell>(*this, {.item = {id, amount}, .x = x, .y = 215});
        // The title is 4 narrower than the pitch, which keeps a gap between neighbouring titles.
        put<Text>(*this, {.text = itemTitle(id),
                          .style = {20, itemColour(id)},
                          .align = Align::Centre,
                          .x = x,
                          .y = 155,
                          .width = ITEM_PITCH - 4});
        x += ITEM_PITCH;
    }
}

void BattleRewardPanel::putClaimKey(Int64 chapterId, int tier) {
    // Tiers count from 1 and the list from 0, so tier 3 is read at index 2, and at throws for a
    // tier that the list lacks. The request below keeps the count from 1.
    const StarTier state = the<ChapterManager>().xingRewardEnable(chapterId).at(tier - 1);
    const ChapterStarRewardReq claim{.index = static_cast<UInt16>(tier), .chpId = static_cast<UInt32>(chapterId)};
    put<UIPushButton>(*this, {.name = "claim",
                              .text = state.claimed ? "已奖励" : "领取奖励",
                              .skin = BUTTON_YELLOW,
                              .size = BUTTON_SIZE_4,
                              .x = MIDDLE,
                              .y = 60,
                              .click = [claim] { requestOnce<ChapterStarRewardRsp>(claim); }})
        ->setGray(!state.waits());
}

}  // namespace ovri
