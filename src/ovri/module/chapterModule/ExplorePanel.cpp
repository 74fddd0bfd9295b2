/*
 * Shows the explorations as a list of the same banners the main line uses. Changes to the attempt
 * counts rebuild the list too, not only battles and rewards, because the cells read their counts
 * when they are filled.
 */
#include "ovri/module/chapterModule/ExplorePanel.h"

#include "ovri/event/EventName.h"
#include "ovri/module/chapterModule/bannerList.h"
#include "ovri/module/common/layout/Vista.h"

namespace ovri {

ExplorePanel::ExplorePanel(Borrowed<Node> window) : TabPage(window) {
    _list = putBannerList<ChapterCell>(body(), &ChapterManager::getExploreList);
}

void ExplorePanel::registerAll() {
    addEvent({EventName::EXPLORE_CHAPTER_UPDATE_BATTLE,
              {.opcode = ChapterFinishNotify::opcode},
              {.opcode = ChapterStarRewardRsp::opcode},
              {.opcode = ChapterCountNotify::opcode},
              {.opcode = ChapterCountRsp::opcode}},
             [this] { refresh(); });
}

void ExplorePanel::refresh() {
    _list->reload(Keep::Place);
    Vista::putUnder(*_list, "beach");
}

}  // namespace ovri
