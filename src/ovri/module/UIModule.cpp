#include "ovri/module/UIModule.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/util/UIEffects.h"

namespace ovri {
namespace {

constexpr double SLIDE_WAY = 320;
constexpr double SLIDE_TIME = 0.3;

}  // namespace

void UIModule::appear(const LoadData& data) {
    const ModuleRow& row = getModuleCfg();
    _root->setName(String(row.moduleName));
    if (row.onLayer) toAdd();
    if (auto* root = dynamic_cast<ScreenRoot*>(_root.get())) {
        const auto from = data.startPos();
        root->startPos = from ? std::optional(Point{from->x, from->y}) : std::nullopt;
    }
    if (row.audioId) playOpenModMusic(row.audioId);
}

void UIModule::toAdd() {
    layer(*getModuleCfg().onLayer).add(_root, 0);
    showEffect();
}

void UIModule::showEffect() {
    const OpenEffect effect = getModuleCfg().openEffect;
    if (effect == OpenEffect::None) return;
    // A relative move: one that an early close has cut short goes on beside the next, and the root still ends at rest.
    const Point way{effect == OpenEffect::FromLeft ? SLIDE_WAY : -SLIDE_WAY, 0};
    _root->setPosition(_root->position() - way);
    _root->run(moveBy(SLIDE_TIME, way));
}

void UIModule::playOpenModMusic(int audioId) {
    playAudio(audioId);
}

void UIModule::disappear() {
    removeBackdrop(_root);
    _root->detach();
}

void UIModule::dispose() {
    _root->dispose();
    _root->removeChildren();
    Modulable::dispose();
}

}  // namespace ovri
