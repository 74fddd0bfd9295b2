#include "ovri/module/fightModule/FightShipEffectView.h"

#include "engine/format.h"
#include "engine/picture.h"

namespace ovri {
namespace {

struct Way {
    Point from, to;
};

constexpr BySide<Way> CARRIER{{{-200, -150}, {50, 0}}, {{360, 180}, {200, 100}}};
constexpr BySide<Way> PLANE{{{50, 30}, {200, 150}}, {{150, 120}, {-200, 80}}};

}  // namespace

FightShipEffectView::FightShipEffectView(const Options& options) : StrikePanel(options) {
    const FightSide side = options.side;
    sailIn(join("#skillRes/hangmu_", static_cast<int>(side), ".png"), CARRIER[side].from, CARRIER[side].to,
           [this, side, skillType = options.skill.skillType] { takeOff(skillType, side); });
}

void FightShipEffectView::takeOff(int skillType, FightSide side) {
    const auto [from, to] = PLANE[side];
    const String file = join("#skillRes/fly_", static_cast<int>(side), "_", skillType, ".png");
    put<Picture>(scene(), {.file = file, .scale = 0.2, .x = from.x, .y = from.y})
        ->run(sequence({moveTo(1, to).eased(easeIn(2)), call([this] { finish(); })}));
}

}  // namespace ovri
