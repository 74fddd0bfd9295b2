/*
 * Sells shop goods for gold, uses them at once if asked and possible, and reports the purchase as
 * a deed that tasks can count.
 */
#include "ovri/data/GameDef.h"
#include "ovri/data/StoreTables.h"
#include "ovri/net/Proto/Research.h"
#include "standin/features/bag.h"
#include "standin/features/features.h"

namespace ovri {

void serveStore(Worlds& worlds) {
    worlds.answer<MallBuyItemReq>([](const MallBuyItemReq& request, World& world) {
        const ShopCfg& good = found(row<ShopCfg>(request.id));
        // Checked before the price is multiplied, so a count below 1 never reaches the payment.
        require(request.count >= 1 && request.count <= good.max_number);
        world.pay(GameDef::ITEM_GOLD, good.price * request.count);
        if (request.buyAndUse && hasEffect(good.id)) {
            applyItem(world, good.id, request.count);
        } else {
            award(world, {{good.id, request.count}});
        }
        world.report({Deed::Kind::Buy, good.id, request.count});
        return MallBuyItemRsp{.result = 1};
    });
}

}  // namespace ovri
