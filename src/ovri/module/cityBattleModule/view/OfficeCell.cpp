/*
 * Draws a city office as a plate with portrait, office name and holder, where a tap on the
 * portrait opens the office's card. OfficeCell passes the id on to OfficeHead, which looks up the
 * holder itself and so can be used alone. Neither listens for news, so show() has to be called
 * again when a holder changes.
 */
#include "ovri/module/cityBattleModule/view/OfficeCell.h"

#include "ovri/manager/CityWarManager.h"
#include "ovri/module/cityBattleModule/panel/OfficeTipsAlert.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/language.h"
#include "widgets/UIRichText.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size CELL{204, 160};
constexpr Colour ORANGE = COLOR_5;

}  // namespace

OfficeHead::OfficeHead(const Options&) {
    setSize({SIDE, SIDE});
    setAnchor(CENTER);
    const Point centre{SIDE / 2, SIDE / 2};
    put<Picture>(*this, {.file = "image/common/install_headBg.png", .x = centre.x, .y = centre.y});
    _nobody = put<Picture>(*this, {.file = "image/cityBattle/noManBg.png", .x = centre.x, .y = centre.y});
    _head = put<AvatarView>(*this, {.x = centre.x, .y = centre.y});
    // Reads the id at the time of the tap, so one handler serves whatever office show() set last.
    onTap(*this, {.press = Press::Brighten}, [this] { showOffice(_officeId); });
}

void OfficeHead::show(Int64 officeId) {
    _officeId = officeId;
    const CityWarOffice* holder = the<CityWarManager>().getOfficeInfo(officeId);
    // Seat and portrait share the same centre, so exactly one of them is visible.
    _nobody->setVisible(!holder);
    _head->setVisible(holder);
    if (holder) _head->show({.head = holder->head});
}

OfficeCell::OfficeCell() {
    setSize(CELL);
    putPlate(*this, CELL);
    const double middle = CELL.width / 2, room = CELL.width - 12;
    // The portrait is 96 high and centred 54 below the top, so it spans 6 to 102 of the plate's
    // 160. The texts at 44 and 18 from the bottom fit beneath it.
    _head = put<OfficeHead>(*this, {.x = middle, .fromTop = 54});
    _office = put<Text>(*this, {.align = Align::Centre, .x = middle, .y = 44, .width = room});
    _holder = put<Text>(*this, {.align = Align::Centre, .x = middle, .y = 18, .width = room});
}

void OfficeCell::show(Int64 officeId) {
    const auto& war = the<CityWarManager>();
    const CityWarOffice* holder = war.getOfficeInfo(officeId);
    const ChengShiGuanZhiCfg* office = war.getOfficeCfg(officeId);
    // A vacant office is not ours, so it takes the foreign colours below.
    const bool isOurs = holder && CityWarManager::isOwnLegion(holder->corpsId);
    setName(join(officeId));
    _head->show(officeId);
    // Office and holder are looked up apart: a missing table row blanks the title but still shows
    // the holder.
    _office->setText(office ? office->name : "", isOurs ? COLOR_2 : ORANGE);
    _holder->setText(holder ? verbatim(holder->name) : getLang("cityBattle_1059"), isOurs ? COLOR_2 : WHITE);
}

}  // namespace ovri
