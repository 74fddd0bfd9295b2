/*
 * Ties a page's root node to its container and its listeners to loading. The constructor stores
 * how to attach the root, so that showPage() can put it back after each hidePage().
 */
#include "ovri/module/BasePage.h"

#include "ovri/module/UIManager.h"

namespace ovri {

BasePage::BasePage(Borrowed<Node> container) : BasePage(container, Options{}) {}

BasePage::BasePage(Borrowed<Node> container, const Options& options)
    : _attach(container->bind([this, &parent = *container, z = options.z] { parent.add(_root, z); })) {
    // This only shows the root; listeners and doLoad() still wait for load().
    if (options.autoAdd) showPage();
}

void BasePage::load(const LoadData& data) {
    Processable::load();
    showPage();
    doLoad(data);
}

void BasePage::unload() {
    Processable::unload();
    hidePage();
    doUnLoad();
}

void BasePage::showPage() {
    // Keeps the root from being added twice, or again after disposal.
    if (!isPageShow() && !isDisposed()) _attach();
}

BasePage& BasePage::pos(double x, double y) {
    _root->setPosition({x, y});
    return *this;
}

void BasePage::dispose() {
    _root->dispose();
    Processable::dispose();
    the<UIManager>().disposeTexture(getGuid());
}

void BasePage::pushTextureKey(String textureKey) {
    the<UIManager>().pushTextureKey(getGuid(), std::move(textureKey));
}

}  // namespace ovri
