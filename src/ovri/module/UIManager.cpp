#include "ovri/module/UIManager.h"

#include "engine/load.h"
#include "engine/log.h"
#include "engine/picture.h"

namespace ovri {
namespace {

constexpr std::string_view BACKDROP = "layerColorBg";
constexpr double QUICK_FADE = 0.05;
constexpr double SLOW_FADE = 0.2;

}  // namespace

void addUIShowEffect(Borrowed<Node> node, const ShowEffect& effect) {
    removeBackdrop(node);
    node->setCascade(true);
    node->setVisible(true);

    // Three screens wide and high: it covers the screen wherever its node stands or slides.
    const Size size = screenSize() * 3;
    const auto backdrop =
        put<ColourLayer>(node, {.opacity = 0, .width = size.width, .height = size.height, .anchor = CENTER, .z = -1});
    backdrop->setName(String(BACKDROP));
    backdrop->run(fadeTo(effect.startPos ? SLOW_FADE : QUICK_FADE, effect.dim));
    backdrop->onTouch([click = effect.click](const Touch& touch) {
        if (touch.phase == Phase::Ended && click) click();
        return true;
    });
}

void removeBackdrop(Borrowed<Node> node) {
    for (const auto& child : node->children()) {
        if (child->name() == BACKDROP) return child->remove();
    }
}

void UIManager::pushTextureKey(const String& owner, String textureKey) {
    _state[owner].push_back(std::move(textureKey));
}

void UIManager::disposeTexture(const String& owner) {
    const auto entry = _state.extract(owner);
    if (!entry) return;
    // The owner's own pictures hold their textures until they are freed, at the end of this frame.
    nextFrame(owner, [keys = entry.mapped()] {
        for (const String& key : keys) {
            if (textures().removeIfUnused(key)) logLine("removeTextureForKey " + key);
        }
    });
}

MANAGER(UIManager)

}  // namespace ovri
