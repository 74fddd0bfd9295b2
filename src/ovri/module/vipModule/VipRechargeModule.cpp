/*
 * Stacks the player's status, the first-charge gifts and the list of offers, each block taking its
 * height from the body before the next is placed. Attribute changes and the end of a VIP trial
 * refresh the status only; the gifts and offers stay as initUI() built them. A rise or fall in
 * level leads instead, one frame later, to lvUpNotify(), which may offer a building queue.
 */
#include "ovri/module/vipModule/VipRechargeModule.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertShowManager.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/language.h"
#include "ovri/module/vipModule/VipRechargeCell.h"
#include "ovri/module/vipModule/VipStatus.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/ListOf.h"

namespace ovri {

void VipRechargeModule::registerAll() {
    addEvent<PlayerAttrNotify>([this] { updataData(); });
    addEvent<VipTasteExpireNotify>([this] { updataData(); });
    // A frame later: the number of queues may follow the level in the same push.
    addEvent(EventName::VIP_LEVEL_CHANGE, [this] { after("offer", GAME_RENDER_INTERVAL, [this] { lvUpNotify(); }); });
}

void VipRechargeModule::initUI() {
    openCurtain();
    setTitle(getLang("vipRecharge_title"));
    _status = put<VipStatus>(body().top(VipStatus::HEIGHT + 6),
                             {.button = blueKey("privilege", getLang("vip_Recharge"), [] { open("VipMod"); }),
                              .x = display::cx(),
                              .y = VipStatus::HEIGHT / 2 + 2});
    putFirstCharge();
    // Must stay last: putOffers() divides the height that remains by then.
    putOffers();
}

void VipRechargeModule::putFirstCharge() {
    constexpr double HEIGHT = 236;
    auto block = put<Section>(body().top(HEIGHT + 4), {.gap = 6, .x = display::cx(), .fromTop = 2, .height = HEIGHT});
    put<Picture>(block, {.file = "image/activity/rechargeTitle.png"});
    put<Text>(block, {.text = getLang("vip_fcTips")});

    // Without row 1 the gifts are empty, and the gold cell stands alone in the middle of the
    // shelf.
    auto* first = row<Act_12001Cfg>(1);
    const IdAmounts gifts = first ? first->propreward : IdAmounts{};
    auto shelf = put<Node>(block, {.width = block->innerWidth(), .height = 122});
    // One share more than there are gifts, for the gold cell in front. Three gifts on a shelf 400
    // wide give a pitch of 100 and centres at 50, 150, 250 and 350.
    const double pitch = shelf->width() / static_cast<double>(gifts.size() + 1);
    RewardsCell::Options place{.showBg = true, .showNum = false, .x = pitch / 2, .y = 70};
    put<RewardsCell>(shelf, place)->updateCell(GameDef::ITEM_GOLD, 1).setAmountLebel("双倍金币");
    place.showNum = true;
    for (const auto [id, amount] : gifts) {
        place.x += pitch;
        put<RewardsCell>(shelf, place)->updateCell(id, amount);
    }
}

void VipRechargeModule::putOffers() {
    // The six offers share what is left of the window; more of them scroll.
    constexpr double ROWS = 6, LOWEST_ROW = 72, TALLEST_ROW = 150;
    auto list = put<ListOf<VipRechargeCell, ChongZhiCfg>>(body());
    // Six rows need six gaps and one more at the edge. If 600 remains after that one, each row
    // gets 100 less its own gap, kept between 72 and 150.
    const double height =
        std::clamp(std::floor((body().height() - ListRow::GAP) / ROWS) - ListRow::GAP, LOWEST_ROW, TALLEST_ROW);
    list->makeCell = [height] { return make<VipRechargeCell>(height); };
    list->source = [] {
        // Copied into a vector, the form in which the list takes its items.
        const auto offers = the<VipManager>().getRechargeCfg();
        return std::vector(offers.begin(), offers.end());
    };
    list->fill = &VipRechargeCell::updateDatas;
    list->reload();
}

void VipRechargeModule::updataData() {
    _status->refresh();
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

void VipRechargeModule::lvUpNotify() {
    constexpr const char* OFFER = "VipRechargeModule:onBuy";
    // The offer comes by itself: who wants no more of them today has ordered nothing.
    if (the<AlertShowManager>().isNoNeedShow(OFFER, AlertNoShowTips::NO_TIP_TODAY)) return;
    auto& builds = the<BuildManager>();
    // Nothing appears when no queue is on sale. The key checked above is handed on with the offer,
    // so both go by the same name.
    if (builds.queuesOnSale() > 0) builds.offerQueue(OFFER);
}

SCREEN(VipRechargeModule)

}  // namespace ovri
