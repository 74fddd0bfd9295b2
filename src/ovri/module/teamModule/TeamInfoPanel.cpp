/*
 * Fills the page about the player's own legion: header, notice, menu and footer. The constructor
 * only builds the widgets; updatePanel puts in the manager's data, on refresh and after legion or
 * attribute events. The menu's badges go a separate way, as welfare and copy events reload the
 * grid alone. Quitting and recruiting are only dispatched as events, for which TeamModule opens
 * the dialogs, while mail and settings use the panel's own dialog slot.
 */
#include "ovri/module/teamModule/TeamInfoPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/TeamEMailAlert.h"
#include "ovri/module/teamModule/TeamNoticeAlert.h"
#include "ovri/module/teamModule/TeamSettingAlert.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// Each entry holds a text key, an action and, for some, a badge count. The lambdas capture nothing
// and ask the manager when they run, so a reload shows current counts. The explicit Int64 turns
// the manager's answer into the count type.
constexpr LegionFunction MENU[] = {
    {"team_1028", [] { open("TechMod"); }},
    {"team_1029", [] { open("TeamCityMod"); }, []() -> Int64 { return the<TeamManager>().checkCityWarRed(); }},
    {"team_1182", [] { open("TeamHonorMod"); }},
    {"team_1030", [] { open("TeamInformationMod"); }},
    {"team_1031", [] { open("TeamWelfareMod"); }, []() -> Int64 { return the<TeamManager>().getHasFuli(); }},
    {"team_1032", [] { the<TeamManager>().openCopies(); }, [] { return the<TeamManager>().copyRed(); }},
    {"team_1033", [] { open("TeamStoreMod"); }},
    {"team_1171", [] { open("TeamHelpMod"); }},
};

}  // namespace

TeamInfoPanel::TeamInfoPanel(Borrowed<Node> container) : TabPage(container) {
    // The order matters: the menu comes last because it sizes its cells by the height that body()
    // then has.
    putFooter();
    putHeader(*body().top(150));
    // putNotice takes 84 off this height for its text, so a display above 1100 leaves 94 for the
    // notice and a lower one leaves 50.
    putNotice(*body().top(display::height() > 1100 ? 178 : 134));
    putMenu();
}

void TeamInfoPanel::registerAll() {
    addEvents<CorpsInfoRsp, CorpsSettingRsp, CorpsLvUpRsp, PlayerAttrNotify>(*this, [this] { updatePanel(); });
    // The grid reads its counts again from MENU on reload. Keep::Place is passed because a changed
    // badge is no reason to move a scrolled menu.
    const auto showBadges = [this] { _menu->reload(Keep::Place); };
    addEvents<CorpsWelfareInfoRsp, CorpsWelfareReceiveRsp, ModuleRewardsAddNotify, ModuleRewardsDelNotify,
              CorpsCopyRewardNotify, CorpsCopyCounterRsp, CorpsCopyGetAllRewardRsp>(*this, showBadges);
    addEvent(EventName::UPDATE_CORPS_COUNTER, showBadges);
}

void TeamInfoPanel::putFooter() {
    ButtonRow& keys = body().footer({})->buttons();
    const auto recruit = [] { dispatchEvent(EventName::TEAM_NOTICE_ALERT, TeamNoticeAlert::RECRUIT); };
    // These three are kept so that updatePanel can hide them from members who do not lead. The
    // quit key below is not kept and stays visible to everyone.
    _leaderKeys = {put<UIPushButton>(keys, blueKey("mail", getLang("team_1034"), [this] { writeMail(); })),
                   put<UIPushButton>(keys, blueKey("recruit", getLang("team_1035"), recruit)),
                   put<UIPushButton>(keys, blueKey("settings", getLang("team_1036"), [this] { changeSettings(); }))};
    put<UIPushButton>(keys,
                      redKey("quit", getLang("team_1037"), [] { dispatchEvent(EventName::TEAM_QUIT_APPLY_ALERT); }));
    keys.setAnchor(CENTER_RIGHT);
    keys.setX(display::width() - 22);
}

void TeamInfoPanel::putHeader(Node& strip) {
    constexpr double TEXT_X = 156, TEXT_WIDTH = 300;
    const auto plate = put<Node>(strip, {.x = 5, .y = 2, .width = Section::WIDTH, .height = strip.height() - 8});
    putPlate(plate, plate->size());
    _emblem = put<LegionEmblem>(plate, {.x = 78, .y = plate->height() / 2});
    _emblem->setName("emblem");
    onTap(_emblem, {.press = Press::Brighten}, [] { open("TeamLogoMod"); });
    _name = put<Text>(plate, {.style = Text::GOLD, .size = 24, .x = TEXT_X, .fromTop = 26, .width = TEXT_WIDTH});
    const auto facts = put<Column>(plate, {.gap = 0, .x = TEXT_X + TEXT_WIDTH / 2, .fromTop = 46});
    // The three blanks reserve the places for level, chief and head count, which updatePanel later
    // fills by index.
    _facts = putFacts(*facts, "team_1129", {"", "", ""}, TEXT_WIDTH);
    put<UIPushButton>(plate, goldKey("donate", getLang("team_1026"), [] { open("TeamDonateMod"); }))
        ->setPosition({540, plate->height() / 2});
}

void TeamInfoPanel::putNotice(Node& strip) {
    const auto box = put<Section>(strip, {.title = getLang("team_1027"), .x = strip.width() / 2, .fromTop = 2});
    const auto room = put<Node>(box, {.width = box->innerWidth(), .height = strip.height() - 84});
    _notice = put<Text>(room, {.wrap = true, .fromTop = 0, .width = room->width(), .height = room->height()});
    // This shares the room with the notice text, so updatePanel shows it only while the notice is
    // empty.
    _noNotice = put<Text>(room, {.text = getLang("team_1086"),
                                 .style = Text::MUTED,
                                 .align = Align::Centre,
                                 .x = room->width() / 2,
                                 .y = room->height() / 2});
}

/// Its cells fill a tall screen; on a short one it scrolls.
void TeamInfoPanel::putMenu() {
    // Eight entries in two columns give four rows. The division drops a remainder, so a ninth
    // entry would start a fifth row that the cell height below does not allow for.
    constexpr int COLUMNS = 2, ROWS = std::size(MENU) / COLUMNS, GAP = 4;
    _menu = put<GridOf<MenuCell, LegionFunction>>(body(), {.name = "menu", .columns = COLUMNS, .gap = GAP});
    // With a body height of 500 this gives floor(496 / 4) - 4 = 120 for each cell. Where
    // LEAST_HEIGHT is greater it wins, and the rows may then outgrow the body.
    const double cellHeight = std::max(MenuCell::LEAST_HEIGHT, std::floor((body().height() - GAP) / ROWS) - GAP);
    _menu->makeCell = [cellHeight] { return make<MenuCell>(cellHeight); };
    _menu->source = [] { return std::vector(std::begin(MENU), std::end(MENU)); };
}

void TeamInfoPanel::refresh() {
    updatePanel();
    _menu->reload(Keep::Place);
}

void TeamInfoPanel::updatePanel() {
    const auto& team = the<TeamManager>();
    // The emblem and the leader keys do not need the legion's record, so they are set before the
    // check that may end the update. Without a record the texts stay as they were.
    _emblem->show(ownEmblem());
    for (const auto& key : _leaderKeys) key->setVisible(team.isLeader());

    const auto* legion = team.getMyTeamInfo();
    if (!legion) return;
    _name->setText(verbatim(legion->corpsName));
    const String values[] = {join(legion->corpsLv), verbatim(legion->chiefName),
                             headCount(legion->curMemberNum, legion->corpsLv)};
    // The values follow the order of the blanks given in putHeader. There must be at least as many
    // values as facts, or the loop would read past the array.
    for (std::size_t i = 0; i < _facts.size(); ++i) _facts[i]->setValue(values[i]);
    _notice->setText(legion->announceInner);
    _noNotice->setVisible(legion->announceInner.empty());
}

void TeamInfoPanel::writeMail() {
    // The dialog starts from the stored draft and hands its text back through the callback, so a
    // mail begun earlier can be continued.
    _dialog.show<TeamEMailAlert>({.title = getLang("team_1064")}, _mailDraft,
                                 bind([this](const String& text) { _mailDraft = text; }));
}

void TeamInfoPanel::changeSettings() {
    // Without the legion's record there is nothing to edit, and the tap does nothing.
    if (const auto* legion = the<TeamManager>().getMyTeamInfo())
        _dialog.show<TeamSettingAlert>({.title = getLang("team_1036")}, *legion);
}

}  // namespace ovri
