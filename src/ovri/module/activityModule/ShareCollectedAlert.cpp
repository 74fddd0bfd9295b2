/*
 * Opens a popup that lists shared chests and collects them all with one button. The list starts
 * empty; the info reply fills the shared vector, reloads the list and sets the button. The draw
 * reply closes the box. Each row keeps its own clock, which is started anew whenever the row is
 * filled.
 */
#include "ovri/module/activityModule/ShareCollectedAlert.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/TableRow.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/ListOf.h"

namespace ovri {
namespace {

// The list is tall enough for four rows with their gaps.
constexpr double ROW_HEIGHT = 140, LIST_HEIGHT = 4 * (ROW_HEIGHT + TableRow::GAP);

TableColumns columns() {
    return {{{"礼包", 1.2}, {"分享人", 1.2}, {"剩余时间"}}, Popup::INNER_WIDTH};
}

/// One shared chest. It stays in the list when its time is over.
class ShareGiftCell : public TableRow {
public:
    ShareGiftCell()
        : TableRow(columns(), ROW_HEIGHT),
          _gift(put<RewardsCell>(*this, {.x = columns().middleOf(0), .y = ROW_HEIGHT / 2 + 12})) {}

    void show(const ActBlessReward& gift) {
        showCells({"", gift.name, ""});
        _gift->setVisible(!gift.items.empty());
        // Only the first item of a chest is shown; a chest without items hides the picture, and
        // front() is not reached.
        if (!gift.items.empty()) _gift->updateCell(gift.items.front().itemId, gift.items.front().count);
        // A row can be filled again for another gift, so the clock of the previous one is stopped
        // first.
        cancel("clock");
        every("clock", 1, {.delay = 0}, [this, end = gift.time] { showTime(end); });
    }

private:
    void showTime(UInt32 end) {
        const auto left = static_cast<Int64>(end - serverTime()) - 1;  // the second that is running counts as gone
        cell(2).setText(left > 0 ? formatTime(left) : "--:--");
        if (left <= 0) cancel("clock");
    }

    Ref<RewardsCell> _gift;
};

// Sends the indexes of all the listed gifts in a single request.
void collect(const std::vector<ActBlessReward>& gifts) {
    std::vector<UInt32> indexes;
    for (const ActBlessReward& gift : gifts) indexes.push_back(gift.index);
    the<ActivityManager>().reqActBlessRewardDrawReq(std::move(indexes));
}

}  // namespace

void showSharedGifts() {
    const auto box = showPopup("ActivityMod", {.title = getLang("activity_1039")});
    Column& column = box->column();
    put<TableHead>(column, {.columns = columns()});
    // Shared by the list, the button and the reply handler, so that the new contents assigned by
    // the handler are seen by the other two.
    const auto gifts = std::make_shared<std::vector<ActBlessReward>>();
    const auto list = put<ListOf<ShareGiftCell, ActBlessReward>>(
        column, {.empty = getLang("activity_noGifts"), .width = Popup::INNER_WIDTH, .height = LIST_HEIGHT});
    list->source = [gifts] { return *gifts; };
    const auto key =
        put<UIPushButton>(column, goldKey("collect", getLang("common_10039"), [gifts] { collect(*gifts); }));
    // Stays gray until a reply brings at least one gift.
    key->setGray(true);

    box->addEvent<ActBlessRewardInfoRsp>([gifts, &list = *list, &key = *key](ActBlessRewardInfoRsp& reply) {
        *gifts = reply.rewardList;
        list.reload();
        key.setGray(gifts->empty());
    });
    box->addEvent<ActBlessRewardDrawRsp>([&box = *box] { box.close(); });
    // Sent last, when both handlers are in place to take the replies.
    the<ActivityManager>().reqActBlessRewardInfoReq();
}

}  // namespace ovri
