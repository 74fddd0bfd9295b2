/*
 * Lets the player tick whom to invite on two tabs and sends the choice, together with a march if
 * the window was opened for one. Each tab has a Circle with its players and ticks, and the list,
 * its cells and the box for all work on the one that shownCircle returns. doLoad clears both
 * circles and asks for the players; until the reply comes the list stays hidden. Ticks on the tab
 * out of view are kept and count when sending.
 */
#include "ovri/module/inviteModule/InviteModule.h"

#include "ovri/core/requestOnce.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/march.h"
#include "ovri/module/armyModule/InviteData.h"
#include "ovri/module/common/HelpButton.h"

namespace ovri {

void InviteModule::registerAll() {
    addEvent<TeamInviteMemRsp>([this](TeamInviteMemRsp& reply) {
        _legion.players = reply.corpsMemList;
        _friends.players = reply.friendMemList;
        _answered = true;
        // Runs the tab's handler again now that _answered is set, which ticks the legion if its
        // tab is open and shows the list.
        onSelectedTabFun(selectedIndex());
    });
}

void InviteModule::initUI() {
    setTitle(getLang("world_invite_title"));
    for (const char* label : {"team_1001", "friend_1001"}) addTab(getLang(label));
    _footer = body().footer({.buttons = {goldKey("send", getLang("world_invite_attack"), [this] { send(); })}});

    const auto strip = body().top(60);
    put<Picture>(strip, {.file = "#common/bg3.png",
                         .insets = CELL_SCALE9_2,
                         .x = strip->width() / 2,
                         .y = 30,
                         .width = 602,
                         .height = 52});
    _help = put<UIPushButton>(strip, {.name = "help", .skin = "#common/btn_tip.png", .x = 78, .y = 30, .click = [this] {
                                          infoBox(_helpText, 520);
                                      }});
    _all = put<UICheckBoxButton>(strip, {.name = "all",
                                         .text = getLang("common_10027"),
                                         .labelSize = 20,
                                         .labelAnchor = CENTER_RIGHT,
                                         .labelOffset = Point{-32, 0},
                                         .x = 561,
                                         .y = 30,
                                         .click = [this] {
                                             // The box has already changed when the click is
                                             // heard, so its new state is applied to the circle;
                                             // the reload then redraws the rows.
                                             selectAll(_all->isButtonSelected());
                                             _list->reload(Keep::Place);
                                         }});

    _list = put<ListOf<InviteCell, InviteMemInfo>>(body(), {.empty = getLang("world_invite_nobody")});
    _list->source = [this] { return shownCircle().players; };
    _list->makeCell = [this] {
        return make<InviteCell>([this](Int64 id, bool selected) {
            Circle& circle = shownCircle();
            // Erasing first makes a repeated report harmless. Then the box for all follows the
            // count: with 3 players it is off at 2 ticks and goes on at the third.
            circle.selected.erase(id);
            if (selected) circle.selected.insert(id);
            circle.allTicked = circle.selected.size() == circle.players.size();
            _all->setButtonSelected(circle.allTicked);
        });
    };
    _list->fill = [this](InviteCell& cell, const InviteMemInfo& player) {
        cell.show(player, shownCircle().selected.contains(player.roleId));
    };
}

// Accepts an InviteData marked onlyInvite or a march request, and closes on other data. After that
// check, a null march means that running is set, which the choices below rely on. The march is
// copied, because it is sent only after this call.
void InviteModule::doLoad(const LoadData& data) {
    const auto* running = data.as<InviteData>();
    const bool onlyInvite = running && running->onlyInvite;
    const auto* march = onlyInvite ? nullptr : data.as<AddTaskTroopReq>();
    if (!onlyInvite && !march) return close();

    const int kind = march ? march->type : running->type;
    _march = march ? std::optional(*march) : std::nullopt;
    _target = march ? march->targetXY : running->targetXY;
    _inviteType = WorldManager::getInviteType(kind);
    // Must precede openTab, which would otherwise show the players of the last visit. Clearing
    // _legionSeen lets the legion be ticked anew.
    _legion = _friends = {};
    _answered = _legionSeen = false;

    _footer->button("send").setButtonLabelString(getLang(march ? "world_invite_attack" : "world_invite_title"));
    showHints(kind);
    openTab(1);
    the<WorldManager>().reqTeamInviteMember(_inviteType, _target);
}

// Only two kinds of troop have hints. The notes are cleared first, so that those of an earlier
// troop do not remain for a kind without any.
void InviteModule::showHints(int troopKind) {
    const bool explained = troopKind == GameDef::TROOP_RES || troopKind == GameDef::TROOP_PIRATE;
    _help->setVisible(explained);
    _footer->setNotes({});
    if (!explained) return;
    _helpText = getLang(join("world_invite_attack_tips_", troopKind));
    _footer->setNotes({getLang(join("world_invite_tips_", troopKind))});
}

// The exchange is reached only after the reply and on the first tab, so _legionSeen is not used up
// early. If the reply comes while the friends are in view, the legion is ticked when its tab is
// next opened, and later visits keep the player's own choice.
void InviteModule::onSelectedTabFun(int index) {
    // The whole legion is invited unless the player says otherwise.
    if (_answered && index == 1 && !std::exchange(_legionSeen, true)) selectAll(true);
    _all->setButtonSelected(shownCircle().allTicked);
    // Hidden while waiting, so that the text for an empty list does not show before the answer is
    // known.
    _list->setVisible(_answered);
    _list->reload();
}

void InviteModule::selectAll(bool selected) {
    Circle& circle = shownCircle();
    circle.allTicked = selected;
    circle.selected.clear();
    if (!selected) return;
    for (const InviteMemInfo& player : circle.players) circle.selected.insert(player.roleId);
}

// Goes by the players of both circles, legion first, and takes each id once: 7 and 9 ticked in the
// legion with 7 and 12 among the friends give 7, 9, 12. A tick in one circle is enough.
std::vector<Int64> InviteModule::invited() const {
    std::vector<Int64> ids;
    for (const Circle* circle : {&_legion, &_friends}) {
        for (const InviteMemInfo& player : circle->players) {
            if (circle->selected.contains(player.roleId) && std::ranges::count(ids, player.roleId) == 0)
                ids.push_back(player.roleId);
        }
    }
    return ids;
}

void InviteModule::send() {
    const std::vector<Int64> ids = invited();
    // The march goes first, and if requestOnce returns false, no invitation is sent and the window
    // stays open. For a troop that is out already, this step is skipped.
    if (_march && !requestOnce<TaskTroopNotify>(*_march)) return;
    the<WorldManager>().reqTeamInvite(ids, _inviteType, _target);
    // A march may go without guests, and then there is no success to announce.
    if (!ids.empty()) showKey("world_invite_success");
    the<ShipManager>().setSelectedIndex(0);
    closeAttackWindows();
    close();
}

SCREEN(InviteModule)

}  // namespace ovri
