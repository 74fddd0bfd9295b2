#include "ovri/module/commanderModule/HonoursModule.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/view/HonoursCell.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void HonoursModule::registerAll() {
    addEvent<PlayerDecorateRsp>([this](PlayerDecorateRsp& reply) {
        if (reply.result == 1) showBought(1);
    });
}

void HonoursModule::initUI() {
    constexpr double PITCH = 119;
    setTitle(getLang("commander_shouXunTitle_text"));
    const auto column = put<Column>(body(), {.gap = PITCH - ListRow::HEIGHT, .x = 320, .fromTop = 10});
    put<Text>(put<Section>(column),
              {.text = getLang("commander_shouXunDailyTips_text"), .style = Text::TITLE, .size = 28});
    for (const ShouXunCfg& honour : the<CommanderManager>().getShouXunCfg()) {
        column->add(_cells.emplace_back(make<HonoursCell>(honour)));
    }
    Vista::putAbove(*column, "parade");
}

void HonoursModule::doLoad(const LoadData&) {
    showBought(the<RoleManager>().record().shouXunCount);
}

void HonoursModule::showBought(Int64 count) {
    for (const auto& cell : _cells) cell->updateCells(count);
}

SCREEN(HonoursModule)

}  // namespace ovri
