#include "ovri/module/chapterModule/JTChapterModule.h"

#include "ovri/module/chapterModule/JTChapterPanel.h"
#include "ovri/module/chapterModule/TeamFightPanel.h"

namespace ovri {

void JTChapterModule::initUI() {
    setTitle("军团副本");
    addTab("副本", [this] { return makePage<JTChapterPanel>(); });
    addTab("作战中心", [this] { return makePage<TeamFightPanel>(); });
}

SCREEN(JTChapterModule)

}  // namespace ovri
