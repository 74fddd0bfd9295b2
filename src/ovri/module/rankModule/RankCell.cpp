/*
 * Draws one line of a ranking table and sends the requests that taps on it cause. The columns come
 * from rankColumns, which the panel also gives to its table head, so titles and cells keep the
 * same widths. show stores the row it is given and onTapped works from that copy. An empty row
 * turns the same cell into the key that asks for more.
 */
#include "ovri/module/rankModule/RankCell.h"

#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double HEIGHT = 68;
constexpr int NAME_COLUMN = 1;
constexpr Int64 LAST_ROBOT = 1000;  // the server fills young rankings with players who have no card

String valueTitle(RankType type) {
    // LegionPower borrows the title of Power; the other types use the key with their own number.
    return getLang(join("rank_self_", static_cast<int>(type == RankType::LegionPower ? RankType::Power : type)));
}

}  // namespace

TableColumns rankColumns(RankType type, double width) {
    // The third column must match levelText: a count of members for LegionPower, a number in short
    // form for the rest.
    const char* level = type == RankType::LegionPower ? "rank_role_num"
                        : ranksLegions(type)          ? "rank_team_power"
                                                      : "common_lv";
    return {{{getLang("rank_rank"), 0.8},
             {getLang(ranksLegions(type) ? "rank_team_name" : "rank_role_name"), 2},
             {getLang(level)},
             {valueTitle(type), 1.2}},
            width};
}

String rankValueText(Int64 value) {
    // The sign is added by hand and only the size is shortened. Going to double before std::abs
    // keeps the lowest Int64, which has no positive twin, from overflowing.
    return (value < 0 ? "-" : "") + shortNumber(std::abs(static_cast<double>(value)));
}

RankCell::RankCell(RankType type, double width) : TableRow(rankColumns(type, width), HEIGHT), _type(type) {
    _name = put<UIRichText>(*this, {.x = cell(NAME_COLUMN).x(), .y = HEIGHT / 2, .anchor = CENTER});
    auto more = blueKey("more", getLang("common_10023"), [type] { the<RankManager>().reqRankInfo(type); });
    more.x = width / 2;
    more.y = HEIGHT / 2;
    _more = put<UIPushButton>(*this, more);
    onTap(*this, [this] { onTapped(); });
}

void RankCell::show(const std::optional<RankData>& row) {
    _row = row;
    const bool own = row && isOwn(*row);
    _more->setVisible(!row);
    setOwn(own);
    _name->setVisible(row.has_value());
    if (!row) return showCells({});

    const Colour colour = own ? COLOR_5 : WHITE;
    // The first two cells stay blank because showRank and showName fill those places.
    showCells({"", "", levelText(*row), rankValueText(row->value)}, colour);
    showRank(row->rank);
    showName(row->name, colour);
}

void RankCell::showName(const String& name, Colour colour) {
    const double room = cell(NAME_COLUMN).width();
    _name->setTable({RichTextRun{.text = name, .size = 20, .colour = colour, .underlined = true}});
    // A name 200 wide in a column of 160 is drawn at 0.8. One that fits goes back to 1, which
    // clears the scale left by an earlier row.
    _name->setScale(_name->width() > room ? room / _name->width() : 1);
}

bool RankCell::isOwn(const RankData& row) const {
    const auto& role = the<RoleManager>();
    // Ids in a ranking of legions are legion ids, so they are compared with the player's group,
    // and only while there is one.
    return ranksLegions(_type) ? role.isInGroup() && row.id == role.getGroupId() : row.id == role.getRoleId();
}

String RankCell::levelText(const RankData& row) const {
    if (_type != RankType::LegionPower) return shortNumber(static_cast<double>(row.level));
    const auto* hall = the<TeamManager>().getTeamCfg(static_cast<int>(row.level));
    // With value1 at 12 and a limit of 30 this gives "12/30"; a level without a configuration
    // gives "12/0".
    return join(row.value1, "/", hall ? hall->renshuxianzhi : 0);
}

void RankCell::onTapped() const {
    if (!_row) return;
    if (ranksLegions(_type)) return the<TeamManager>().reqCorpsDetailReq(_row->id);
    if (_row->id > LAST_ROBOT && !isOwn(*_row)) the<FriendsManager>().reqFriendsLookReq(_row->id);
}

}  // namespace ovri
