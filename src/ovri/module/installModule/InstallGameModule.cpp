#include "ovri/module/installModule/InstallGameModule.h"

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/installModule/InstallGameCell.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Option.h"

namespace ovri {

void InstallGameModule::registerAll() {
    addEvent<SystemOptionInfoRsp>([this] { refresh(); });
    addEvent<SystemOptionRsp>([this] { refresh(); });
}

void InstallGameModule::initUI() {
    using enum GameOption;
    setTitle(getLang("install_game"));
    auto column = put<Column>(body(), {.gap = 6, .x = display::cx(), .fromTop = 6});
    putList(*column, getLang("install_game_title1"),
            {Music, Effects, Vibration, BuildingNames, TaskBar, AssistantTips});
    putList(*column, getLang("install_game_title2"), {ActivityNotices, BuildNotices, AttackNotices, EnergyNotices});
}

void InstallGameModule::putList(Node& column, const String& title, std::initializer_list<GameOption> options) {
    // The ten rows share what the two frames leave of the window.
    constexpr double ROWS = 10, FRAMES = 190, TALLEST_ROW = 116;
    const double rowHeight = std::min(std::floor((body().height() - FRAMES) / ROWS), TALLEST_ROW);
    auto list = put<Section>(column, {.title = title, .gap = 0});
    for (const GameOption option : options) {
        if (option != *options.begin()) {
            put<Picture>(list,
                         {.file = "#common/line3.png", .stretch = true, .width = list->innerWidth(), .height = 1});
        }
        _cells.push_back(
            put<InstallGameCell>(list, {.option = option, .width = list->innerWidth(), .height = rowHeight}));
    }
}

void InstallGameModule::refresh() {
    for (const auto& cell : _cells) cell->refresh();
}

SCREEN(InstallGameModule)

}  // namespace ovri
