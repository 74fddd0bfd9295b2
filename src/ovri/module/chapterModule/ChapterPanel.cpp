#include "ovri/module/chapterModule/ChapterPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/chapterModule/bannerList.h"
#include "ovri/module/common/language.h"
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
    the<ChapterManager>().createNextChapter();
    _list->reload(Keep::Place);
}

void ChapterPanel::showEnergy() {
    const PlayerData& role = the<RoleManager>().record();
    _energy->setText(getLang("chapter_bottom_tips", role.nengLiang, role.nengLiangMax));
}

}  // namespace ovri
