/*
 * Offers a shelf of chests and shows the contents, price and remaining purchases of the chosen
 * one. A press on a chest goes through choose, which rebuilds the section of contents and ends in
 * updatePanel for the figures that change with each purchase. _chosen ties these together: it is
 * the id of the chest's row in Act_12015Cfg, its place in the list of states counted from 1, and
 * the number sent when buying. 0 stands for no choice yet.
 */
#include "ovri/module/activityModule/VipChestPanel.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/activityModule/Briefing.h"
#include "ovri/module/activityModule/VipBoxCell.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/language.h"

namespace ovri {

VipChestPanel::VipChestPanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/vipChestTopBg.jpg", .help = "vipbxtips"});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time2)));
    put<Briefing>(body().top(Briefing::HEIGHT), {.help = "vipbxdesc"});
    ButtonRow& foot = body().footer({})->buttons();
    _price = put<Price>(foot, {});
    _buy = put<UIPushButton>(foot, goldKey("buy", getLang("common_10011"), [this] { buyVipBox(); }));
    putBoxes();
    // Comes last, because it takes the size that footer, briefing and shelf have left of the body.
    _contents = put<Node>(body(), {.width = body().width(), .height = body().height()});
}

void VipChestPanel::putBoxes() {
    const auto shelf = body().top(VipBoxCell::SIZE.height + 8);
    // Spreads the chests evenly: on a shelf 600 wide, three have a pitch of 200 and stand at 100,
    // 300 and 500. The max avoids a division by zero for an empty table.
    const double pitch = shelf->width() / static_cast<double>(std::max<std::size_t>(rows<Act_12015Cfg>().size(), 1));
    for (const Act_12015Cfg& box : rows<Act_12015Cfg>()) {
        _boxes.push_back(put<VipBoxCell>(shelf, {.box = box.id,
                                                 .x = pitch * (static_cast<double>(_boxes.size()) + 0.5),
                                                 .y = shelf->height() / 2,
                                                 .chosen = [this, id = box.id] { choose(id); }}));
    }
}

/// Every look at the panel begins with the first chest.
void VipChestPanel::doLoad(const LoadData&) {
    // Without the reset, choose would return at once if the first chest was still chosen, and the
    // section would keep the VIP level of the last look.
    _chosen = 0;
    choose(1);
}

void VipChestPanel::choose(Int64 box) {
    const auto* cfg = row<Act_12015Cfg>(box);
    if (!cfg || box == _chosen) return;
    _chosen = box;
    // Lights the chest by its position, which requires ids that run from 1 in the order of the
    // table.
    for (std::size_t i = 0; i < _boxes.size(); ++i) _boxes[i]->setMenuSelected(static_cast<Int64>(i) + 1 == box);

    // Goes through a copy, since disposing of a child may change the list of children. The old
    // _left goes with them and is replaced below.
    for (const auto& old : std::vector(_contents->children())) old->dispose();
    const auto section = put<Section>(_contents, {.title = cfg->name,
                                                  .note = getLang("activity_1067"),
                                                  .gap = 4,
                                                  .x = _contents->width() / 2,
                                                  .fromTop = 0,
                                                  .width = WIDTH});
    IdAmounts items;
    // The table gives ids alone; each stands for a single item.
    for (const Int64 id : cfg->baiyin) items.push_back({id, 1});
    put<NamedRewards>(section, {.rewards = items, .width = section->innerWidth()});
    put<Text>(section, {.text = getLang("activity_1066", the<RoleManager>().getVipLevel()), .style = Text::MUTED});
    _left = put<Text>(section, {.style = Text::NAME});
    updatePanel();
}

void VipChestPanel::updatePanel() {
    const auto* cfg = row<Act_12015Cfg>(_chosen);
    // Also covers a call before the first choice, when _left does not exist yet.
    if (!cfg) return;
    const std::vector<ActDetail> bought = steps();
    // A chest without a state counts as having no limit to use up: it shows 0/0 and a grey key.
    // With a limit of 5 and 2 bought, the text is 3/5. The max keeps the rest from falling below
    // 0.
    const Int64 limit = _chosen <= std::ssize(bought) ? cfg->limit(the<RoleManager>().getVipLevel()) : 0;
    const Int64 left = limit == 0 ? 0 : std::max<Int64>(limit - bought[_chosen - 1].value, 0);
    _left->setText(getLang("activity_1079", join(left, "/", limit)));
    _price->show(cfg->qingtong);
    _buy->setGray(left == 0);
}

void VipChestPanel::buyVipBox() const {
    const auto* cfg = row<Act_12015Cfg>(_chosen);
    if (!cfg) return;
    // Activity and chest are copied into the answer, so the purchase is the one that was asked
    // about, whatever is chosen meanwhile.
    showAlert({.type = "VipChestPanel.buyVipBox", .text = getLang("activity_1080", cfg->qingtong)},
              [id = id(), box = static_cast<UInt32>(_chosen)] { the<ActivityManager>().reqActRewardDrawReq(id, box); });
}

ACTIVITY_PANEL(VipChestPanel)

}  // namespace ovri
