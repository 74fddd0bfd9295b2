/*
 * Builds the bottom bar: a key that asks for the other scene, and a scrolling row of icons made
 * from a table. The constructor only creates the icons; on load they are entered in
 * MainIconsManager and an event announces them, upon which MainIconsProcess fills in counts and
 * actions. The key only requests a scene change, and its picture waits for refreshWorldIcon.
 */
#include "ovri/module/mainModule/panel/BottomIconsPanel.h"

#include "engine/format.h"
#include "ovri/data/MainTables.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/world/SceneEvents.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr Point REST{270, 10};
constexpr double ICON_PITCH = 88, FIRST_ICON_X = -54;
constexpr const char* TOGGLE_PAUSE = "togglePause";

}  // namespace

BottomIconsPanel::BottomIconsPanel(Borrowed<Node> container) : BasePage(container) {
    const auto bar = put<Picture>(_root, {.file = "#main/main_bottom_bg.png", .anchor = BOTTOM_LEFT});
    bar->setTouchEnabled(true);
    _toggle = put<MainIconCell>(
        bar, {.btnName = "WorldIcon", .iconUrl = "#main/icon_world.png", .x = 86, .y = 40, .click = [this] {
                  toggleScene();
              }});

    const auto row = placed<Node>({.x = REST.x, .y = REST.y});
    for (const MainGongNengIconsCfg& icon : rows<MainGongNengIconsCfg>()) {
        // The size is read before the new icon is added, so the icons stand at -54, 34, 122 and so
        // on.
        _icons.push_back(put<MainIconCell>(row, {.btnName = icon.btnName,
                                                 .iconUrl = icon.iconUrl,
                                                 .modId = icon.modId,
                                                 .offset = {-8, -13},
                                                 .x = FIRST_ICON_X + ICON_PITCH * _icons.size(),
                                                 .y = 30}));
    }
    // Window and row are as high as the bar: the one cuts no caption or count, and a drag leaves the other level.
    put<Node>(row, {.y = -REST.y, .width = 1, .height = bar->height()});
    _view = put<UIScrollView>(bar, {.name = "functionIcons",
                                    .direction = Direction::Horizontal,
                                    .viewRect = Rect{181, 0, 459, bar->height()},
                                    .bounce = false});
    _view->addScrollNode(row).setTouchType(false);
    slideIn(bar, -110);
}

void BottomIconsPanel::doLoad(const LoadData&) {
    for (const auto& icon : _icons) the<MainIconsManager>().addIcon(icon->getIconName(), *icon);
    // Sent only after the loop, because the listener looks the icons up by name and passes over
    // those it can't find.
    dispatchEvent(EventName::ALLICONS_ADDCHILD_DONE);
}

void BottomIconsPanel::toggleScene() {
    if (hasTimer(TOGGLE_PAUSE)) return;
    // The timer does nothing itself; while it runs, further taps are dropped, so a double tap does
    // not ask for the scene and back again.
    after(TOGGLE_PAUSE, 0.2, [] {});
    dispatchEvent(EventName::CHANGE_SCENE, {.id = isAtHome() ? SceneId::World : SceneId::Home});
}

void BottomIconsPanel::refreshWorldIcon(SceneId scene) {
    // The picture shows where a tap leads, not where the player is.
    _toggle->setIconImage(scene == SceneId::World ? "#main/icon_base.png" : "#main/icon_world.png");
}

void BottomIconsPanel::layoutPost() {
    _view->scrollTo(REST);
}

void BottomIconsPanel::setScollPosX(const std::vector<String>& message) {
    // A message without a second word, or with one that is no number, sends the row to its resting
    // x of 270.
    const auto x = message.size() > 1 ? parseInteger(message[1]) : std::nullopt;
    _view->scrollTo({x ? static_cast<double>(*x) : REST.x, REST.y});
}

void BottomIconsPanel::setScrollEnabled(bool enabled) {
    _view->setMoveEnabled(enabled);
}

}  // namespace ovri
