/*
 * Fills a banner from a chapter's table row and the player's progress held by ChapterManager. Each
 * update works out whether the chapter is open, lets the base class draw that state, and then sets
 * the marks, attempts and stars on top. A tap hands the chapter's id to the stage map.
 */
#include "ovri/module/chapterModule/ChapterCell.h"

#include "engine/format.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/screens.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int RATINGS = 3;

}  // namespace

ChapterCell::ChapterCell() {
    const double right = BANNER.width - MARGIN;
    _state = put<Picture>(_front, {.scale = 0.8, .x = 540, .y = 122});
    _attemptsPlate = put<Picture>(
        _details,
        {.file = "image/chapter/chapter_count_bg.png", .stretch = true, .x = 76, .y = 66, .width = 136, .height = 32});
    _attempts = put<Label>(_attemptsPlate, {.size = 18, .colour = COLOR_MILK_WHITE, .x = 68, .y = 16});
    _starText = put<UIRichText>(_details, {.size = 20, .x = right, .y = BAND_MIDDLE, .anchor = CENTER_RIGHT});
    for (int star = 0; star < RATINGS; star++)
        _stars.push_back(put<Picture>(_details, {.scale = 0.8, .x = 434.0 + 32 * star, .y = BAND_MIDDLE}));
}

// The id is stored before the row is looked up; a chapter without a row only hides the cell, and
// the next id that has one shows it again.
void ChapterCell::updateDatas(Int64 chapterId) {
    _chapterId = chapterId;
    setName(join("chapter", chapterId));
    const auto* chapter = row<ZhangJieCfg>(chapterId);
    setVisible(chapter != nullptr);
    if (!chapter) return;

    const ChapterManager& campaign = the<ChapterManager>();
    // A passed chapter never counts as too low, so it stays open whatever the level and the
    // chapter before it say.
    const bool passed = campaign.isChapterPass(chapterId), tooLow = !passed && !campaign.isLevelPass(chapterId);
    showBanner(chapter->tupian, passed || (!tooLow && campaign.isQianZhiPass(chapterId)),
               std::ranges::any_of(campaign.xingRewardEnable(chapterId), &StarTier::waits));
    _title->setTable({RichTextRun{.text = chapter->name},
                      RichTextRun{.text = chapter->desc.empty() ? "" : "(" + chapter->desc + ")", .size = 16}});
    // Three states share this picture: passed shows the pass mark, closed the lock, and open but
    // not yet passed shows nothing.
    _state->setVisible(passed || !_isOpen);
    _state->setPicture(passed ? "image/chapter/chapter_pass.png" : "image/chapter/chapter_lock.png");
    const auto* before = _isOpen ? nullptr : row<ZhangJieCfg>(chapter->qianzhi_id);
    // The level comes first: a chapter that lacks both the level and its predecessor names only
    // the level. An open one gets an empty text.
    _unlock->setText(tooLow ? join(chapter->kaiqi_lvl, "级解锁") : before ? join("通关", before->desc, "后解锁") : "");
    showAttempts(chapter->leixing);
    showStars();
}

void ChapterCell::showAttempts(Int64 chapterType) {
    const ChapterCountInfo* count = the<ChapterManager>().getChapterCountInfo(chapterType);
    // Chapters of the main line show no plate, even if a count exists for their type. Without a
    // count the label keeps its old text, unseen on the hidden plate.
    _attemptsPlate->setVisible(count && chapterType > ZhangJieCfg::MAIN_LINE);
    if (count) _attempts->setText(join("次数：", count->curCount, "/", count->totalCount));
}

// Each picture stands for a third of the chapter's stars, compared by multiplication to avoid
// rounding. With 20 of 30 gained, 60 is held against 30, 60 and 90, so two light up.
void ChapterCell::showStars() {
    const int gained = the<ChapterManager>().getGainTotalStar(_chapterId);
    const int total = the<ChapterManager>().getTotalStar(_chapterId);
    for (int thirds = 0; const auto& star : _stars)
        star->setPicture(gained * RATINGS >= total * ++thirds ? "#common/star_on.png" : "#common/star_off.png");
    _starText->setString(join("#3aff3f", gained, "#ffffff/", total));
}

void ChapterCell::onClickedCallback() {
    open("BattleMod", BattleData{.chapterId = _chapterId});
}

}  // namespace ovri
