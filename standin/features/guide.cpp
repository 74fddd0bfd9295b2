#include "standin/features/guide.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/net/Proto/Guide.h"
#include "standin/features/features.h"
#include "standin/features/mail.h"

namespace ovri {
namespace {

constexpr Int32 LAST_GUIDE = 22;

/// A recruit never runs short of what his next lesson takes. What he has beyond that is his own.
void provide(World& world) {
    constexpr std::pair<Int64, Int64> NEEDS[] = {{GameDef::ITEM_IRON, 3000},   {GameDef::ITEM_PETROLEUM, 3000},
                                                 {GameDef::ITEM_COPPER, 3000}, {GameDef::ITEM_GEM, 1000},
                                                 {GameDef::ITEM_SILICON, 500}, {GameDef::ITEM_ENERGY, 5},
                                                 {GameDef::ITEM_SKILL, 5},     {11010001, 30}};
    for (const auto& [id, amount] : NEEDS) {
        if (const Int64 lacking = amount - world.owned(id); lacking > 0) world.give(id, lacking);
    }
    constexpr int POWER = 25800;  // of those tanks; less would warn him off the first stages
    world.role.zhanDouLi = std::max<Int64>(world.role.zhanDouLi, POWER);
}

void save(const SaveGuideStepReq& request, World& world) {
    world.guideId = request.guideId;
    world.state<Lessons>().step = request.guideIndex;
    const bool isCourse = request.guideId > 0 && request.guideId <= LAST_GUIDE;
    if (isCourse && request.guideIndex == 1) provide(world);
    if (request.guideId < 0 && !world.isVeteran && !std::exchange(world.state<Lessons>().welcomed, true))
        sendWelcome(world);
}

GuideRewardRsp reward(const GuideRewardReq&, World& world) {
    const CommonCfg& settings = rows<CommonCfg>().front();
    if (!std::exchange(world.state<Lessons>().rewarded, true)) {
        world.give(settings.yindao_award);
        world.give(settings.chushi_wuqi);
    }
    return {.result = 1};
}

}  // namespace

void serveGuide(Worlds& worlds) {
    worlds.answer<SaveGuideStepReq>(save);
    worlds.answer<GuideRewardReq>(reward);
    // Before a login: the account comes back in the middle of the tutorial, at that guide.
    worlds.onCue<Int32>("guide", [](Int32 guideId, World& world) {
        world.newCreate = false;
        world.guideId = guideId;
        provide(world);
    });
    worlds.answer<GuideOutVillageReq>([](auto&, World& world) { world.state<Lessons>().isOut = true; });
}

}  // namespace ovri
