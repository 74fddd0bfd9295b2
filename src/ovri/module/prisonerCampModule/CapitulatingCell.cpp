#include "ovri/module/prisonerCampModule/CapitulatingCell.h"

#include "engine/format.h"
#include "ovri/manager/PrisonerCampManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/itemTitle.h"

namespace ovri {

CapitulatingCell::CapitulatingCell()
    : ListRow({.button = goldKey("speed", getLang("prisonerCamp_speed"), [this] { onSpeedClick(); })}),
      _progressBar(putUnder<Countdown>({.size = 16, .done = [this] { showRunning(false); }})) {}

void CapitulatingCell::show(const CapitulateInfo& entry) {
    _entry = entry;
    tag = entry.id;
    showItem(entry.weaponId);
    setTitle(join(itemTitle(entry.weaponId), " * ", entry.amount), itemColour(entry.weaponId));
    const TimeLeft left = PrisonerCampManager::timeLeft(entry);
    left.over() ? _progressBar->stop()
                : _progressBar->start(left, static_cast<double>(entry.endTime - entry.startTime));
    showRunning(!left.over());
}

void CapitulatingCell::showRunning(bool runs) {
    setDetail(getLang(runs ? "prisonerCamp_running" : "prisonerCamp_arriving"));
    _progressBar->setVisible(runs);
    button().setGray(!runs);
}

void CapitulatingCell::onSpeedClick() const {
    if (PrisonerCampManager::timeLeft(_entry).over()) return;
    showAlert({.type = "CapitulatingCell:onSpeedClick",
               .text = getLang("prisonerCamp_1022", PrisonerCampManager::speedUpPrice(_entry)),
               .today = true},
              [id = _entry.id] { the<PrisonerCampManager>().reqPrisonerSpeedReq(id); });
}

}  // namespace ovri
