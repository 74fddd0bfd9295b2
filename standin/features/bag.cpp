#include "standin/features/features.h"

namespace ovri {
namespace {

constexpr UInt16 PARTS_CAPACITY = 100;

}  // namespace

void serveBag(Worlds& worlds) {
    worlds.answer<BagInfoReq>([](auto&, World& world) {
        return BagInfoRsp{.baseBagList = world.items, .equipBagList = world.parts, .equipCap = PARTS_CAPACITY};
    });
}

}  // namespace ovri
