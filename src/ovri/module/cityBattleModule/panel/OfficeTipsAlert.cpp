/*
 * Opens a popup about one office: who holds it, what it gives, and three keys for its powers.
 * showOffice reads the configuration and the holder, builds the content and asks the server how
 * many notices are left. That number is needed only when the notice key is tapped, and announce()
 * waits for it if it has not come by then.
 */
#include "ovri/module/cityBattleModule/panel/OfficeTipsAlert.h"

#include "engine/format.h"
#include "ovri/data/Rate.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/bagModule/SmallHornModule.h"
#include "ovri/module/cityBattleModule/view/OfficeCell.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 124, TEXT_X = 130;

// The colour code comes first, so it also ends the colour of the label before it; the next label
// must set its own again.
String percentText(double rate) {
    return join("#75fb5e", shortest(rateToPercent(rate)), "%");
}

// One line for each attribute and the dividend bonus last, without a line break after it. An
// attribute that is not found keeps its line and its rate, but has no name.
String bonusText(const ChengShiGuanZhiCfg& office) {
    String lines;
    for (const auto [id, rate] : office.gongji) {
        const auto* attribute = the<RoleManager>().getPropertyCfgById(id);
        lines +=
            join("#ffffff", attribute ? attribute->attrDes : "", "：", percentText(static_cast<double>(rate)), "\n");
    }
    return lines + join("#ffffff分红加成：", percentText(office.jiacheng));
}

// The holder may be null, for a vacant office: the frame then gets the picture of an empty seat
// and the text says that nobody has it.
void putHolder(Column& column, const CityWarOffice* holder) {
    const auto head = put<Node>(column, {.width = column.width(), .height = HEAD_HEIGHT});
    put<Picture>(head, {.file = "image/common/install_headBg.png", .x = 62, .y = HEAD_HEIGHT / 2});
    if (holder) {
        put<AvatarView>(head, {.pieces = {.head = holder->head}, .x = 62, .y = HEAD_HEIGHT / 2});
    } else {
        put<Picture>(head, {.file = "image/cityBattle/noManBg.png", .x = 62, .y = HEAD_HEIGHT / 2});
    }
    put<Text>(head, {.text = holder ? getLang("cityBattle_1043", verbatim(holder->name), verbatim(holder->corpsName),
                                              holder->lv, shortNumber(static_cast<double>(holder->power)))
                                    : getLang("cityBattle_1059"),
                     .size = 20,
                     .wrap = true,
                     .x = TEXT_X,
                     .y = HEAD_HEIGHT / 2,
                     .width = head->width() - TEXT_X,
                     .anchor = CENTER_LEFT});
}

/// Whether the president has a notice left, the server may still be telling.
void announce(Popup& card) {
    // This runs on a tap and again from its own handler. Removing the handler first keeps it to
    // one, however often the key is tapped while the number is awaited.
    card.removeEvent<CityNationMailNumRsp>();
    const auto left = the<CityWarManager>().getNoticeNum();
    // An empty value means not yet told, which differs from 0: the first waits for the reply and
    // tries again, the second tells the player that none is left.
    if (!left) return card.addEvent<CityNationMailNumRsp>([&card] { announce(card); });
    if (*left <= 0) return showKey("cityBattle_1063");
    // The popup closes only on this path; while waiting, or with no notice left, it stays open.
    open("SmallHornMod", HornData{});
    card.close();
}

}  // namespace

void showOffice(Int64 officeId) {
    auto& war = the<CityWarManager>();
    const ChengShiGuanZhiCfg* office = war.getOfficeCfg(officeId);
    // An unknown id opens nothing and sends no request.
    if (!office) return;
    war.reqCityNationMailNumReq();
    // Read only while the popup is built and not kept by a callback, so the popup does not follow
    // a later change of holder.
    const CityWarOffice* holder = war.getOfficeInfo(officeId);

    const auto box =
        showPopup("TeamCityMod", {.title = office->name, .outside = Outside::Closes, .dim = 150}, LAYER::ALERT_LAYER);
    Column& column = box->column();
    putHolder(column, holder);
    const auto section = put<Section>(column, {.width = column.width()});
    put<Text>(
        section,
        {.text = bonusText(*office), .size = 20, .align = Align::Centre, .wrap = true, .width = section->innerWidth()});

    const auto comingSoon = [] { showWord("敬请期待"); };
    const auto keys = put<ButtonRow>(
        column, {.buttons = {blueKey("first", getLang("cityBattle_1015"), comingSoon),
                             blueKey("second", getLang("cityBattle_1016"), comingSoon),
                             goldKey("notice", getLang("cityBattle_1017"), [&card = *box] { announce(card); })}});
    // The keys are grey unless the office has a holder and the player himself holds an office of
    // level 1.
    const bool mayCommand = holder && war.holdsOfficeOfLevel(1);
    for (const char* key : {"first", "second", "notice"}) setGray(keys->button(key), !mayCommand);
}

}  // namespace ovri
