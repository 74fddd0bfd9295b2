#pragma once

#include "engine/node.h"
#include "ovri/event/EventName.h"

namespace ovri {

class GuideShowWeapon : public Node {
public:
    void start() {
        after("end", 1, [] { dispatchEvent(EventName::GUIDE_SHOW_WEAPON_COMPLETE); });
    }
};

}  // namespace ovri
