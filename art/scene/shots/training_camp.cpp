// The ships of the generals' training camp, and the adjutant above them. All sail to the right.
#include "models/models.h"
#include "shots/shots.h"
#include "shots/units.h"

namespace ovri::art {

void shootTrainingCamp(const Studio& studio) {
    constexpr int ROTOR_FRAMES = 3, OWN = 0, ENEMY = 1, GRADE = 5;
    const float ahead = turnTowards(0);
    studio.shoot("image/commanderList/commander.png", cruiser, {.turn = ahead, .look = OWN},
                 unitView(1.05f, {0, 14}, Shadow::NONE));
    studio.shoot("image/commanderList/enemy.png", cruiser, {.turn = ahead, .look = ENEMY},
                 unitView(1.2f, {0, 16}, Shadow::NONE));
    studio.film("unit/adjustant", ROTOR_FRAMES, helicopter, {.turn = ahead, .look = GRADE},
                unitView(.8f, {0, 14}, Shadow::NONE));
}

}  // namespace ovri::art
