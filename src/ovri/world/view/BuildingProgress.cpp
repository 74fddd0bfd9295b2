/*
 * Shows what one building is working on. The constructor picks the icon's class by the type of
 * building and wraps it in _showIcon, so that refresh() can treat both alike. refresh() asks
 * runningJob() and switches between the plate and the idle animation. Nothing here calls
 * refresh(), not even the constructor, so the owner has to do so at the start and whenever a job
 * changes.
 */
#include "ovri/world/view/BuildingProgress.h"

#include "engine/animation.h"
#include "ovri/data/BuildTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/DiyManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/common/view/SkillCell.h"

namespace ovri {
namespace {

constexpr Int64 MANUFACTURING_PLANT = 17;
// The two lists mark a running batch differently: units with 1, items with 0.
constexpr UInt16 IN_PRODUCTION = 1, BEING_MANUFACTURED = 0;
constexpr double ICON_SIDE = 50, ICON_X = -55, TIME_X = 22;

}  // namespace

BuildingProgress::BuildingProgress(const Options& options)
    : _buildType(options.buildType),
      _slot(options.slot),
      _idle(put<Armature>(*this, {.file = "armature/zzz.ExportJson"})),
      _plate(put<Node>(*this)) {
    _idle->setScale(0.7);
    _idle->play("zzz", Play::Loop);
    put<Picture>(_plate,
                 {.file = "image/wildWorld/name_bg.png", .stretch = true, .x = TIME_X - 4, .width = 130, .height = 28});
    _time = put<Countdown>(_plate, {.x = TIME_X});
    if (_buildType == BUILD_TYPE_RESEARCH) {
        const auto icon =
            put<SkillCell>(_plate, {.showLv = false, .tap = SkillCell::Tap::Nothing, .size = ICON_SIDE, .x = ICON_X});
        _showIcon = [icon](Int64 id) { icon->setItemDatas(id); };
    } else {
        const auto icon = put<ItemCell>(_plate, {.isNum = false, .canClick = false, .size = ICON_SIDE, .x = ICON_X});
        _showIcon = [icon](Int64 id) { icon->setItemDatas(id); };
    }
}

std::optional<BuildingProgress::Job> BuildingProgress::runningJob() const {
    if (_buildType == BUILD_TYPE_RESEARCH) {
        const ResearchListInfo* tech = the<ResearchManager>().runningTech();
        // The factor 1.0 makes the sum a double, so that adding the two numbers cannot overflow an
        // integer. Work begun at 1000 that takes 300 ends at 1300.
        if (tech) return Job{tech->id, TimeLeft::until(1.0 * tech->beginTime + tech->totalTime, serverTime)};
    } else if (_buildType == MANUFACTURING_PLANT) {
        for (const DiyProduction& batch : the<DiyManager>().getDiyGoodsList()) {
            if (batch.status == BEING_MANUFACTURED)
                return Job{batch.itemId, TimeLeft::until(1.0 * batch.time + batch.ttlTime, serverTime)};
        }
    } else {
        // Any other type is taken for a factory. Only here does the slot matter, since each
        // factory has its own batches; the first one in production is shown.
        for (const auto& batch : the<ArmoryManager>().getProduceUnitsByBuildId(_slot)) {
            if (batch.unit.status == IN_PRODUCTION) return Job{batch.unit.weaponId, batch.left()};
        }
    }
    return std::nullopt;
}

void BuildingProgress::refresh() {
    const auto job = runningJob();
    _plate->setVisible(job.has_value());
    _idle->setVisible(!job);
    // The animation is paused as well as hidden, so that it does not play on unseen.
    job ? _idle->pause() : _idle->resume();
    // Without the stop, the countdown of the last job would run on behind the hidden plate.
    if (!job) return _time->stop();
    _showIcon(job->id);
    _time->start(job->left, 0);
}

}  // namespace ovri
