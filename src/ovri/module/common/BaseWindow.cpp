#include "ovri/module/common/BaseWindow.h"

#include "engine/hittest.h"
#include "engine/picture.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/display.h"

namespace ovri {

void BaseWindow::appear(const LoadData& data) {
    UIModule::appear(data);
    letSettle(*_root);
    if (_closeBtn) return;
    buildFrame();
    initUI();
}

void BaseWindow::disappear() {
    UIModule::disappear();
    if (_closeBtn) _closeBtn->stopAll();
}

void BaseWindow::buildFrame() {
    const auto background = put<Picture>(_root, {.file = "image/common/bg1.jpg", .anchor = BOTTOM_LEFT});
    if (background->height() < display::height()) scaleToHeight(background, display::height());
    background->setTouchEnabled(true);

    put<Picture>(_root, {.file = "image/common/bg1_title.png", .fromTop = 0, .anchor = TOP_LEFT, .z = 2});
    _bottom = put<Node>(_root);
    _bottomBg = put<Picture>(_bottom, {.file = "image/common/bg1_tab_title.jpg", .anchor = BOTTOM_LEFT});
    _bottomBg->setFlipY(true);
    _title = put<Label>(
        _root,
        {.size = 26, .colour = LABEL_COLOR_TITLE, .align = Align::Centre, .x = display::cx(), .fromTop = 34, .z = 100});
    _closeBtn = put<UIPushButton>(_root, {.name = "close",
                                          .skin = "#common/btn_close.png",
                                          .x = display::width(),
                                          .fromTop = 3,
                                          .anchor = TOP_RIGHT,
                                          .z = 100,
                                          .click = [this] { closeClick(); }});
}

void BaseWindow::setTitle(String title) {
    _title->setText(std::move(title));
}

Rect BaseWindow::freeArea() const {
    return Body::below(Body::TITLE_HEIGHT);
}

Body& BaseWindow::body() {
    if (!_body) {
        _body = Body::putIn(*_root, freeArea());
        hideBottomBg();
    }
    return *_body;
}

void BaseWindow::yieldBottomBg(bool yield) {
    _bottom->setVisible(!yield);
}

void BaseWindow::hideBottomBg() {
    _bottomBg->setVisible(false);
}

void BaseWindow::setBottomBgY(double y) {
    _bottomBg->setPosition({0, y});
}

}  // namespace ovri
