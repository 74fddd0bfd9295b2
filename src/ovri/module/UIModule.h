#pragma once

#include "ovri/module/Modulable.h"
#include "ovri/module/UIManager.h"

namespace ovri {

/// A screen with a picture. Its root hangs on the layer of its row while it is open, and keeps its children while it is
/// closed. The root has no size and stands at the lower left corner until the screen moves it.
class UIModule : public Modulable {
public:
    void dispose() override;

    Node& getRoot() const { return *_root; }
    void setRoot(Ref<Node> root) { _root = std::move(root); }

protected:
    /// Adds the root to its layer, above the screens that are there, and calls showEffect().
    virtual void toAdd();
    /// The slide of the row.
    virtual void showEffect();
    virtual void playOpenModMusic(int audioId);

    void appear(const LoadData& data) override;
    void disappear() override;

    Ref<Node> _root = make<ScreenRoot>();
};

}  // namespace ovri
