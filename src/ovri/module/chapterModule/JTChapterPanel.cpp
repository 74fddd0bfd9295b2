/*
 * Lists the legion's chapters over a footer with the attack counter and the key that claims
 * everything. Server replies drive it: those about chapters, battles and rewards rebuild the list,
 * those about the counter alone rewrite one text. The first time the list has entries it jumps
 * down to the early chapters; after that it keeps the player's place.
 */
#include "ovri/module/chapterModule/JTChapterPanel.h"

#include "engine/format.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/module/chapterModule/bannerList.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr Point FIRST_SCROLL{0, 1060};  // down to the chapters with which a legion begins
constexpr Int64 CLAIM_SOUND = 3029;

}  // namespace

JTChapterPanel::JTChapterPanel(Borrowed<Node> window) : TabPage(window) {
    const auto footer = body().footer({.buttons = {{.name = "claimAll",
                                                    .text = "一键领取",
                                                    .skin = BUTTON_YELLOW,
                                                    .size = ButtonSize{144, 50},
                                                    .audioId = CLAIM_SOUND,
                                                    .click = [this] { claimAll(); }}}});
    _counter = put<Text>(footer, {.size = 24, .x = 20, .y = Footer::HEIGHT / 2, .width = 220});
    for (const auto& [key, y] : {std::pair{"jtchapter_1002", 55.0}, {"jtchapter_1003", 27.0}}) {
        put<Text>(footer, {.text = getLang(key),
                           .style = Text::MUTED,
                           .size = 20,
                           .align = Align::Right,
                           .x = 624,
                           .y = y,
                           .width = 224});
    }
    _list = putBannerList<JTChapterCell>(body(), &ChapterManager::getJTChapterList, getLang("jtchapter_none"));
}

void JTChapterPanel::registerAll() {
    addEvent({EventName::JUNTUAN_CHAPTER_UPDATE_BATTLE,
              {.opcode = ChapterFinishNotify::opcode},
              {.opcode = ChapterBattleRewardRsp::opcode},
              {.opcode = ChapterCountNotify::opcode},
              {.opcode = CorpsChapterInfoRsp::opcode},
              {.opcode = CorpsCopyRewardRsp::opcode}},
             [this] { refresh(); });
    // Kept apart from refresh, so a change of the counter does not reload the list.
    addEvent({{.opcode = CorpsCopyCounterRsp::opcode}, EventName::UPDATE_CORPS_COUNTER}, [this] { showCounter(); });
    // The claim of all rewards has its own handler, since it also tells the player of the success.
    addEvent<CorpsCopyGetAllRewardRsp>([this] {
        showWord("领取军团副本奖励成功");
        refresh();
    });
}

void JTChapterPanel::claimAll() {
    // Captures nothing, so it stays valid however long the question below is open.
    const Callback claim = [] { requestOnce<CorpsCopyGetAllRewardRsp>(CorpsCopyGetAllRewardReq{}); };
    const Int64 cost = the<ChapterManager>().getJTTotalXiaohao();
    // A claim that costs no contribution goes out at once; any positive cost is put to the player
    // first.
    if (cost <= 0) return claim();
    askAsMember(
        {.type = "BattleCityCell.getJTReward", .text = join("消耗", cost, "军团贡献领取所有奖励？"), .today = true},
        claim);
}

void JTChapterPanel::refresh() {
    showCounter();
    _list->reload(Keep::Place);
    // The order of the two tests matters. While the list is empty the flag is not touched, so a
    // refresh before the chapters arrive does not use up the jump. The first filled refresh finds
    // false, sets true and scrolls; later ones return here.
    if (_list->entries().empty() || std::exchange(_wasFilled, true)) return;
    _list->scrollTo(FIRST_SCROLL);
    _list->reload(Keep::Place);  // which holds the place to the list's length
}

void JTChapterPanel::showCounter() {
    const auto& counter = the<ChapterManager>().getCorpsCopCounter();
    _counter->setText(getLang("jtchapter_1001", counter.curCount, counter.totalCount));
}

}  // namespace ovri
