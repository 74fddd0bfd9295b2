/*
 * Plays one reused picture as a flash that shrinks, sends its event, fades and leaves.
 */
#include "ovri/module/worldModule/view/WildSelectEffect.h"

#include "ovri/world/manager/SceneManager.h"

namespace ovri {

void WildSelectEffect::showAt(Point centre) {
    if (!_flash->parent()) the<SceneManager>().getObjContainer().add(_flash);
    _flash->setPosition(centre);
    // An interrupted run leaves scale and opacity midway, hence the resets.
    _flash->stopAll();
    _flash->setScale(1.1);
    _flash->setOpacity(OPAQUE);
    _flash->run(
        sequence({scaleTo(0.05, 1), call([] { dispatchEvent(EventName::CLICK_EFFECT_END); }), fadeOut(0.1), leave()}));
}

}  // namespace ovri
