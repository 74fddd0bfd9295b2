#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class Body;
class Label;
class Picture;
class UIPushButton;

/// A screen that fills the display: background, title bar with the close button, and a bar at the bottom. It is laid
/// out in screen coordinates.
class BaseWindow : public UIModule {
public:
    void setTitle(String title);
    /// Named "close".
    UIPushButton& getCloseBtn() const { return *_closeBtn; }

protected:
    /// Builds the window's own content, once for the object's life: after the frame, before the first doLoad().
    virtual void initUI() {}
    virtual void closeClick() { close(); }

    /// The free area below the title and the tabs. A window that uses it has a bottom bar only with a footer.
    Body& body();

    void hideBottomBg();
    void setBottomBgY(double y);

    // For the kinds of window, not for single screens.
    virtual void buildFrame();
    virtual Rect freeArea() const;
    /// Keeps the bottom bar away for as long as a page has a body of its own.
    void yieldBottomBg(bool yield);
    void appear(const LoadData& data) override;
    void disappear() override;

private:
    Ref<Body> _body;
    Ref<Node> _bottom;
    Ref<Picture> _bottomBg;
    Ref<Label> _title;
    Ref<UIPushButton> _closeBtn;
};

}  // namespace ovri
