#include "ovri/module/prisonerCampModule/PrisonerQuestions.h"

#include "engine/format.h"
#include "ovri/manager/PrisonerCampManager.h"

namespace ovri {

void PrisonerQuestion::ask(std::string_view titleKey, const String& question, const Callback& send) {
    Column& column = openBox(titleKey, LAYER::ALERT_LAYER);
    put<Text>(column, {.text = question, .size = 20, .align = Align::Centre, .wrap = true, .width = column.width()});
    put<ButtonRow>(column, {.buttons = {redKey("cancel", getLang("common_cancel"), [this] { hide(); }),
                                        goldKey("sure", getLang("common_sure"), send)},
                            .width = column.width()});
}

String PrisonerQuestion::nameLine() const {
    return join(unitName(), " * ", _group.amount);
}

void KillPrisonerAlert::build() {
    ask("prisonerCamp_1003", getLang("prisonerCamp_1004", verbatim(_group.roleName), nameLine()),
        [id = _group.id] { the<PrisonerCampManager>().reqPrisonerKillReq(id); });
}

void ReleaseAlert::build() {
    const double survivors = the<PrisonerCampManager>().survivalPercent();
    ask("prisonerCamp_1015", getLang("prisonerCamp_1005", verbatim(_group.roleName), nameLine(), survivors),
        [id = _group.id] { the<PrisonerCampManager>().reqPrisonerReleaseReq(id); });
}

}  // namespace ovri
