#pragma once

#include "ovri/core/Processable.h"
#include "ovri/event/EventName.h"

namespace ovri {

class GuideIntro : public Processable {
public:
    GuideIntro() {
        using namespace EventName;
        answer(GUIDE_SET_OUT, GUIDE_SET_OUT_COMPLETE);
        answer(GUIDE_ATTACK, GUIDE_ATTACK_COMPLETE);
        answer(GUIDE_MORE_ENEMY, GUIDE_MORE_ENEMY_COMPLETE);
        answer(GUIDE_SUPER_WEAPON, GUIDE_SHOW_FIGHT_RESULT);
        answer(GUIDE_SHOW_FIGHT_RESULT, GUIDE_SUPER_WEAPON_COMPLETE);
    }
    void start() {
        after("start", 1, [] { dispatchEvent(EventName::GUIDE_ALERT_COMPLETE); });
    }

private:
    void answer(const Event<>& event, const Event<>& answer) {
        addEvent(event, [this, event, answer] { after(event.name, 1, [answer] { dispatchEvent(answer); }); });
    }
};

}  // namespace ovri
