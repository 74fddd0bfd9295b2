/*
 * Lays out one ranking and fills it from RankManager. refresh drives it: without a record of the
 * player it sends a request and stops, and the window calls it again when the reply arrives. With
 * a record it writes the player's own line and reloads the list, which takes its entries from
 * rowsOf and shows each in a RankCell.
 */
#include "ovri/module/rankModule/RankPanel.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/HelpButton.h"

namespace ovri {
namespace {

constexpr double TOP_HEIGHT = 100, BOTTOM_HEIGHT = 76, GAP = 4, MARGIN = Section::PADDING;

// Gives the fetched rows in their order, then one empty entry if more can be fetched. Twenty rows
// with more to come make 21 entries, and the last becomes the key of RankCell. A type that has not
// been fetched gives an empty list.
std::vector<std::optional<RankData>> rowsOf(RankType type) {
    const auto* fetched = the<RankManager>().getRankInfoByType(type);
    if (!fetched) return {};
    std::vector<std::optional<RankData>> rows;
    std::ranges::move(fetched->rows(), std::back_inserter(rows));
    if (fetched->hasMore()) rows.emplace_back();
    return rows;
}

}  // namespace

RankPanel::RankPanel(const Options& options) : _type(options.type) {
    setSize({options.width, options.height});
    putOwnLine();
    putBottom();
    // Measured from the top: the own line, a gap and the table head. The list takes what is left
    // above the bottom plate, with a gap at each end, hence the 2 * GAP in its height.
    const double headBottom = TOP_HEIGHT + GAP + TableHead::HEIGHT;
    put<TableHead>(
        *this,
        {.columns = rankColumns(_type, width()), .x = width() / 2, .fromTop = headBottom - TableHead::HEIGHT / 2});
    _list = put<ListOf<RankCell, std::optional<RankData>>>(*this,
                                                           {.name = "ranks",
                                                            .empty = getLang("cityBattle_1070"),
                                                            .y = BOTTOM_HEIGHT + GAP,
                                                            .width = width(),
                                                            .height = height() - headBottom - BOTTOM_HEIGHT - 2 * GAP});
    // The source takes a copy of the type and so needs nothing from the panel, while makeCell
    // reads the panel's width when a cell is made.
    _list->source = [type = _type] { return rowsOf(type); };
    _list->makeCell = [this] { return make<RankCell>(_type, width()); };
}

void RankPanel::putOwnLine() {
    const auto top = put<Node>(*this, {.y = height() - TOP_HEIGHT, .width = width(), .height = TOP_HEIGHT});
    putPlate(top, top->size());
    put<Text>(
        top,
        {.text = getLang(join("rank_", static_cast<int>(_type))), .style = Text::TITLE, .x = MARGIN, .fromTop = 28});
    const TextStyle own{20, COLOR_5};
    const double room = width() - 2 * MARGIN;
    // A ranking of legions shows a name here and leaves the level blank, so the text may run into
    // the middle: 0.55 + 0.38 of the room still leaves a gap. With a level the three shares are
    // 0.38 + 0.22 + 0.38.
    _ownRank =
        put<Text>(top, {.style = own, .x = MARGIN, .y = 28, .width = room * (ranksLegions(_type) ? 0.55 : 0.38)});
    _ownLevel = put<Text>(top, {.style = own, .align = Align::Centre, .x = width() / 2, .y = 28, .width = room * 0.22});
    _ownValue =
        put<Text>(top, {.style = own, .align = Align::Right, .x = width() - MARGIN, .y = 28, .width = room * 0.38});
}

void RankPanel::putBottom() {
    constexpr double HELP_ROOM = 56;
    const bool hasHelp = _type == RankType::Power;
    putPlate(*this, {width(), BOTTOM_HEIGHT});
    // The text gives up 56 of its width where the help button stands, so that the two don't
    // overlap.
    put<Text>(*this, {.text = getLang(join("rank_des_", static_cast<int>(_type))),
                      .size = 20,
                      .x = MARGIN,
                      .y = BOTTOM_HEIGHT / 2,
                      .width = width() - 2 * MARGIN - (hasHelp ? HELP_ROOM : 0)});
    if (hasHelp) put<HelpButton>(*this, {.help = "rank_tip_1", .x = width() - 2 * MARGIN, .y = BOTTOM_HEIGHT / 2});
}

void RankPanel::refresh() {
    const RankData* own = the<RankManager>().getSelfRank(_type);
    // Nothing is drawn on this path; the texts and the list stay as they were until the reply
    // comes.
    if (!own) return the<RankManager>().reqRankInfo(_type);
    showOwn(*own);
    // Keeping the place matters after the key for more rows, as the reader would otherwise lose
    // the spot where the new rows begin.
    _list->reload(Keep::Place);
}

void RankPanel::showOwn(const RankData& own) {
    const bool ofLegions = ranksLegions(_type);
    // A rank of 0 or less, or a legion without a name, leaves this empty, and "rank_none" is shown
    // instead.
    const String place = ofLegions ? verbatim(own.name) : own.rank > 0 ? join(own.rank) : "";
    _ownRank->setText(getLang(ofLegions ? "rank_my_team" : "rank_my_rank") +
                      (place.empty() ? getLang("rank_none") : place));
    _ownLevel->setText(ofLegions ? "" : getLang("rank_lv", own.level));
    // The title is taken from the last column, so the own line and the table call the value by the
    // same words.
    _ownValue->setText(rankColumns(_type, width()).headings.back().text + getLang("common_10022") +
                       rankValueText(own.value));
}

}  // namespace ovri
