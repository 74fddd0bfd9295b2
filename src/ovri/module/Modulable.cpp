#include "ovri/module/Modulable.h"

#include "engine/log.h"
#include "ovri/module/UIManager.h"

namespace ovri {

void Modulable::load(const LoadData& data) {
    // Any step may close the screen, and even open it again: what is left of this opening is then void.
    const auto stillOpening = [this, opening = ++_loads] { return isLoaded() && opening == _loads; };
    Processable::load();
    dispatchEvent(LOAD, String(getModuleName()));
    if (stillOpening()) appear(data);
    if (!stillOpening()) return;
    _owesUnload = true;
    doLoad(data);
    if (stillOpening()) loadedEvent();
}

void Modulable::unload(const LoadData& data, Unload reason) {
    Processable::unload();
    // Whatever fails, the screen must go: it may be covering everything.
    guarded([this] { dispatchEvent(UNLOAD, String(getModuleName())); });
    guarded([this] { disappear(); });
    if (std::exchange(_owesUnload, false)) guarded([&] { doUnLoad(data, reason); });
    guarded([this] { unloadedEvent(); });
}

void Modulable::loadedEvent() {
    dispatchEvent(LOADED, String(getModuleName()));
}

void Modulable::unloadedEvent() {
    dispatchEvent(UNLOADED, String(getModuleName()));
}

void Modulable::dispose() {
    Processable::dispose();
    the<UIManager>().disposeTexture(getGuid());
}

void Modulable::close() {
    // A disposed screen must not close the one that has taken its name since.
    if (!isDisposed()) ovri::close(getModuleName());
}

void Modulable::pushTextureKey(String textureKey) {
    the<UIManager>().pushTextureKey(getGuid(), std::move(textureKey));
}

}  // namespace ovri
