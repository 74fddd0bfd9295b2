#include "ovri/module/fightModule/FightShipAtkView.h"

#include "ovri/module/fightModule/FightBulletShip.h"

namespace ovri {

FightShipAtkView::FightShipAtkView(const Options& options) : StrikePanel(options) {
    sailIn("#skillRes/zhanjian_2.png", {360, 180}, {150, 75}, [this] {
        Timeline firing(*this);
        for (int shell = 0; shell < 3; ++shell) firing.at(0.2 * shell, [this, shell] { fire(shell); });
    });
}

void FightShipAtkView::fire(int shell) {
    const Point goal = Point{-150, -100} - Point{20, 40} * shell;
    const Callback landed = shell == 0 ? Callback([this] { finish(); }) : nullptr;
    const auto bullet =
        put<FightBulletShip>(scene(), {.enemyPos = goal, .speed = 1.3, .x = 140, .y = 100, .landed = landed});
    bullet->setScale(0.5);
    bullet->start();
}

}  // namespace ovri
