#include "ovri/module/commanderModule/GetSkillChipModule.h"

#include "engine/format.h"
#include "ovri/data/ChapterTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

std::optional<int> menuOf(const String& model) {
    return numberAt(model, 2);
}

}  // namespace

void GetSkillChipModule::doLoad(const LoadData& data) {
    const auto* id = data.as<Int64>();
    const auto* tab = id ? nullptr : data.as<TabData>();
    const auto* item = row<DaoJbiaoCfg>(id ? *id : tab ? tab->index : 0);
    if (!item) return close();

    Node& plate = celebrate({.title = "image/skill/skillChipTitle.png",
                             .picture = make<Picture>(Picture::Options{.file = itemIconFile(item->icon)}),
                             .scale = 1.8,
                             .sounds = {3017}});
    const int menu = std::clamp(menuOf(item->model).value_or(1), 1, 6);
    const auto* chapter = the<CommanderManager>().getChipLock(menu - 1);
    put<Text>(plate, {.text = getLang("commander_10079", item->name),
                      .style = Text::TITLE,
                      .align = Align::Centre,
                      .y = 27,
                      .width = 500});
    put<Text>(plate, {.text = chapter ? getLang("commander_10090", chapter->name)
                                      : getLang("commander_10089", getLang(join("commander_100", 65 + menu))),
                      .size = 20,
                      .align = Align::Centre,
                      .y = -28,
                      .width = 500});
    if (chapter) return void(putSureKey(-150));
    const auto activate = [this, model = item->model] { goToActive(model); };
    const auto keys =
        put<ButtonRow>(stage(), {.buttons = {blueKey("later", getLang("commander_10077"), [this] { close(); }),
                                             goldKey("activate", getLang("commander_10076"), activate)},
                                 .y = -150});
}

void GetSkillChipModule::goToActive(const String& model) {
    if (const auto target = ScreenTarget::parse(model)) target->open({{"param1", menuOf(model)}});
    close();
}

SCREEN(GetSkillChipModule)

}  // namespace ovri
