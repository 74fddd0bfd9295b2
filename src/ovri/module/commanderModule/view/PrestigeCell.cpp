/*
 * Shows the prestige level, the progress within it and a help button in one row, and leads to the
 * honours. Everything is read from the role record in the constructor and there is no refresh, so
 * a change in level, progress or the day's honour needs a new cell.
 */
#include "ovri/module/commanderModule/view/PrestigeCell.h"

#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "widgets/Bar.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

void openHonours() {
    open("HonoursMod");
}

}  // namespace

PrestigeCell::PrestigeCell(const Options&)
    : ListRow(
          {.icon = "image/player/prestige.png",
           .button =
               UIPushButton::Options{
                   .name = "honours", .icon = "#common/img_up.png", .width = 70, .height = 58, .click = openHonours},
           .width = 602}) {
    const PlayerData& role = the<RoleManager>().record();
    const double left = detail().x();
    put<Text>(*this, {.text = getLang("commander_shengWangCell_text", role.shengWangLv),
                      .style = Text::NAME,
                      .size = 28,
                      .x = left,
                      .y = 76,
                      .width = 150});
    // The bar sets the prestige against the table's figure for the current level.
    put<Bar>(*this, {.labelSize = 16, .x = left + 235, .y = 76, .width = 160, .height = 24})
        ->show(role.shengWang, the<CommanderManager>().getShengWangLvLCfg(role.shengWangLv));
    // The same level feeds this line and the title: at level 7 both say 7.
    put<Text>(*this, {.text = getLang("commander_keJiDengJi_text", role.shengWangLv), .size = 22, .x = left, .y = 34});
    put<HelpButton>(*this, {.help = "commander_shouXun_Tanhao_tips", .boxWidth = 500, .x = 484, .y = HEIGHT / 2});

    const bool honouredToday = role.shouXunCount > 0;
    button().setGray(honouredToday);
    // The flag is captured by value, so the row's answer is settled here. After an honour today a
    // tap gives only the message; otherwise it opens the same screen as the button.
    onTap(*this, [honouredToday] { honouredToday ? showKey("commander_jinRiYiShouXun_text") : openHonours(); });
}

}  // namespace ovri
