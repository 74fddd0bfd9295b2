/*
 * Fills a legion chapter's banner from its table row and from the tally of its strongholds. The
 * tally supplies both counters and decides whether the reward box shows.
 */
#include "ovri/module/chapterModule/JTChapterCell.h"

#include "engine/format.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

// Stands in when the manager has no tally for a chapter, so the counters still show a total of 5.
constexpr CopyTally UNTOUCHED{.total = 5};

}  // namespace

JTChapterCell::JTChapterCell() {
    const auto plate = put<Picture>(_details, {.file = "image/chapter/chapter_count_bg.png",
                                               .stretch = true,
                                               .x = 502,
                                               .y = 152,
                                               .width = 180,
                                               .height = 34});
    _rewards = put<UIRichText>(plate, {.size = 20, .x = 90, .y = 17, .anchor = CENTER});
    _standing =
        put<UIRichText>(_details, {.size = 20, .x = BANNER.width - MARGIN, .y = BAND_MIDDLE, .anchor = CENTER_RIGHT});
}

void JTChapterCell::updateDatas(Int64 chapterId) {
    _chapterId = chapterId;
    setName(join("chapter", chapterId));
    updateCell();
}

// Reads everything anew for the stored id, so updateDatas must have run once before this is called
// alone.
void JTChapterCell::updateCell() {
    const auto* chapter = row<ZhangJieCfg>(_chapterId);
    setVisible(chapter != nullptr);
    if (!chapter) return;

    const ChapterManager& campaign = the<ChapterManager>();
    const auto [total, killed, waiting] = campaign.getJunTuanChapterStatisInfo(_chapterId).value_or(UNTOUCHED);
    // Only the chapter before it closes this banner; no level is asked for, unlike in ChapterCell.
    // The call must precede the use of _isOpen below.
    showBanner(chapter->tupian, campaign.isQianZhiPass(_chapterId), waiting > 0);
    _title->setString(chapter->name);
    const auto* before = _isOpen ? nullptr : row<ZhangJieCfg>(chapter->qianzhi_id);
    _unlock->setText(before ? join("通关", before->name, "后解锁") : "");
    // Counts what still stands: with 2 of 5 killed it reads 3/5. The line below counts rewards
    // against the same total.
    _standing->setString(join("未击杀据点：#3aff3f", total - killed, "#ffffff/", total));
    _rewards->setString(join("可领取奖励：#3aff3f", waiting, "#ffffff/", total));
}

void JTChapterCell::onClickedCallback() {
    open("BattleMod", BattleData{.chapterId = _chapterId});
}

}  // namespace ovri
