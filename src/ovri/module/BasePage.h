#pragma once

#include "engine/node.h"
#include "ovri/core/Processable.h"
#include "ovri/module/LoadData.h"

namespace ovri {

/// A part of a screen with a root and listeners of its own: a panel, the page of a tab, a box inside a window. The
/// screen that makes it also loads, unloads and disposes it.
class BasePage : public Processable {
public:
    struct Options {
        bool autoAdd = true;  // else the root waits for load() or showPage()
        double z = 2;
    };

    explicit BasePage(Borrowed<Node> container);
    BasePage(Borrowed<Node> container, const Options& options);
    /// The root goes with the page, also with one that nobody has disposed: its controls would call into nothing.
    ~BasePage() override { _root->dispose(); }
    void dispose() override;

    /// Adds the listeners, shows the page, then calls doLoad().
    void load(const LoadData& data = {});
    /// Ends the listeners, hides the page, then calls doUnLoad().
    void unload();

    /// These two leave the listeners alone.
    void showPage();
    void hidePage() { _root->detach(); }
    bool isPageShow() const { return _root->parent() != nullptr; }

    BasePage& pos(double x, double y);
    Node& getRoot() const { return *_root; }

    /// The texture is freed with this page, unless something else still shows it.
    void pushTextureKey(String textureKey);

protected:
    virtual void doLoad(const LoadData& /*data*/) {}
    virtual void doUnLoad() {}

    Ref<Node> _root = make<Node>();

private:
    Callback _attach;  // does nothing once the container has gone
};

}  // namespace ovri
