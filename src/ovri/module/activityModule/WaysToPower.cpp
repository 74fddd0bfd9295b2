#include "ovri/module/activityModule/WaysToPower.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/language.h"
#include "widgets/UIPushButton.h"

namespace ovri {

WaysToPower::WaysToPower(const Options& options)
    : Section({.name = "ways", .title = options.title, .gap = 6, .width = options.width}) {
    constexpr Size KEY{96, 42};
    for (const Act_12003JumpCfg& way : rows<Act_12003JumpCfg>()) {
        const auto line = put<Node>(*this, {.width = innerWidth(), .height = KEY.height});
        put<Text>(line, {.text = way.desc, .y = KEY.height / 2, .width = innerWidth() - KEY.width - 10});
        put<UIPushButton>(line, {.name = join("way", way.id),
                                 .text = getLang("bag_btn_goto"),
                                 .size = ButtonSize{KEY.width, KEY.height, 20},
                                 .x = innerWidth() - KEY.width / 2,
                                 .y = KEY.height / 2,
                                 .click = [id = way.id] {
                                     if (auto* cfg = row<Act_12003JumpCfg>(id)) the<TaskManager>().gotoHandler(*cfg);
                                 }});
    }
}

}  // namespace ovri
