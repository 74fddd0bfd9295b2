/*
 * Draws the card of a single day: title, rewards and claim button. The constructor builds the
 * fixed parts once, and show() fills them, rebuilding the rewards only when the day changes.
 */
#include "ovri/module/signInActivityModule/SignInRewardsCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double TITLE_HEIGHT = 38, PITCH = 118, FIRST_X = 70, REWARD_Y = 84;

}  // namespace

SignInRewardsCell::SignInRewardsCell() {
    setSize({WIDTH, HEIGHT});
    setAnchor(CENTER);
    putPlate(*this, size());
    put<Picture>(*this, {.file = "#common/line3.png",
                         .stretch = true,
                         .x = WIDTH / 2,
                         .fromTop = TITLE_HEIGHT,
                         .width = WIDTH - 20,
                         .height = 1});
    _title = put<Text>(
        *this,
        {.style = Text::NAME, .size = 22, .align = Align::Centre, .x = WIDTH / 2, .fromTop = TITLE_HEIGHT / 2 + 1});
    _rewards = put<Node>(*this);
    _claim = put<ClaimButton>(
        *this,
        {.size = BUTTON_SIZE_2, .waits = true, .x = WIDTH - 78, .y = (HEIGHT - TITLE_HEIGHT) / 2, .click = [this] {
             // _day is read at the tap, so a card that has been given another day claims that one.
             the<ActivityManager>().reqActRewardDrawReq(GameDef::ACTIVITY_SIGNIN_ID, _day);
         }});
}

void SignInRewardsCell::show(const ActDetail& day) {
    // Set before the early return, because the status of the same day can change, for instance
    // after a claim.
    _claim->setStatus(day.status);
    // Stores the new day and compares the old one in a single step.
    if (std::exchange(_day, day.index) == day.index) return;
    _title->setText(getLang("activity_1002", day.index));
    _rewards->removeChildren();
    const auto* gifts = row<KaiFuLiBaoCfg>(day.index);
    // Without a gift row the loop has nothing to place. The rewards stand at x = 70, 188, 306 and
    // so on.
    for (double x = FIRST_X; const auto [id, count] : gifts ? gifts->award : IdAmounts()) {
        const auto cell =
            put<RewardsCell>(_rewards, {.x = std::exchange(x, x + PITCH), .y = REWARD_Y, .width = PITCH - 6});
        cell->updateCell(id, count).setAmountLebel(itemTitle(id));
    }
}

}  // namespace ovri
