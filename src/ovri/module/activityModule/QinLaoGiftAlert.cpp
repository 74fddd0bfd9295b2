/*
 * Opens a popup with one cell for each amount of a resource, showing the reward, the progress and
 * a claim button. The cells come from the table once; their progress and status come from the
 * activity details, at opening and again after each info or draw reply. Resource and tier both
 * count from 1 in requests and from 0 in the lists.
 */
#include "ovri/module/activityModule/QinLaoGiftAlert.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/ActivityRewardTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr UInt32 ACTIVITY = GameDef::YYHD_QINLAO_ID;
constexpr const char* RESOURCE_KEYS[] = {"common_gem", "common_iron", "common_petroleum", "common_copper",
                                         "common_silicon"};

String brief(Int64 amount) {
    return shortNumber(static_cast<double>(amount));
}

/// One amount, and what it earns.
class QinLaoGiftCell : public ListRow {
public:
    QinLaoGiftCell(const Act_12020Cfg& step, int resource, UInt16 tier)
        : ListRow({.width = Popup::INNER_WIDTH}),
          _amount(step.caiji),
          _progress(putUnder<Text>({.style = Text::GOLD})),
          _claim(putAside<ClaimButton>({.text = getLang("research_collect"), .waits = true, .click = [=] {
                                            the<ActivityManager>().reqActRewardDrawReq(
                                                ACTIVITY, static_cast<UInt32>(resource), tier);
                                        }})) {
        // Only the first reward is shown, as an id and an amount; a step without rewards shows
        // none.
        if (!step.reward.empty()) showItem(step.reward.front()[0], step.reward.front()[1]);
        setDetail(getLang("activity_1099", getLang(RESOURCE_KEYS[resource - 1]), brief(step.caiji)));
    }

    void show(Int64 gathered, UInt16 status) {
        _progress->setText(join(brief(gathered), "/", brief(_amount)));
        _claim->setStatus(status);
    }

private:
    Int64 _amount;
    Ref<Text> _progress;
    Ref<ClaimButton> _claim;
};

}  // namespace

void showGatheringSteps(int resource) {
    // Keeps the index resource - 1 inside RESOURCE_KEYS: 0 and 6 open nothing.
    if (resource < 1 || resource > std::ssize(RESOURCE_KEYS)) return;
    const auto box = showPopup("ActivityMod", {.title = getLang("activity_1098")});
    std::vector<Ref<QinLaoGiftCell>> cells;
    for (const Act_12020Cfg& step : rows<Act_12020Cfg>()) {
        if (step.style != Act_12020Cfg::Style::Amount) continue;
        // The tier counts only the Amount rows, not all rows of the table. With two cells made,
        // the next gets tier 3 and later reads subStatus[2].
        cells.push_back(make<QinLaoGiftCell>(step, resource, static_cast<UInt16>(cells.size() + 1)));
        box->column().add(cells.back());
    }
    const auto refresh = [cells, resource] {
        const ActInfoRsp* details = the<ActivityManager>().getActivityDetailInfo(ACTIVITY);
        // Before the details have come, or when they lack this resource, the cells stay as they
        // are.
        if (!details || resource > std::ssize(details->detailList)) return;
        const ActDetail& gathered = details->detailList[resource - 1];
        for (std::size_t tier = 0; tier < std::min(cells.size(), gathered.subStatus.size()); ++tier) {
            cells[tier]->show(gathered.value, gathered.subStatus[tier]);
        }
    };
    addEvents<ActInfoRsp, ActRewardDrawRsp>(*box, refresh);
    // The details may be here already, so the cells are filled without waiting for a reply.
    refresh();
}

}  // namespace ovri
