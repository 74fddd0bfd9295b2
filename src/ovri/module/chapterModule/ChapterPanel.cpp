/*
 * Lists the chapters of the main line and scrolls to the one that matters. Messages about battles,
 * stars and chapters rebuild the list at its present place, while a change of the player's
 * attributes touches only the energy line.
 */
#include "ovri/module/chapterModule/ChapterPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chapterModule/bannerList.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

ChapterPanel::ChapterPanel(Borrowed<Node> window) : TabPage(window) {
    _energy = put<Text>(body().footer({}), {.size = 24, .x = 20, .y = Footer::HEIGHT / 2, .width = 600});
    _list = putBannerList<ChapterCell>(body(), &ChapterManager::getChapterList);
}

void ChapterPanel::registerAll() {
    addEvent<PlayerAttrNotify>([this] { showEnergy(); });
    addEvent({EventName::CHAPTER_UPDATE_BATTLE,
              {.opcode = ChapterFinishNotify::opcode},
              {.opcode = ChapterStarRewardRsp::opcode},
              {.opcode = ChapterListRsp::opcode}},
             [this] { refresh(); });
}

void ChapterPanel::refresh() {
    showEnergy();
    // Comes before the reload, because the list draws its entries from the same manager.
    the<ChapterManager>().createNextChapter();
    _list->reload(Keep::Place);
}

void ChapterPanel::lookAt(Int64 chapterId) {
    const std::vector<Int64>& chapters = _list->entries();
    const auto chapter = std::ranges::find_if(chapters, [chapterId](Int64 id) {
        const auto& campaign = the<ChapterManager>();
        // The furthest chapter is on top, so the first one passed or open is where the player
        // stands.
        return chapterId != 0 ? id == chapterId : campaign.isChapterPass(id) || campaign.isChapterOpen(id);
    });
    // Index of the entry before the one sought, which goes to the upper edge: for a chapter at
    // index 5 the list scrolls by four cell heights. Index 0 or 1 needs no scrolling, and an id
    // that is not in the list changes nothing.
    const auto above = chapter - chapters.begin() - 1;
    if (above < 1 || chapter == chapters.end()) return;
    _list->scrollTo({0, _list->getViewRect().top() + static_cast<double>(above) * _list->getItem(1)->height()});
    _list->reload(Keep::Place);  // holds the place to the list's length
}

void ChapterPanel::showEnergy() {
    const PlayerData& role = the<RoleManager>().record();
    _energy->setText(getLang("chapter_bottom_tips", role.nengLiang, role.nengLiangMax));
}

}  // namespace ovri
