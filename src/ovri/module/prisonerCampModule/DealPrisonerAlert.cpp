#include "ovri/module/prisonerCampModule/DealPrisonerAlert.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"

namespace ovri {

void DealPrisonerAlert::build() {
    Column& column = openBox("prisonerCamp_1008");
    putPortrait(column, join(unitName(), " #ffffff* ", _group.amount),
                getLang("prisonerCamp_1013", verbatim(_group.roleName), verbatim(_group.battleName)),
                "DealPrisonerAlert.WeaponTips");
    putAction(column, ZFYkaiqiCfg::KILL, getLang("prisonerCamp_1014"), "prisonerCamp_1010",
              redKey("kill", getLang("prisonerCamp_1014"), [this] { _killAlert.show(_group); }));
    putAction(column, ZFYkaiqiCfg::RELEASE, getLang("prisonerCamp_1015"), "prisonerCamp_1011",
              blueKey("release", getLang("prisonerCamp_1015"), [this] { _releaseAlert.show(_group); }));
    if (const auto* recipe = the<PrisonerCampManager>().getCapitulateCfg(_group.weaponId)) {
        putAction(column, ZFYkaiqiCfg::CAPITULATE, getLang("prisonerCamp_1006"), "prisonerCamp_1009",
                  goldKey("capitulate", getLang("prisonerCamp_1006"), [this, recipe] { onCapitulateClick(*recipe); }));
    }
    put<UIPushButton>(column, blueKey("mail", getLang("mail_btnLabel_write"), [this] { onMailClick(); }));
}

void DealPrisonerAlert::putAction(Column& column, ZFYkaiqiCfg::Action action, const String& title,
                                  std::string_view textKey, const UIPushButton::Options& key) {
    const auto& prison = the<PrisonerCampManager>();
    const auto* unlock = prison.getKaiQiCfg(action);
    if (!unlock) return;
    const bool offered = prison.offers(action);
    const auto line = put<ListRow>(column, {.well = false,
                                            .title = title,
                                            .detail = getLang(textKey),
                                            .button = offered ? std::optional(key) : std::nullopt,
                                            .width = column.width()});
    if (offered) return;
    line->putAside<Text>(
        {.text = getLang("prisonerCamp_1026", unlock->lvl), .style = Text::BAD, .align = Align::Centre, .width = 130});
}

void DealPrisonerAlert::onCapitulateClick(const ZHYquanhuaCfg& recipe) const {
    const String lack = the<PrisonerCampManager>().unmetCondition(recipe);
    if (!lack.empty()) return showWord(lack);
    dispatchEvent(EventName::PRISONER_OPEN_CAPITULATEALERT, _group);
}

void DealPrisonerAlert::onMailClick() {
    hide();
    open("WriteEMailMod", WriteMailData{_group.roleName, getLang("world_hello")});
}

void DealPrisonerAlert::closeAlert() {
    _killAlert.hide();
    _releaseAlert.hide();
    hide();
}

}  // namespace ovri
