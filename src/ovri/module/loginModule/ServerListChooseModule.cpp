/*
 * Shows the servers in a popup and stores the chosen one in SDKManager::CurServer. Two shortcuts,
 * the recommended server and the last one used, stand above a strip of tabs, and each tab stands
 * for 50 servers in the grid below. _servers is a copy of the list that the popup was opened with,
 * and _group says which part the grid shows. A tap leads through choose, which closes the popup;
 * the login screen reads the choice when this module unloads.
 */
#include "ovri/module/loginModule/ServerListChooseModule.h"

#include <algorithm>
#include <limits>

#include "ovri/module/common/layout/GridOf.h"
#include "ovri/module/language.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"
#include "widgets/display.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr int GROUP_SIZE = 50;
constexpr double TAB_PITCH = 150, COLUMN_PITCH = 260, ROW_PITCH = 90;
constexpr Size TAB_STRIP{485, 50}, SERVER_VIEW{530, 372};
constexpr const char* PANEL = "image/serverList/input_bg.png";
constexpr const char* TAB_ON = "image/serverList/tab2_selected.png";
constexpr const char* TAB_OFF = "image/serverList/tab2_normal.png";

// A cell keeps its own copy of the server it shows, so a tap handler set once finds the right one
// after the cell has been filled anew.
class ServerCell : public Picture {
public:
    ServerCell() : Picture({.file = "image/serverList/serverBtn.png"}) {}

    void show(const ServerInfo& shown) {
        server = shown;
        _state->setX(width() - (server.type == ServerInfo::NOT_OPEN ? 80 : 60));
        // getLang returns the key itself when the table lacks it, which is how a missing text is
        // told apart here.
        const String key = join("server_", server.type), state = getLang(key);
        _state->setString(state == key ? "" : state);  // of a kind that this release does not know
        _name->setString(server.name);
        // The name gets the room up to the state, less a gap of 4, so the state must be placed
        // first. In a cell 240 wide an open server's state stands at 180, which leaves 166 for a
        // name that starts at 10.
        shrinkToWidth(_name, _state->x() - _name->x() - 4);
    }

    ServerInfo server;

private:
    // The picture is built before these members, so its height is known here.
    Ref<UIRichText> _name = put<UIRichText>(*this, {.size = 20, .x = 10, .y = height() / 2, .anchor = CENTER_LEFT});
    Ref<UIRichText> _state = put<UIRichText>(*this, {.size = 18, .y = height() / 2, .anchor = CENTER_LEFT});
};

}  // namespace

void ServerListChooseModule::doLoad(const LoadData& data) {
    const auto* servers = data.as<ServerList>();
    // Without a list the popup still opens, with no tabs and an empty grid.
    _servers = servers ? *servers : ServerList{};
    Popup& box = popup({.title = getLang("login_sver_select"), .width = 540, .height = 670});
    const auto middle = put<Node>(box, {.x = box.width() / 2, .y = box.height() / 2});
    putShortcuts(*middle);
    putTabs(*middle);
    putServers(*middle);
    // Comes last, as it needs the tabs and the grid that the calls above have made.
    showGroup(startGroup());
}

void ServerListChooseModule::putShortcuts(Node& middle) {
    put<Picture>(middle, {.file = PANEL, .stretch = true, .y = 206, .width = 520, .height = 125});
    put<Picture>(middle, {.file = "image/serverList/lastRec.png", .x = -COLUMN_PITCH / 2, .y = 246});
    put<Picture>(middle, {.file = "image/serverList/lastLog.png", .x = COLUMN_PITCH / 2, .y = 246});

    // These two take any server, closed or not, and there is nothing to scroll that would cancel their tap.
    const auto putShortcut = [&](const ServerInfo& server, double x) {
        const auto cell = make<ServerCell>();
        cell->show(server);
        cell->setPosition({x, 190});
        middle.add(cell);
        onTap(cell, {.limit = std::numeric_limits<double>::infinity(), .press = Press::Shrink},
              [this, server] { choose(server); });
    };
    if (_servers.recom_server) putShortcut(*_servers.recom_server, -COLUMN_PITCH / 2);
    if (!_servers.last_list.empty()) return putShortcut(_servers.last_list.front(), COLUMN_PITCH / 2);
    put<Label>(middle, {.text = getLang("server_none"), .colour = COLOR_TAB_OFF, .x = COLUMN_PITCH / 2, .y = 190});
}

void ServerListChooseModule::putTabs(Node& middle) {
    const auto strip = make<Node>();
    // The module can be loaded again, and tabs of an earlier popup must not be counted in.
    _tabs.clear();
    for (int group = 0; group < groupCount(); ++group) {
        const auto tab = put<Picture>(strip, {.file = TAB_OFF, .x = group * TAB_PITCH});
        // Gives "1-50", then "51-100"; the last tab names its full range even if fewer servers are
        // left.
        put<Label>(tab, {.text = join(group * GROUP_SIZE + 1, "-", (group + 1) * GROUP_SIZE),
                         .colour = rgb(0x0f0f0f),
                         .x = tab->width() / 2,
                         .y = tab->height() / 2});
        onTap(tab, {.press = Press::Shrink}, [this, group] { showGroup(group); });
        _tabs.push_back(tab);
    }
    const auto view = put<UIScrollView>(middle, {.direction = Direction::Horizontal,
                                                 .x = -TAB_STRIP.width / 2,
                                                 .y = 76,
                                                 .width = TAB_STRIP.width,
                                                 .height = TAB_STRIP.height});
    strip->setY(TAB_STRIP.height / 2);
    view->addScrollNode(strip).scrollToStart();
    // How far the starting tab reaches past the right edge of the strip. For group 3 it is 4 * 150
    // - 485 = 115, and the strip moves left by that much; for group 2 it is -35, and nothing
    // moves.
    const double beyondTheEdge = (startGroup() + 1) * TAB_PITCH - TAB_STRIP.width;
    if (beyondTheEdge > 0) view->scrollTo(strip->position() - Point{beyondTheEdge, 0});
}

void ServerListChooseModule::putServers(Node& middle) {
    put<Picture>(middle, {.file = PANEL, .stretch = true, .y = -126, .width = 520, .height = 390});
    const auto grid = put<GridOf<ServerCell, ServerInfo>>(middle, {.columns = 2,
                                                                   .gap = ROW_PITCH - make<ServerCell>()->height(),
                                                                   .y = -126,
                                                                   .width = SERVER_VIEW.width,
                                                                   .height = SERVER_VIEW.height,
                                                                   .anchor = CENTER});
    grid->source = [this] {
        // The offset must not pass the end of the list, or subspan is undefined; group 0 of an
        // empty list is allowed. With 120 servers group 2 starts at 100, and 20 are left, shown
        // from the 120th down to the 101st.
        const auto group = std::span(_servers.list).subspan(_group * GROUP_SIZE);
        const auto shown = group.first(std::min<std::size_t>(GROUP_SIZE, group.size()));
        return std::vector(shown.rbegin(), shown.rend());  // the newest first
    };
    grid->makeCell = [this] {
        auto cell = make<ServerCell>();
        // The handler belongs to the cell, so a plain reference will do; the server is read at the
        // tap, not when the cell is made.
        onTap(cell, {.press = Press::Shrink}, [this, &cell = *cell] { onBoxClick(cell.server); });
        return cell;
    };
    _serversView = grid;
}

int ServerListChooseModule::groupCount() const {
    // Rounds up: 50 servers make one group, 51 make two, none make none.
    return (static_cast<int>(_servers.list.size()) + GROUP_SIZE - 1) / GROUP_SIZE;
}

int ServerListChooseModule::startGroup() const {
    const auto first = _servers.preselected();
    if (!first || first->area_id < 1 || groupCount() == 0) return 0;
    // Takes area_id as a place in the list counted from 1, so 50 falls in group 0 and 51 in group
    // 1. An id beyond the list gives the last group. The check for no groups above keeps this from
    // returning -1.
    return std::min((first->area_id - 1) / GROUP_SIZE, groupCount() - 1);
}

void ServerListChooseModule::showGroup(int group) {
    for (int i = 0; i < std::ssize(_tabs); ++i) _tabs[i]->setPicture(i == group ? TAB_ON : TAB_OFF);
    // Must be set before the reload, since the grid's source reads it.
    _group = group;
    _serversView->reload();
}

// Serves the grid alone; the shortcuts go to choose directly and skip these checks.
void ServerListChooseModule::onBoxClick(const ServerInfo& server) {
    if (server.type == ServerInfo::MAINTENANCE) return showKey("server_tips1");
    if (server.type == ServerInfo::NOT_OPEN) return showKey("server_tips2");
    choose(server);
}

void ServerListChooseModule::choose(const ServerInfo& server) {
    the<SDKManager>().CurServer = server;
    // The tap handler of a cell in this popup is still running here, so the closing waits until it
    // has returned. CurServer is already set when the login screen hears of it.
    nextFrame("close", [this] { close(); });
}

SCREEN(ServerListChooseModule)

}  // namespace ovri
