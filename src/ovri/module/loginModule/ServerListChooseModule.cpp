#include "ovri/module/loginModule/ServerListChooseModule.h"

#include <algorithm>
#include <limits>

#include "ovri/module/UIManager.h"
#include "ovri/module/common/language.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr int GROUP_SIZE = 50;
constexpr double TAB_PITCH = 150, COLUMN_PITCH = 260, ROW_PITCH = 90;
constexpr Size TAB_STRIP{485, 50}, SERVER_VIEW{455, 372};
constexpr const char* PANEL = "image/serverList/input_bg.png";
constexpr const char* TAB_ON = "image/serverList/tab2_selected.png";
constexpr const char* TAB_OFF = "image/serverList/tab2_normal.png";

Ref<Node> createServerBtn(Node& parent, const ServerInfo& server, Point at) {
    const auto cell = put<Picture>(parent, {.file = "image/serverList/serverBtn.png", .x = at.x, .y = at.y});
    const double y = cell->height() / 2;
    const double stateX = cell->width() - (server.type == ServerInfo::NOT_OPEN ? 80 : 60);
    const auto name = put<UIRichText>(cell, {.text = server.name, .size = 20, .x = 10, .y = y, .anchor = CENTER_LEFT});
    shrinkToWidth(name, stateX - name->x() - 4);
    const String state = getLang(join("server_", server.type));
    put<UIRichText>(cell, {.text = state, .size = 18, .x = stateX, .y = y, .anchor = CENTER_LEFT});
    return cell;
}

}  // namespace

void ServerListChooseModule::doLoad(const LoadData& data) {
    const auto* servers = data.as<ServerList>();
    _servers = servers ? *servers : ServerList{};
    _root->removeChildren();
    _root->setPosition(display::centre());
    putWindow();
    putShortcuts();
    putTabs();
    put<Picture>(_root, {.file = PANEL, .stretch = true, .y = -126, .width = 520, .height = 390});
    _serversView = put<UIScrollView>(_root, {.direction = Direction::Vertical,
                                             .x = -SERVER_VIEW.width / 2,
                                             .y = -126 - SERVER_VIEW.height / 2,
                                             .width = SERVER_VIEW.width,
                                             .height = SERVER_VIEW.height});
    showGroup(startGroup());
    addUIShowEffect(_root);
}

void ServerListChooseModule::putWindow() {
    put<Picture>(_root, {.file = "image/common/bg_alert.png", .stretch = true, .width = 540, .height = 670})
        ->setTouchEnabled(true);
    put<Picture>(_root, {.file = "image/common/bg_alert_titleBg.png", .stretch = true, .y = 308, .width = 534});
    put<Label>(_root, {.text = getLang("login_sver_select"), .size = 28, .colour = LABEL_COLOR_TITLE, .y = 308});
    put<UIPushButton>(
        _root,
        {.name = "close", .skin = "image/common/btn_close3.png", .x = 238, .y = 308, .click = [this] { close(); }});
}

void ServerListChooseModule::putShortcuts() {
    put<Picture>(_root, {.file = PANEL, .stretch = true, .y = 206, .width = 520, .height = 125});
    put<Picture>(_root, {.file = "image/serverList/lastRec.png", .x = -COLUMN_PITCH / 2, .y = 246});
    put<Picture>(_root, {.file = "image/serverList/lastLog.png", .x = COLUMN_PITCH / 2, .y = 246});

    // These two take any server, closed or not, and there is nothing to scroll that would cancel their tap.
    const auto putShortcut = [this](const ServerInfo& server, double x) {
        onTap(createServerBtn(*_root, server, {x, 190}),
              {.limit = std::numeric_limits<double>::infinity(), .press = Press::Shrink},
              [this, server] { choose(server); });
    };
    if (_servers.recom_server) putShortcut(*_servers.recom_server, -COLUMN_PITCH / 2);
    if (!_servers.last_list.empty()) putShortcut(_servers.last_list.front(), COLUMN_PITCH / 2);
}

void ServerListChooseModule::putTabs() {
    const auto strip = make<Node>();
    _tabs.clear();
    for (int group = 0; group < groupCount(); ++group) {
        const auto tab = put<Picture>(strip, {.file = TAB_OFF, .x = group * TAB_PITCH});
        put<Label>(tab, {.text = join(group * GROUP_SIZE + 1, "-", (group + 1) * GROUP_SIZE),
                         .colour = rgb(0x0f0f0f),
                         .x = tab->width() / 2,
                         .y = tab->height() / 2});
        onTap(tab, {.press = Press::Shrink}, [this, group] { showGroup(group); });
        _tabs.push_back(tab);
    }
    const auto view = put<UIScrollView>(_root, {.direction = Direction::Horizontal,
                                                .x = -TAB_STRIP.width / 2,
                                                .y = 76,
                                                .width = TAB_STRIP.width,
                                                .height = TAB_STRIP.height});
    strip->setY(TAB_STRIP.height / 2);
    view->addScrollNode(strip).scrollToStart();
    const double beyondTheEdge = (startGroup() + 1) * TAB_PITCH - TAB_STRIP.width;
    if (beyondTheEdge > 0) view->scrollTo(strip->position() - Point{beyondTheEdge, 0});
}

int ServerListChooseModule::groupCount() const {
    return (static_cast<int>(_servers.list.size()) + GROUP_SIZE - 1) / GROUP_SIZE;
}

int ServerListChooseModule::startGroup() const {
    const auto first = _servers.preselected();
    if (!first || first->area_id < 1 || groupCount() == 0) return 0;
    return std::min((first->area_id - 1) / GROUP_SIZE, groupCount() - 1);
}

void ServerListChooseModule::showGroup(int group) {
    for (int i = 0; i < std::ssize(_tabs); ++i) _tabs[i]->setPicture(i == group ? TAB_ON : TAB_OFF);

    // The newest servers come first.
    const auto cells = make<Node>();
    const int first = group * GROUP_SIZE;
    const int end = std::min(first + GROUP_SIZE, static_cast<int>(_servers.list.size()));
    for (int k = 0; k < end - first; ++k) {
        const ServerInfo& server = _servers.list[end - 1 - k];
        const int row = k / 2, column = k % 2;
        const auto cell = createServerBtn(*cells, server, {column * COLUMN_PITCH, -row * ROW_PITCH});
        cell->setX(cell->x() + cell->width() / 2);
        onTap(cell, {.press = Press::Shrink}, [this, server] { onBoxClick(server); });
    }
    if (const Ref<Node> old = _serversView->getScrollNode()) old->remove();
    _serversView->addScrollNode(cells).scrollToStart();
}

void ServerListChooseModule::onBoxClick(const ServerInfo& server) {
    if (server.type == ServerInfo::MAINTENANCE) return showKey("server_tips1");
    if (server.type == ServerInfo::NOT_OPEN) return showKey("server_tips2");
    choose(server);
}

void ServerListChooseModule::choose(const ServerInfo& server) {
    the<SDKManager>().CurServer = server;
    nextFrame("close", [this] { close(); });
}

SCREEN(ServerListChooseModule)

}  // namespace ovri
