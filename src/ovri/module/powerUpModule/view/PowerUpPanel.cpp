/*
 * Lays out the header with power and rank, a caption and the list of ways, and fills them on
 * demand. The constructor only places the parts; the texts stay empty until getDataInfo is called.
 * That method reads the managers' present state and sends no request, so it belongs after a reply.
 */
#include "ovri/module/powerUpModule/view/PowerUpPanel.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

PowerUpPanel::PowerUpPanel(Body& body) {
    const auto header = body.top(90);
    put<Picture>(header, {.file = "image/powerUp/header.png", .anchor = BOTTOM_LEFT});
    _power = put<Text>(header, {.style = Text::TITLE, .x = 108, .y = 61, .width = 320});
    _rank = put<Text>(header, {.x = 108, .y = 27, .width = 320});
    put<UIPushButton>(header, {.name = "ranking",
                               .text = getLang("PowerUp_rankLabel"),
                               .skin = BUTTON_YELLOW,
                               .x = 532,
                               .y = 45,
                               .width = 185,
                               .height = 56,
                               .click = [] { open("RankMod"); }});

    // The strips are taken from the body in order, header before caption, and the list gets the
    // body after both.
    const auto caption = body.top(46);
    put<Picture>(caption, {.file = "image/powerUp/caption.png", .x = 320, .y = 22});
    put<Text>(caption,
              {.text = getLang("PowerUp_Way"), .style = Text::GOLD, .align = Align::Centre, .x = 320, .y = 22});

    _list = put<ListOf<PowerUpCell, PowerPromoteInfo>>(body);
    // Asked anew at each reload, so the list holds no copy that has to be kept up to date.
    _list->source = [] { return the<PowerUpManager>().getPowerUpInfoList(); };
}

void PowerUpPanel::getDataInfo() {
    _power->setText(getLang("powerUp_powerNum", shortNumber(static_cast<double>(the<RoleManager>().getPower()))));
    const Int64 rank = the<PowerUpManager>().getPowerRank();
    // Rank 0 means that the player is not ranked, so it gets a text of its own instead of a
    // number.
    _rank->setText(rank == 0 ? getLang("PowerUp_notInRank") : getLang("powerUp_powerRank", rank));
    _list->reload(Keep::Place);
}

}  // namespace ovri
