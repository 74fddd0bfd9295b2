#include "ovri/module/guideModule/NewCommanderModule.h"

#include "ovri/data/GeneralTables.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

void NewCommanderModule::doLoad(const LoadData& data) {
    const auto* which = data.as<TabData>();
    const auto* general = row<JunguanCfg>(which ? which->index : 0);
    if (!general) return close();

    const auto portrait =
        make<Picture>(Picture::Options{.file = join("image/commanderList/bigHead_", general->touxiang, ".png")});
    Node& plate = celebrate({.title = "image/guide/new_commander_word.png",
                             .picture = portrait,
                             .startScale = 2,
                             .scale = 1.2,
                             .sounds = {3021, 3022}});
    put<Text>(plate, {.text = general->name, .style = Text::TITLE, .align = Align::Centre, .width = 500});
    const auto words = put<Column>(putDetails(110), {.y = -14, .width = 520});
    put<Text>(words, {.text = general->mingyan, .size = 20, .align = Align::Centre, .wrap = true, .width = 520});
    put<Text>(words, {.text = join("--", general->time), .style = Text::MUTED, .align = Align::Centre});
    putSureKey(-250);
}

SCREEN(NewCommanderModule)

}  // namespace ovri
