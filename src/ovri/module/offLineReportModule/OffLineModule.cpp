/*
 * Shows the report of the time away as two pages of a popup. doLoad() opens the military page if
 * there were events and the production page otherwise, and the arrows at the sides lead from one
 * to the other. Each page is built anew from figures(), so no state is kept between them.
 */
#include "ovri/module/offLineReportModule/OffLineModule.h"

#include "ovri/manager/MainManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/ScrollColumn.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/offLineReportModule/OffLineMovie.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr Size BOX{520, 520}, CARD{480, 139};
constexpr double CHART_BOX_HEIGHT = 432;

/// By the kind of event.
constexpr struct {
    const char* file;
    double scale;
} PICTURES[] = {{"map/building/island_4.png", 0.7},  {"map/building/wild_iron.png", 1},
                {"map/building/pirates_4.png", 0.7}, {"icon/wuqi/11010001.png", 1.2},
                {"icon/items/20000002.png", 1},      {"icon/items/20000014.png", 1}};

OfflineReport figures() {
    // Without a report an empty one takes its place, which leads to the production page. The
    // result is a copy that each caller owns.
    return the<MainManager>().getOffLineData().value_or(OfflineReport{});
}

void putArrow(Popup& box, bool leftwards, Callback turn) {
    constexpr double OUTSIDE = 28;
    put<UIPushButton>(box, {.name = leftwards ? "left" : "right",
                            .skin = "image/common/btn_flip.png",
                            .flipX = leftwards,
                            .x = leftwards ? -OUTSIDE : box.width() + OUTSIDE,
                            .y = box.height() / 2,
                            .click = std::move(turn)});
}

void putCard(Column& column, const OfflineEvent& event) {
    // Three zones from left to right: the picture up to 146, the enemy's avatar, and the texts
    // from 236, which leaves them 480 - 236 - 12 = 232.
    constexpr double LEFT = 146, TEXTS = LEFT + 90, ROOM = CARD.width - TEXTS - 12, PICTURE_ROOM = 124;
    const auto text = [&](const char* family, Int64 figure) {
        // The kind of event completes the key of the text: kind 3 with the first family gives
        // "ProducteReport_title_3".
        return getLang(join(family, int{event.key}), shortNumber(static_cast<double>(figure)));
    };
    const auto card = put<Node>(column, {.width = CARD.width, .height = CARD.height});
    putPlate(card, CARD);
    // Kinds count from 1 and the table from 0, so `key` has to lie between 1 and 6. A new kind
    // needs its own entry in PICTURES.
    const auto [file, scale] = PICTURES[event.key - 1];
    const auto picture = put<Picture>(card, {.file = file, .x = LEFT / 2, .y = CARD.height / 2});
    // The listed scale is an upper limit. A picture 200 wide with scale 1 is drawn at 124 / 200 =
    // 0.62, to stay within its room. The 1.0 prevents a division by zero for a picture without
    // size.
    picture->setScale(std::min(scale, PICTURE_ROOM / std::max({1.0, picture->width(), picture->height()})));

    // With an enemy the heading moves up to 113 and leaves the space below to avatar and names;
    // alone it stands in the middle, at 69.5.
    const double headingY = event.enemy ? CARD.height - 26 : CARD.height / 2;
    put<Text>(card, {.text = text("ProducteReport_title_", event.value),
                     .style = {22, WHITE},
                     .x = LEFT,
                     .y = headingY,
                     .width = CARD.width - LEFT - 12});
    if (!event.enemy) return;
    const OfflineEnemy& enemy = *event.enemy;
    put<Picture>(card, {.file = qualityFrame(1), .x = LEFT + 38, .y = 52});
    put<AvatarView>(card, {.pieces = {.head = enemy.headId}, .side = 72, .x = LEFT + 38, .y = 52});
    const auto lines =
        put<Column>(card, {.gap = 3, .align = Align::Left, .x = TEXTS, .y = 52, .width = ROOM, .anchor = CENTER_LEFT});
    put<Text>(lines, {.text = verbatim(enemy.name), .style = Text::NAME, .width = ROOM});
    // Left out when empty, so that the column closes up and no gap stays between the name and the
    // description.
    if (!enemy.corpsName.empty())
        put<Text>(lines, {.text = coloured(enemy.corpsName, LABEL_COLOR_BLUE), .width = ROOM});
    put<Text>(lines, {.text = text("ProducteReport_des_", enemy.value), .width = ROOM});
}

}  // namespace

void OffLineModule::doLoad(const LoadData&) {
    figures().events.empty() ? showProduction() : showMilitary();
}

void OffLineModule::showProduction() {
    const OfflineReport report = figures();
    Popup& box = popup({.title = getLang("ProducteReport_1001"), .width = BOX.width, .height = CHART_BOX_HEIGHT});
    const auto section = put<Section>(box.column(), {.title = getLang("ProducteReport_1002"), .width = CARD.width});
    std::array<double, OffLineMovie::COLUMNS> heights{};
    // Columns count from 1 there, so the increment has to come before the call: the six heights
    // are asked for as 1 to 6.
    for (int column = 0; double& height : heights) height = the<MainManager>().getOffLineHeight(++column);
    put<OffLineMovie>(section, {})->setData(report.produced, heights);
    // Only offered if there are events, or the arrow would lead to an empty page.
    if (!report.events.empty()) putArrow(box, false, [this] { showMilitary(); });
}

void OffLineModule::showMilitary() {
    Popup& box = popup({.title = getLang("ProducteReport_1004"), .width = BOX.width, .height = BOX.height});
    const double room = BOX.height - Popup::TITLE_HEIGHT - 2 * Popup::PADDING;
    Column& cards =
        put<ScrollColumn>(box, {.x = Popup::PADDING, .y = Popup::PADDING, .width = CARD.width, .height = room})
            ->column();
    // The loop binds to a member of the returned report, which keeps that temporary alive until
    // the loop ends.
    for (const OfflineEvent& event : figures().events) putCard(cards, event);
    putArrow(box, true, [this] { showProduction(); });
}

SCREEN(OffLineModule)

}  // namespace ovri
