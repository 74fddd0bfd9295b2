/*
 * Lists the legion's members with their honour in a RankTable. updatePanel copies the manager's
 * list into _members and makes one RankLine for each, numbered by its position; the table's
 * decorate callback looks the member up by the line's index and lays a HonorRankCell over the
 * line. Both lists therefore need the same order, and _members has to be filled before show() is
 * called.
 */
#include "ovri/module/teamModule/HonorRankPanel.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/signedShortNumber.h"

namespace ovri {
namespace {

// Starts at 1 because column 0 holds the place; the order is that of the columns given to the
// table.
enum Heading { NAME = 1, LEVEL, HONOUR, ACTION };

bool isPlayer(const CorpsMember& member) {
    return member.roleId == the<RoleManager>().getRoleId();
}

/// What follows the place in a line of the table. Its texts have the member's colour, not that of their columns.
class HonorRankCell : public Node {
public:
    HonorRankCell(const RankTable& table, const CorpsMember& member, Size room);
};

HonorRankCell::HonorRankCell(const RankTable& table, const CorpsMember& member, Size room) {
    setSize(room);
    const bool own = isPlayer(member);
    // The player's own line is coloured as online whatever the record says; others turn to COLOR_7
    // when online is 0.
    const Colour colour = own || member.online != 0 ? COLOR_1 : COLOR_7;
    const auto putCell = [&](Heading column, const String& text, Colour shade, double width) {
        put<Text>(*this, {.text = text,
                          .style = {20, shade},
                          .align = Align::Centre,
                          .x = table.columnX(column),
                          .y = height() / 2,
                          .width = width});
    };
    putCell(NAME, verbatim(member.name), own ? COLOR_2 : colour, 190);
    putCell(LEVEL, join(member.lv), colour, 70);
    putCell(HONOUR, signedShortNumber(member.gongXian), colour, 110);
    if (own) return;
    // Captures a copy of the member, so the key still works after updatePanel replaces _members.
    auto look = blueKey("look", getLang("common_10003"), [member] { open("MemberInfoMod", member); });
    put<UIPushButton>(*this, look)->setPosition({table.columnX(ACTION), height() / 2});
}

}  // namespace

HonorRankPanel::HonorRankPanel(const Options& options) {
    setSize({options.width, options.height});
    const auto area = Body::putIn(*this, {0, 0, width(), height()});
    area->footer({.notes = {getLang("team_1201")}});
    _table = put<RankTable>(area, {.columns = {{"排名"}, {"名字", 2.5}, {"等级"}, {"荣耀值", 1.5}, {"操作", 2}},
                                   .decorate = [this](Node& line, int index) {
                                       line.add(make<HonorRankCell>(*_table, _members.at(index), line.size()));
                                   }});
}

void HonorRankPanel::updatePanel() {
    _members = the<TeamManager>().getHonorRankList();
    std::vector<RankLine> lines;
    for (const CorpsMember& member : _members)
        lines.push_back({.rank = std::ssize(lines) + 1, .own = isPlayer(member)});
    _table->show(std::move(lines));
}

}  // namespace ovri
