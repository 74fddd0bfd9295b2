/*
 * Builds the pieces of a battle report: a banner with the two cards, pairs of boards, and rows of
 * cells. The header takes its strips from the top of a page, while losses, generals and spoils are
 * added to a column in the order of the calls. Losses and generals both go through
 * putSideBoards(), which has each side's board filled by a callback and then gives the two the
 * same height. A Role serves as an index into pictures, sides and boards and also as the place
 * from left to right, so the order of its values matters.
 */
#include "ovri/module/common/report/battleViews.h"

#include "ovri/data/GeneralTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/report/EnvelopeRow.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/common/view/SpyWeaponCell.h"
#include "ovri/util/Colours.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using Role = BattleStory::Role;
using enum BattleStory::Role;

// Two boards and the gap between them fill a section exactly: a section 606 wide would give boards
// of 300.
constexpr double GAP = 6, BOARD_WIDTH = (Section::WIDTH - GAP) / 2, BANNER_HEIGHT = 124, CARD_HEIGHT = 116;
// Indexed by Role, as are the marks below, so the attacker's picture comes first.
constexpr const char* GROUNDS[] = {"image/mailReport/ground_blue.png", "image/mailReport/ground_red.png"};
constexpr const char* MARKS[] = {"image/mailReport/img_gong.png", "image/mailReport/img_shou.png"};

// The role counts as 0 or 1, which moves the defender's ground one board and one gap to the right.
// The z of -1 keeps it behind the content even when it is added last, as putSideBoards() does.
Ref<Picture> putGround(Node& parent, Role role, double x, double height) {
    return put<Picture>(parent, {.file = GROUNDS[role],
                                 .insets = CELL_SCALE9_2,
                                 .x = x + static_cast<int>(role) * (BOARD_WIDTH + GAP),
                                 .width = BOARD_WIDTH,
                                 .height = height,
                                 .anchor = BOTTOM_LEFT,
                                 .z = -1});
}

void putBanner(Node& strip, const BattleStory& battle) {
    constexpr double LEFT = 300, ROOM = 315;
    // Won or lost is seen from the side whose report it is. A defender's report of an attack that
    // failed compares false with false and so counts as won.
    const bool won = battle.attackerWon == (battle.toldBy == ATTACKER);
    const auto banner =
        put<Picture>(strip, {.file = won ? "image/mailReport/img_winner.jpg" : "image/mailReport/img_loser.jpg",
                             .x = strip.width() / 2,
                             .anchor = BOTTOM_CENTER});
    // The enemy is the reader's if he took part, whereas the title and the picture follow the
    // owner of the report.
    const auto& enemy = battle.opponent();
    const String versus = join("VS ", verbatim(enemy.name), enemy.place.empty() ? "" : " ", enemy.place);
    put<Text>(banner,
              {.text = battle.toldBy == ATTACKER ? "进攻报告" : "防守报告", .style = Text::TITLE, .x = LEFT, .y = 94});
    put<Text>(banner, {.text = versus, .style = Text::GOLD, .x = LEFT, .y = 58, .width = ROOM});
    put<Text>(banner, {.text = postmark(battle.time), .x = LEFT, .y = 28});
}

void putCard(Node& card, const BattleStory::Side& side, Role role) {
    constexpr double HEAD = 90, LEFT = 112, ROOM = BOARD_WIDTH - LEFT - 10;
    const auto head = put<Node>(card, {.x = 57, .y = CARD_HEIGHT / 2, .width = HEAD, .height = HEAD, .anchor = CENTER});
    head->setName(role == ATTACKER ? "attacker" : "defender");
    head->setCascade(true);
    // The same number is a model in one case and an avatar's head in the other, so whoever fills a
    // side must set the flag along with it.
    if (side.headIsModel) {
        put<ModelView>(head, {.model = side.head, .x = HEAD / 2, .y = HEAD / 2, .width = HEAD, .height = HEAD});
    } else {
        put<AvatarView>(head, {.pieces = {.head = side.head}, .x = HEAD / 2, .y = HEAD / 2});
    }
    if (side.headTapped) onTap(head, {.press = Press::Brighten}, side.headTapped);
    put<Picture>(card, {.file = MARKS[role], .x = BOARD_WIDTH - 24, .fromTop = 24});

    // The name ends 44 before the board's right edge, which leaves the corner to the mark, whose
    // middle is 24 from that edge.
    put<Text>(card, {.text = verbatim(side.name), .style = Text::NAME, .x = LEFT, .y = 92, .width = ROOM - 34});
    put<Text>(card, {.text = getLang("common_role_level", side.level), .x = LEFT, .y = 68, .width = 66});
    if (side.vip) {
        put<Text>(card, {.text = getLang("common_Vip_level", *side.vip),
                         .style = Text::GOLD,
                         .size = 18,
                         .x = LEFT + 72,
                         .y = 68,
                         .width = 70});
    }
    put<Text>(card, {.text = coloured(side.legion, LABEL_COLOR_BLUE), .x = LEFT, .y = 44, .width = ROOM});
    // Without a legion its line is empty, and the place moves up from 21 to 44 to fill it.
    put<Text>(card, {.text = side.place, .x = LEFT, .y = side.legion.empty() ? 44.0 : 21.0, .width = ROOM});
}

/// Calls `putCell(row, x, item)` for each item; a row that is not full is centred.
template <class Item>
void putInRows(Column& column, std::span<const Item> items, std::size_t inRow, Size cell, const auto& putCell) {
    // Seven items at five to a row give rows of five and two; without items no row is made.
    for (std::size_t first = 0; first < items.size(); first += inRow) {
        const auto some = items.subspan(first, std::min(inRow, items.size() - first));
        // The row is only as wide as the cells it holds, so that a short one can be centred as a
        // whole.
        const auto row =
            put<Node>(column, {.width = cell.width * static_cast<double>(some.size()), .height = cell.height});
        // x starts half a cell left of the row and is raised before each call, so it is the middle
        // of the cell: 74 and 222 for two cells 148 wide.
        for (double x = -cell.width / 2; const Item& item : some) putCell(*row, x += cell.width, item);
    }
}

}  // namespace

void putBattleHeader(Body& page, const BattleStory& battle) {
    // The banner has to be put before the cards, as each call of top() takes the next strip. The
    // gap is part of the strip's height and stays free.
    putBanner(*page.top(BANNER_HEIGHT + GAP), battle);
    const auto strip = page.top(CARD_HEIGHT + GAP);
    for (const Role role : {ATTACKER, DEFENDER})
        putCard(*putGround(*strip, role, (strip->width() - Section::WIDTH) / 2, CARD_HEIGHT), battle.sides[role], role);
}

// `fill` runs during this call, for the attacker first, and is not kept, so it may refer to locals
// of the caller.
void putSideBoards(Column& column, const String& heading, const std::function<void(Column&, Role)>& fill) {
    constexpr double PADDING = 12;
    const auto pair = make<Node>();
    std::vector<Ref<Column>> boards;
    double height = 0;
    for (const Role role : {ATTACKER, DEFENDER}) {
        const double middle = BOARD_WIDTH / 2 + static_cast<int>(role) * (BOARD_WIDTH + GAP);
        const auto board = put<Column>(pair, {.gap = 6, .x = middle, .width = BOARD_WIDTH - PADDING});
        put<Text>(board, {.text = heading, .style = Text::GOLD});
        put<Picture>(board,
                     {.file = "#common/line3.png", .stretch = true, .width = board->width() - PADDING, .height = 1});
        fill(*board, role);
        // The board is arranged before it is measured, because `fill` has just added to it.
        board->arrange();
        height = std::max(height, board->height() + 2 * PADDING);
        boards.push_back(board);
    }
    // The common height is known only after both boards are filled, hence the second loop. Boards
    // of 100 and 160 give a pair 160 + 24 = 184 high, and both are set to y = 172, which keeps
    // their headings level.
    for (const Role role : {ATTACKER, DEFENDER}) {
        boards[role]->setY(height - PADDING);
        putGround(*pair, role, 0, height);
    }
    pair->setSize({Section::WIDTH, height});
    column.add(pair);
}

void putLines(Column& board, const std::vector<String>& lines, const String& none) {
    if (lines.empty()) put<Text>(board, {.text = none, .style = Text::MUTED});
    for (const String& line : lines) put<Text>(board, {.text = line, .align = Align::Centre, .width = board.width()});
}

void putLosses(Column& column, const BattleStory& battle) {
    putSideBoards(column, getLang("mail_1062"), [&](Column& board, Role role) {
        constexpr Size CELL{148, 142};
        const auto& side = battle.sides[role];
        // A side without losses has a remark in every case, so its board never ends up with the
        // heading alone.
        if (const auto remark = battle.remarkOn(role); !remark.empty()) put<Text>(board, {.text = getLang(remark)});
        // The amount is written as a loss: 12 units become "-12".
        putInRows(board, std::span(side.losses), 2, CELL, [&](Node& row, double x, const FightLoseUnit& lost) {
            put<SpyWeaponCell>(row, {.x = x, .y = CELL.height / 2})
                ->updateDatas(lost.id, lost.num)
                .setRoleId(side.id)
                .setAmountLebel(join("-", lost.num))
                .setAmountColor(COLOR_6)
                .setScale(0.9);
        });
    });
}

void putGenerals(Column& column, const BattleStory& battle) {
    putSideBoards(column, getLang("mail_1017"), [&](Column& board, Role role) {
        std::vector<String> lines;
        for (const GeneralUnit& posted : battle.sides[role].generals) {
            // A general who is not in the table keeps his line, with a substitute text for the
            // name and his own quality and level.
            const auto* general = row<JunguanCfg>(posted.id);
            lines.push_back(join(getQualityRGB(posted.qual), general ? general->name : getLang("mail_1040"), " ",
                                 getLang("common_role_level", posted.lv)));
        }
        putLines(board, lines, "无出战将领");
    });
}

void putSpoils(Column& section, std::span<const ItemReward> items, int sign) {
    constexpr Size CELL{118, 116};
    std::vector<ItemReward> known;
    // Items missing from the table are dropped before the rows are formed, so they leave no holes:
    // seven items, one of them unknown, fill a row of five and a row of one.
    std::ranges::copy_if(items, std::back_inserter(known), [](auto& item) { return row<DaoJbiaoCfg>(item.id); });
    // The sign turns the same list into gains or costs: with -1 an amount of 500 is handed on as
    // -500. It is widened first, so the product is not formed in int.
    putInRows<ItemReward>(section, known, 5, CELL, [&](Node& line, double x, const ItemReward& item) {
        put<RewardsCell>(line, {.x = x, .y = 72, .width = CELL.width - 6})
            ->updateCell(item.id, Int64{sign} * item.amount);
    });
}

}  // namespace ovri
