/*
 * Shows a node over a dimmed backdrop, and frees textures together with the owner that they were
 * registered for. Keys pile up per owner through pushTextureKey() until disposeTexture() takes the
 * whole list and leaves it to the next frame.
 */
#include "ovri/module/UIManager.h"

#include "engine/load.h"
#include "engine/log.h"
#include "ovri/util/UIEffects.h"

namespace ovri {
namespace {

constexpr double QUICK_FADE = 0.05;
constexpr double SLOW_FADE = 0.2;

bool opensFromAPlace(const Node& node) {
    const auto* root = dynamic_cast<const ScreenRoot*>(&node);
    return root && root->startPos;
}

}  // namespace

void addUIShowEffect(Borrowed<Node> node, const ShowEffect& effect) {
    node->setCascade(true);
    node->setVisible(true);
    // A starting place, given in the effect or kept by the screen's root, picks the fade of 0.2
    // instead of 0.05.
    addBackdrop(node, {.dim = effect.dim,
                       .fadeTime = effect.startPos || opensFromAPlace(*node) ? SLOW_FADE : QUICK_FADE,
                       .touched = [click = effect.click](const Touch& touch) {
                           if (touch.phase == Phase::Ended && click) click();
                       }});
}

void UIManager::pushTextureKey(const String& owner, String textureKey) {
    _state.byOwner[owner].push_back(std::move(textureKey));
}

void UIManager::disposeTexture(const String& owner) {
    // The entry leaves the map at once, so a second call finds nothing, and keys pushed before the
    // next frame start a new list.
    const auto entry = _state.byOwner.extract(owner);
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
