/*
 * Shows which legion members are ready, as a list under a header with the count. The constructor
 * builds the parts once; refresh then fills the header and the rows from TeamBattleManager, and
 * runs again whenever a CorpsMemberSignUpInfoRsp arrives.
 */
#include "ovri/module/chapterModule/panel/TeamSignUpPanel2.h"

#include "ovri/manager/TeamBattleManager.h"

namespace ovri {

TeamSignUpPanel2::TeamSignUpPanel2(Borrowed<Node> window) : TabPage(window) {
    constexpr double GAP = 4, HEADER_HEIGHT = 56;
    const auto header = body().top(HEADER_HEIGHT + 2 * GAP);
    put<Section>(header, {.x = header->width() / 2, .fromTop = GAP, .height = HEADER_HEIGHT});
    _count = put<Text>(
        header,
        {.style = Text::NAME, .align = Align::Centre, .x = header->width() / 2, .y = header->height() / 2, .z = 1});

    // The head and the cells take the same columns, so that the titles stand over their values.
    const TableColumns columns = TeamSignUpCell::memberColumns();
    const auto head = body().top(TableHead::HEIGHT + GAP);
    put<TableHead>(head, {.columns = columns, .x = head->width() / 2, .fromTop = TableHead::HEIGHT / 2});
    _members = put<ListOf<TeamSignUpCell, CorpsMemberSignUpInfo>>(body(), {.name = "members"});
    _members->source = [] { return the<TeamBattleManager>().getMemberSignUpInfo(); };
    _members->makeCell = [columns] { return make<TeamSignUpCell>(columns); };
}

void TeamSignUpPanel2::registerAll() {
    addEvent<CorpsMemberSignUpInfoRsp>([this] { refresh(); });
}

void TeamSignUpPanel2::refresh() {
    const auto& members = the<TeamBattleManager>().getMemberSignUpInfo();
    // With 3 of 10 members in the state READY, the header text gets 3 and 10.
    const auto ready = std::ranges::count(members, TeamBattleManager::READY, &CorpsMemberSignUpInfo::state);
    _count->setText(getLang("teamBattle_1009", ready, std::ssize(members)));
    _members->reload(Keep::Place);
}

}  // namespace ovri
