/*
 * Gives the main screen's panels their entrance, their corner plate and the answer to which scene
 * is up.
 */
#include "ovri/module/mainModule/hub.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {

void slideIn(Borrowed<Node> bar, double fromY) {
    constexpr int LAST_BEGINNER_LEVEL = 3;
    if (the<RoleManager>().getLevel() <= LAST_BEGINNER_LEVEL) return;
    const Point rest = bar->position();
    // The bar must already stand at its resting place, since the move ends where it was found;
    // -110 starts it 110 lower.
    bar->setY(rest.y + fromY);
    bar->run(moveTo(0.8, rest).eased(easeOut(2)));
}

Ref<Picture> putCornerPanel(Borrowed<Node> root, Size size) {
    const auto panel = putTipsBackground(root, size);
    panel->setAnchor(BOTTOM_LEFT);
    panel->setPosition({10, 200});
    return panel;
}

bool isAtHome() {
    return the<SceneManager>().getSceneId().value_or(SceneId::Home) == SceneId::Home;
}

}  // namespace ovri
