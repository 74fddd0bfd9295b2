/*
 * Asks for the ranking of one activity when the window loads, and fills the table and the player's
 * own line from the reply. initUI() builds the empty widgets, doLoad() picks the activity and
 * sends the request, and the handler in registerAll() passes the matching reply to show().
 * _legions runs parallel to the lines of the table, so that a tapped line leads back to the id of
 * its legion.
 */
#include "ovri/module/activityModule/ActivityCopyRankModule.h"

#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr double OWN_HEIGHT = 60, RIM = 5;
constexpr UInt32 LAST_RANK_SHOWN = 10;

}  // namespace

void ActivityCopyRankModule::registerAll() {
    addEvent<ActTopRankRsp>([this](ActTopRankRsp& reply) {
        // A reply about another activity would overwrite the table with the wrong ranking, so it
        // is passed over.
        if (reply.id == _activity) show(reply);
    });
}

void ActivityCopyRankModule::initUI() {
    setTitle(getLang("rank_title"));
    const auto own = body().top(OWN_HEIGHT);
    const Size plate{own->width() - 2 * RIM, OWN_HEIGHT - 2 * RIM};
    putPlate(own, plate)->setPosition({RIM, RIM});
    // The share is where the middle of the text stands: 1/6, 1/2 and 5/6 centre three texts in
    // equal thirds of the strip, each 10 narrower than its third.
    const auto putFact = [&](double share) {
        return put<Text>(own, {.style = Text::GOLD,
                               .align = Align::Centre,
                               .x = own->width() * share,
                               .y = OWN_HEIGHT / 2,
                               .width = own->width() / 3 - 10});
    };
    _ownRank = putFact(1.0 / 6);
    _ownLevel = putFact(0.5);
    _ownScore = putFact(5.0 / 6);
    _table = put<RankTable>(body(),
                            {.columns = {{getLang("rank_rank")},
                                         {getLang("team_1001"), 2},
                                         {getLang("common_lv")},
                                         {getLang("team_1006"), 1.2},
                                         {getLang("activity_1076"), 1.2, Text::GOLD}},
                             .empty = getLang("cityBattle_1070"),
                             .tapped = [this](int line) { the<TeamManager>().reqCorpsDetailReq(_legions.at(line)); }});
}

void ActivityCopyRankModule::doLoad(const LoadData& data) {
    // Without an int in the data, the window falls back on a fixed activity.
    const auto* id = data.as<int>();
    _activity = static_cast<UInt32>(id ? *id : GameDef::YYHD_COPY_GAME_ID);
    the<ActivityManager>().reqActTopRankReq(_activity);
}

void ActivityCopyRankModule::show(const ActTopRankRsp& reply) {
    const auto brief = [](Int64 number) { return shortNumber(static_cast<double>(number)); };
    std::vector<RankLine> lines;
    // Cleared and refilled in the same loop as the lines, because the tap handler looks up a
    // line's legion by its position.
    _legions.clear();
    for (const RankData& legion : reply.rankList) {
        _legions.push_back(legion.id);
        lines.push_back({.rank = legion.rank,
                         .cells = {legion.name, brief(legion.level), brief(legion.value), brief(legion.value1)},
                         .own = legion.id == the<RoleManager>().getGroupId()});
    }
    _table->show(std::move(lines));

    const RankData& own = reply.selfRank;
    // A rank of 0 means none; 10 is still written out, while 11 and beyond read "10+".
    const String rank = own.rank == 0 ? getLang("rank_none") : own.rank > LAST_RANK_SHOWN ? "10+" : join(own.rank);
    _ownRank->setText(getLang("rank_my_rank") + rank);
    _ownLevel->setText(getLang("rank_lv", own.level));
    _ownScore->setText(join(getLang("activity_1076"), "：", own.value1));
}

SCREEN(ActivityCopyRankModule)

}  // namespace ovri
