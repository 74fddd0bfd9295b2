/*
 * Opens the campaign on the tab that suits where the player comes from, and keeps the count of
 * exploration attempts on the second tab. Coming back from a stage map, the chapter's id picks the
 * tab and, on the main line, the place in the list.
 */
#include "ovri/module/chapterModule/ChapterModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/chapterModule/BattleData.h"
#include "ovri/module/chapterModule/ChapterPanel.h"
#include "ovri/module/chapterModule/ExplorePanel.h"

namespace ovri {

void ChapterModule::registerAll() {
    addEvent({{.opcode = ChapterCountRsp::opcode},
              {.opcode = ChapterCountNotify::opcode},
              EventName::UPDATE_CHAPTER_COUNTER},
             [this] { showAttemptsLeft(); });
}

void ChapterModule::initUI() {
    setTitle("战役");
    addTab("战役", [this] { return makePage<ChapterPanel>(); });
    addTab("探险", [this] { return makePage<ExplorePanel>(); });
}

void ChapterModule::doLoad(const LoadData& data) {
    showAttemptsLeft();
    const auto* left = data.as<BattleData>();
    // Without BattleData the id is 0, which makes lookAt seek the player's current chapter.
    const Int64 chapterId = left ? left->chapterId : 0;
    ChapterManager::isExploreChapter(chapterId) ? openTab(EXPLORE) : openTab(data);
    // Must follow the opening of the tab, since openTab(data) may choose either one.
    if (selectedIndex() == MAIN_LINE) static_cast<ChapterPanel*>(page(MAIN_LINE))->lookAt(chapterId);
}

void ChapterModule::showAttemptsLeft() {
    const ChapterManager& campaign = the<ChapterManager>();
    // Until the first chapter is passed, the explorations get no count.
    if (campaign.isFirstChapterPass()) setUnread(EXPLORE, campaign.getChapterLeftCount());
}

SCREEN(ChapterModule)

}  // namespace ovri
