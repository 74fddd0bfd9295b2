/*
 * Shows the command level with the troops it adds, and handles the raise to the next level. The
 * helpers look up the level, the books and the table row on each call, so a tap is judged by the
 * state at that moment and not by the last updateDatas. A raise only sends a request from here;
 * the card's text changes when updateDatas is next called.
 */
#include "ovri/module/commanderModule/view/CommanderCell.h"

#include "ovri/data/CommanderTables.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {
namespace {

using enum CommanderManager::CommandPayment;

// Null when the table has no row for the next level. Both callers must check for it, and they
// answer with the same message.
const TongShuaiCfg* nextLevel() {
    return the<CommanderManager>().getCommandCfg(the<RoleManager>().record().tongShuai + 1);
}

Int64 booksOwned() {
    return the<BagManager>().getBaseItemAmount(TongShuaiCfg::BOOK);
}

// Each colour code goes right before the requirement it applies to, so the order of the parts
// matters: green if met, red if not. A row's id is both the command level it grants and the
// commander's level it requires.
String explanation() {
    const TongShuaiCfg* next = nextLevel();
    if (!next) return getLang("commander_10001") + getLang("commander_10005");
    const auto colour = [](bool isMet) { return isMet ? "#75fb5e" : "#ff4f4f"; };
    return join(
        getLang("commander_10001"), getLang("commander_10004", next->id, next->daibing, rateToPercent(next->rate)),
        colour(next->id <= the<RoleManager>().getLevel()), getLang("commander_10002", next->id),
        colour(booksOwned() >= next->xiaohaodaoju), getLang("commander_10006", next->xiaohaodaoju, booksOwned()));
}

void upgrade() {
    const TongShuaiCfg* next = nextLevel();
    if (!next) return showKey("commander_10005");
    // The cap comes before payment: with command and commander both at 20, the next id 21 is above
    // 20, and neither books nor gold are asked for.
    if (next->id > the<RoleManager>().getLevel()) return showKey("commander_commandCap", next->id);
    if (booksOwned() >= next->xiaohaodaoju) return the<CommanderManager>().reqCaptainUpgradeReq(Books);
    // The gold price is a single setting, so having some of the books does not lower it.
    showAlert({.type = "CommanderCell:onClickBtnUpgrade",
               .text = getLang("commander_10003", commonSettings().tongShuai_cost),
               .today = true},
              [] { the<CommanderManager>().reqCaptainUpgradeReq(Gold); });
}

}  // namespace

CommanderCell::CommanderCell(const Options& options)
    : DetailsCell(options, "image/player/commanderLogo.png",
                  goldKey("upgradeCommand", getLang("commanderList_1050"), upgrade)) {
    put<UIPushButton>(
        *this, {.name = "commandInfo", .skin = "#common/btn_tip.png", .x = WIDTH - 28, .y = HEIGHT - 28, .click = [] {
                    infoBox(explanation());
                }});
}

void CommanderCell::updateDatas() {
    const PlayerData& role = the<RoleManager>().record();
    // A command level without a row of its own shows as adding 0 troops.
    const TongShuaiCfg* level = the<CommanderManager>().getCommandCfg(role.tongShuai);
    show(getLang("commander_tongshuaiCell_text", role.tongShuai), level ? level->daibing : 0);
    setGray(button(), role.dengJi <= role.tongShuai, {.disable = false});  // a tap tells why
}

}  // namespace ovri
