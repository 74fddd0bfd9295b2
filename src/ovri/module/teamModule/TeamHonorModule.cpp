/*
 * Shows the legion's honour in a header above two tabs, one of details and one of members. Loading
 * sends two requests and then draws at once from what the manager already holds; each reply
 * redraws only its own part. The handlers write to widgets that initUI makes, so it has to run
 * before an event reaches them.
 */
#include "ovri/module/teamModule/TeamHonorModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/signedShortNumber.h"

namespace ovri {

void TeamHonorModule::registerAll() {
    addEvent<CorpsHonorInfoRsp>([this] { updateHonour(); });
    // An appointment, a dismissal or a change of chief can alter the member rows as well, so these
    // replies redraw the same panel as the ranking itself.
    addEvents<CorpsMemberHonorRankRsp, CorpsAppointRsp, CorpsKickoutRsp, CorpsDemiseChiefRsp>(
        *this, [this] { _members->updatePanel(); });
    addEvent<PlayerAttrNotify>([this] { _emblem->show(ownEmblem()); });
}

void TeamHonorModule::initUI() {
    setTitle(getLang("team_1182"));
    putHeader(*body().top(144));

    const auto strip = body().top(72);
    put<Picture>(strip, {.file = "image/common/bg1_tab_title.jpg", .anchor = BOTTOM_LEFT});
    _tabs = put<UICheckBoxButtonGroup>(strip, {.name = "tab",
                                               .labels = {getLang("team_1183"), getLang("team_1184")},
                                               .spacing = 4,
                                               .selected = DETAILS,
                                               .x = 44,
                                               .y = 7,
                                               .changed = [this](int tab) { selectTab(tab); }});
    // Both panels get the same area and size, so selectTab must hide one whenever it shows the
    // other.
    _details = put<HonorDetailPanel>(body(), {.width = body().width(), .height = body().height()});
    _members = put<HonorRankPanel>(body(), {.width = body().width(), .height = body().height()});
}

void TeamHonorModule::putHeader(Node& header) {
    put<Section>(header, {.x = 320, .fromTop = 4, .height = 126});
    _emblem = put<LegionEmblem>(header, {.emblem = ownEmblem(), .x = 80, .y = 72});
    _name = put<Text>(header, {.style = Text::TITLE, .x = 155, .y = 108, .width = 300});
    _place = put<Text>(header, {.size = 20, .x = 155, .y = 70, .width = 300});
    _total = put<Text>(header, {.size = 20, .x = 155, .y = 38, .width = 300});
    put<HelpButton>(header, {.help = "teamHonorTips", .x = 590, .y = 106});
    const auto ranking = [] { open("RankMod", TabData{GameDef::RANK_TEAM_HORNOR}); };
    put<UIPushButton>(header, blueKey("ranking", getLang("team_1200"), ranking))->setPosition({548, 46});
}

void TeamHonorModule::doLoad(const LoadData& /*data*/) {
    the<TeamManager>().reqCorpsHonorInfoReq();
    the<TeamManager>().reqCorpsMemberHonorRankReq();
    _tabs->setSelectedIndex(DETAILS);
    // Called directly so that the panels are right even if setting the index does not run the
    // changed callback, for instance when DETAILS was already selected.
    selectTab(DETAILS);
    updateHonour();
}

void TeamHonorModule::selectTab(int tab) {
    _details->setVisible(tab == DETAILS);
    _members->setVisible(tab == MEMBERS);
    if (tab == DETAILS) return _details->showChampion(1);
    _members->updatePanel();
}

void TeamHonorModule::updateHonour() {
    const auto& honour = the<TeamManager>().getHonorInfo();
    // Without honour data the header keeps its present texts and the detail panel is left alone;
    // the reply calls this again.
    if (!honour) return;
    _name->setText(verbatim(honour->corpsName));
    // A rank of 3 is shown as "3"; 0 or less means no place and shows the "rank_none" text.
    _place->setText(getLang("team_1185", honour->rank > 0 ? join(honour->rank) : getLang("rank_none")));
    _total->setText(getLang("team_1186", signedShortNumber(honour->honorTtl)));
    _details->updatePanel(*honour);
}

SCREEN(TeamHonorModule)

}  // namespace ovri
