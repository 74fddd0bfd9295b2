#include "ovri/module/chapterModule/JTChapterModule.h"

#include "ovri/manager/ChapterManager.h"
#include "ovri/module/chapterModule/JTChapterPanel.h"
#include "ovri/module/chapterModule/TeamFightPanel.h"

namespace ovri {

void JTChapterModule::initUI() {
    setTitle("军团副本");
    addTab("副本", [this] { return makePage<JTChapterPanel>(); });
    addTab("作战中心", [this] { return makePage<TeamFightPanel>(); });
}

/// A link may lead here before anything else has asked for the copies.
void JTChapterModule::doLoad(const LoadData& data) {
    if (the<ChapterManager>().getJTChapterList().empty()) the<ChapterManager>().reqCorpCopyList();
    openTab(data);
}

SCREEN(JTChapterModule)

}  // namespace ovri
