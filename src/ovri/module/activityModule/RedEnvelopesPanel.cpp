/*
 * Sells a single pack whose price is met partly by tokens and partly by gold. The constructor puts
 * the fixed parts and an empty node for the pack. Each update clears that node, asks pack() for
 * the current offer and draws it again, or leaves it empty with the button gray. A tap confirms
 * the split of the price and then sends the request.
 */
#include "ovri/module/activityModule/RedEnvelopesPanel.h"

#include "ovri/data/ActivityRewardTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double GIRL_HEIGHT = 150, BUBBLE_X = 160, PADDING = 18, GAP = 5;
constexpr Size CHEST{150, 110};

}  // namespace

RedEnvelopesPanel::RedEnvelopesPanel(Borrowed<Node> window, const ActState& activity)
    : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/redEnvelopes.jpg", .help = "activity_1044"});
    putNote(getLang("activity_1032", periodOf(activity.time1, activity.time3)));
    putGirl();
    _buy = put<UIPushButton>(body().footer({})->buttons(),
                             goldKey("buy", getLang("common_10011"), [this] { onClickCollect(); }));
    // Holds only what showPack() draws, so an update can clear it without touching the girl or the
    // button.
    _pack = put<Node>(body(), {.width = body().width(), .height = body().height()});
}

void RedEnvelopesPanel::putGirl() {
    const auto strip = body().top(GIRL_HEIGHT);
    // The bubble keeps two gaps free above and below: 150 - 4 * 5 leaves a height of 130.
    const Size bubble{strip->width() - BUBBLE_X - GAP, GIRL_HEIGHT - 4 * GAP};
    put<Picture>(strip, {.file = "image/common/girl.png", .x = BUBBLE_X / 2, .anchor = BOTTOM_CENTER})->setScale(0.72);
    putPlate(strip, bubble)->setPosition({BUBBLE_X, 2 * GAP});
    // The text lies PADDING inside the bubble on each side: its top is at 130 + 10 - 18 = 122 and
    // its height is 130 - 36 = 94.
    put<Text>(strip, {.text = getLang("activity_1040"),
                      .wrap = true,
                      .x = BUBBLE_X + PADDING,
                      .y = bubble.height + 2 * GAP - PADDING,
                      .width = bubble.width - 2 * PADDING,
                      .height = bubble.height - 2 * PADDING});
}

const Act_12011Cfg* RedEnvelopesPanel::pack() const {
    // A result that is not null also promises that the details exist and that their list has an
    // entry; tokens() relies on both.
    return details() && !details()->detailList.empty() ? row<Act_12011Cfg>(details()->param1) : nullptr;
}

// Call it only while pack() gives a row, since nothing is checked here. The count is held between
// 0 and the pack's limit: with a dlimit of 30, a value of 45 counts as 30.
Int64 RedEnvelopesPanel::tokens() const {
    return std::clamp<Int64>(details()->detailList.front().value, 0, pack()->dlimit);
}

void RedEnvelopesPanel::updatePanel() {
    // Walks a copy of the children, since dispose() takes them out of the node.
    for (const auto& old : std::vector(_pack->children())) old->dispose();
    const Act_12011Cfg* offer = pack();
    _buy->setGray(!offer);
    if (offer) showPack(*offer);
}

void RedEnvelopesPanel::showPack(const Act_12011Cfg& pack) {
    const auto column = put<Column>(_pack, {.gap = ListRow::GAP, .x = _pack->width() / 2, .fromTop = 0});
    const auto head = put<Section>(column, {.width = WIDTH});
    const auto line = put<Node>(head, {.width = head->innerWidth(), .height = CHEST.height});
    const Point middle{CHEST.width / 2, CHEST.height / 2};
    put<Picture>(line, {.file = "image/guide/sun_effect.png", .x = middle.x, .y = middle.y})->setScale(0.9);
    put<Picture>(line, {.file = "image/activity/box.png", .x = middle.x, .y = middle.y});
    put<Text>(line, {.text = pack.desc,
                     .style = Text::NAME,
                     .wrap = true,
                     .x = CHEST.width + 10,
                     .y = CHEST.height - 8,
                     .width = line->width() - CHEST.width - 10,
                     .height = CHEST.height - 16});

    const auto contents = put<Section>(column, {.gap = 6, .width = WIDTH});
    put<NamedRewards>(contents, {.rewards = pack.costreward, .width = contents->innerWidth()});
    // Names the full price, the tokens used and the gold that remains: a costgold of 100 with 30
    // tokens gives 100, 30 and 70.
    put<Text>(contents, {.text = getLang("activity_1041", pack.costgold, tokens(), pack.costgold - tokens()),
                         .style = Text::NAME,
                         .align = Align::Centre,
                         .wrap = true,
                         .width = contents->innerWidth()});
}

void RedEnvelopesPanel::onClickCollect() const {
    const Act_12011Cfg* offer = pack();
    // Has to come before tokens(), which reads the details and the row unchecked.
    if (!offer) return;
    showAlert({.type = "RedEnvelopesPanel:onClickCollect",
               .text = getLang("activity_1046", offer->costgold - tokens(), tokens()),
               .today = true},
              [id = id()] { the<ActivityManager>().reqActRewardDrawReq(id); });
}

ACTIVITY_PANEL(RedEnvelopesPanel)

}  // namespace ovri
