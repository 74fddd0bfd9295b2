#include "ovri/module/prisonerCampModule/PrisonerDialog.h"

#include "ovri/data/UnitTables.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/common/UnitFigure.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/Colours.h"
#include "ovri/util/findBy.h"

namespace ovri {

void PrisonerDialog::show(const PrisonerInfo& group) {
    if (_box && !_box->isDisposed()) return;
    _group = group;
    build();
}

void PrisonerDialog::hide() {
    if (_box) _box->close();
}

bool PrisonerDialog::isStillHeld() const {
    return findBy(the<PrisonerCampManager>().getPrisonerList(), &PrisonerInfo::id, _group.id) != nullptr;
}

Column& PrisonerDialog::openBox(std::string_view titleKey, LAYER onLayer) {
    _box = showPopup("PrisonerCampMod", {.title = getLang(titleKey)}, onLayer);
    return _box->column();
}

Ref<Node> PrisonerDialog::putPortrait(Column& column, const String& title, const String& detail,
                                      const String& tipsType) const {
    constexpr double YARD_SCALE = 0.8;
    const auto head = put<Node>(column, {.width = column.width(), .height = 116});
    const auto yard = put<Node>(head, {.x = 112, .y = head->height() / 2});
    put<Picture>(yard, {.file = "image/prisonerCamp/yard.png"});
    put<UnitFigure>(yard, {.unit = _group.weaponId, .pace = Pace::Still, .y = -12});
    put<Picture>(yard, {.file = "image/prisonerCamp/mark.png", .x = -104, .y = -36});
    yard->setScale(YARD_SCALE);

    const double room = head->width() - PORTRAIT_TEXT_X;
    put<Text>(
        head,
        {.text = title, .style = Text::NAME, .size = 22, .x = PORTRAIT_TEXT_X, .fromTop = 22, .width = room - 56});
    put<Text>(head, {.text = detail, .wrap = true, .x = PORTRAIT_TEXT_X, .fromTop = 50, .width = room, .height = 66});
    put<UIPushButton>(head, {.name = "tip",
                             .skin = "#common/btn_tip.png",
                             .x = head->width() - 24,
                             .fromTop = 22,
                             .click = [tipsType, id = _group.weaponId] {
                                 the<AlertManager>().showWeaponTipsAlert(tipsType, {.weaponId = id});
                             }});
    return head;
}

String PrisonerDialog::unitName() const {
    const auto* unit = row<WuQiCfg>(_group.weaponId);
    return unit ? getQualityRGB(unit->pinzhi) + unit->name : "";
}

}  // namespace ovri
