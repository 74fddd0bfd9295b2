/*
 * Lays out the strip at the foot of a stage map once, in the constructor, and afterwards only
 * repaints it from the managers' data. The tiers are put in order from 1 and kept in _tiers, and
 * showStars pairs them by position with the tiers that ChapterManager reports. The energy or
 * attempts label on the right repaints itself through listeners of its own, apart from the star
 * events.
 */
#include "ovri/module/chapterModule/BattleBottomBar.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chapterModule/BattleRewardPanel.h"
#include "ovri/module/common/RewardBox.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double UPPER_LINE = 92, LOWER_LINE = 36, SUPPLY_FROM_RIGHT = 83;
constexpr double RESTING_BOX = 0.75;  // of the size of one that waits

struct TierPlace {
    double star, glow, box;
};
// Entry 0 belongs to tier 1, so the table needs at least STAR_TIERS entries. The x values are
// fixed: a box does not move along the bar when its threshold changes.
constexpr TierPlace TIER_PLACES[] = {{178, 192, 192}, {285, 296, 298}, {390, 403, 403}};

}  // namespace

BattleBottomBar::BattleBottomBar(const Options& options) : _chapterId(options.chapterId) {
    const ZhangJieCfg& chapter = *row<ZhangJieCfg>(_chapterId);
    put<Picture>(*this, {.file = "image/battle/battle_bottom_bg.png", .x = 320, .y = 10, .anchor = BOTTOM_CENTER})
        ->setTouchEnabled(true);
    _bar = put<Bar>(*this, {.name = "stars",
                            .image = "image/battle/battle_progress_bg.png",
                            .background = "",
                            .padding = {},
                            .x = 120,
                            .y = UPPER_LINE,
                            .width = 316,
                            .height = 4,
                            .anchor = CENTER_LEFT});
    put<Picture>(*this, {.file = "#common/star_on.png", .x = 79, .y = UPPER_LINE});
    _gained = put<Label>(*this, {.size = 18, .x = 79, .y = LOWER_LINE});
    // The order matters, because showStars finds tier 1 at _tiers[0]. The labels and boxes must
    // also stand before the first showStars below.
    for (int tier = 1; tier <= ZhangJieCfg::STAR_TIERS; tier++) putTier(tier, chapter.starsFor(tier));
    // Both supplies use the same place on the right, so a chapter that met both conditions would
    // get one on top of the other. One that meets neither has no supply.
    if (chapter.leixing == ZhangJieCfg::MAIN_LINE) putEnergy();
    if (chapter.isExplore()) putAttempts(chapter.leixing);

    addEvent({EventName::CHAPTER_UPDATE_BATTLE,
              EventName::EXPLORE_CHAPTER_UPDATE_BATTLE,
              {.opcode = ChapterStarRewardRsp::opcode},
              {.opcode = ChapterListRsp::opcode}},
             [this] { showStars(); });
    showStars();
}

void BattleBottomBar::putTier(int tier, Int64 threshold) {
    const TierPlace place = TIER_PLACES[tier - 1];
    put<Picture>(*this, {.file = "#common/star_on.png", .scale = 0.8, .x = place.star, .y = LOWER_LINE + 1});
    _tiers.push_back(
        {put<Label>(*this, {.text = std::to_string(threshold),
                            .size = 18,
                            .x = place.star + 12,
                            .y = LOWER_LINE,
                            .anchor = CENTER_LEFT}),
         put<Picture>(*this, {.file = "image/battle/battle_gainstar_bg.png", .x = place.glow, .y = UPPER_LINE}),
         put<RewardBox>(*this,
                        {.name = join("box", tier), .pulses = true, .x = place.box, .y = 100, .tapped = [this, tier] {
                             BattleRewardPanel::show(_chapterId, tier);
                         }})});
}

void BattleBottomBar::showStars() {
    const ChapterManager& campaign = the<ChapterManager>();
    // The index runs along with the reported tiers, so they must come in order and be no more than
    // _tiers holds.
    for (std::size_t index = 0; const StarTier tier : campaign.xingRewardEnable(_chapterId)) {
        const auto& [threshold, glow, box] = _tiers[index++];
        threshold->setColour(tier.reached ? COLOR_1 : COLOR_6);
        glow->setVisible(tier.reached);
        // Claimed is tested first, so a tier that is both reached and claimed shows as claimed,
        // not as ready.
        box->setStatus(tier.claimed ? ClaimStatus::CLAIMED : tier.reached ? ClaimStatus::READY : ClaimStatus::NOT_YET);
        box->setScale(tier.waits() ? 1 : RESTING_BOX);
    }
    const int gained = campaign.getGainTotalStar(_chapterId);
    _gained->setText(std::to_string(gained));
    _bar->setPercent(percent(gained, campaign.getTotalStar(_chapterId)));
}

/// The key that buys more, and the label below it.
Label& BattleBottomBar::putSupply(const String& name, const String& skin, Callback buy) {
    // Measured from the right edge, so the key keeps its distance from it: at a width of 640, x is
    // 557.
    const double x = display::width() - SUPPLY_FROM_RIGHT;
    put<UIPushButton>(*this, {.name = name, .skin = skin, .x = x, .y = UPPER_LINE, .click = buy});
    return *put<Label>(*this, {.x = x, .y = LOWER_LINE});
}

void BattleBottomBar::putEnergy() {
    Label& label =
        putSupply("buy_energy", "image/battle/battle_buy_energy.png", [] { the<CommanderManager>().checkBuyEnergy(); });
    const auto show = [&label] {
        const PlayerData& role = the<RoleManager>().record();
        label.setText(join(role.nengLiang, "/", role.nengLiangMax));
    };
    // The listener sits on the label that it writes to, so the captured reference is to the
    // listener's own node. The direct call after it fills the label for the first time.
    label.addEvent<PlayerAttrNotify>(show);
    show();
}

void BattleBottomBar::putAttempts(Int64 chapterType) {
    Label& label = putSupply("buy_count", "image/battle/battle_buy_count.png", [chapterType] {
        the<ChapterManager>().offerAttempts(chapterType, "BattleModule:onBuyCount");
    });
    const auto show = [&label, chapterType] {
        // Without a record for this chapter type the label stays empty; a record with 3 and 10
        // reads 次数：3/10. Both events below look the record up again.
        const ChapterCountInfo* count = the<ChapterManager>().getChapterCountInfo(chapterType);
        label.setText(count ? join("次数：", count->curCount, "/", count->totalCount) : "");
    };
    label.addEvent({{.opcode = ChapterCountNotify::opcode}, {.opcode = ChapterCountRsp::opcode}}, show);
    show();
}

}  // namespace ovri
