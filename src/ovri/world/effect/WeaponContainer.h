#pragma once  // No screen uses this; the gallery shows it.

#include "engine/picture.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

/// One unit of a WeaponControl's landing group, turned towards the target.
class WeaponContainer : public Node {
public:
    struct Options {
        int weaponType = 0;  // the category of the unit table
        BattleSlot slot;
        PLACE
        std::function<void(Point from)> missile;  // a launcher fires, from its place in the group
    };

    explicit WeaponContainer(const Options& options);

    void startEffect();
    /// Soldiers stop running; others stay as they are.
    void soliderStand();

private:
    void loadMissile();

    int _weaponType;
    BattleSlot _slot;
    std::function<void(Point)> _missile;
    Ref<Picture> _body;
};

}  // namespace ovri
