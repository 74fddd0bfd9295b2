#include "ovri/module/teamModule/TechDonateAlert.h"

#include "ovri/core/addEvents.h"
#include "ovri/module/teamModule/technology.h"
#include "ovri/net/Proto/Corps.h"

namespace ovri {

TechDonateAlert::TechDonateAlert(const Options& options)
    : Column({.gap = 6, .width = INNER_WIDTH}), _technology(options.technology) {
    _head = put<ListRow>(*this, {.width = INNER_WIDTH});
    _progress = _head->putUnder<Bar>({.labelSize = 16, .height = 22});
    _donations = put<DonationTable>(*this, {.to = DonationTo::Technology, .width = INNER_WIDTH});
    addEvents<CorpsTechInfoRsp, CorpsTechDonateRsp, CorpsLvUpRsp>(*this, [this] { updateInfo(); });
    updateInfo();
}

void TechDonateAlert::updateInfo() {
    const ShownTechnology technology(_technology);
    _head->setIcon(technology.icon());
    _head->setTitle(technology.title());
    _head->setDetail(technology.description());
    _progress->show(technology.experience, technology.needed);
    _donations->refresh(_technology, !technology.isComplete);
}

}  // namespace ovri
