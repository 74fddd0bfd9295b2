/*
 * A button whose picture is chosen when it is built and whose action is chosen when it is clicked.
 * The handler keeps its own copy of the subject, so new data needs a new button.
 */
#include "ovri/module/wildInfoModule/WildAttackBlock.h"

#include "ovri/manager/mapOrders.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

// The order of the tests matters: pirates go to attackPirates() even when isFake is set, and a
// fake base opens the army screen for its stage before any question of legion arises.
void onAttackClick(const WildPlayerInfoData& subject) {
    const MapPlace place = subject.place();
    if (place.info.isPirates()) return attackPirates(place);
    if (subject.posInfo.isFake) {
        return open("ArmyMod", ArmyData{.enemyType = EnemyType::Stage,
                                        .battleId = subject.posInfo.zhanyi_id,
                                        .chapterId = subject.posInfo.zhangjie_id,
                                        .newPlayer = true,
                                        .pos = place.pos});
    }
    isAllied(place.info) ? garrison(place) : marchOn(place, "WildAttackBlock:onAttackClick");
}

}  // namespace

WildAttackBlock::WildAttackBlock(const Options& options)
    : UIPushButton({.name = "attack",
                    .skin = isAllied(options.subject.buildData) ? "image/wildWorld/btn_guard.png"
                                                                : "image/wildWorld/btn_attack.png",
                    .click = [subject = options.subject] { onAttackClick(subject); }}) {}

}  // namespace ovri
