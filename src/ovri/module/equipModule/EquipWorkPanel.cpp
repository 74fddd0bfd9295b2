/*
 * Builds and lays out the frame of a work page: the stage above, below it a column with the head,
 * the cost, the plate and a section for messages, and a footer with the key. The put methods
 * create these once, in the order in which they stand, and the show methods fill them. showCost,
 * showEnd and showObstacle all end in showState, which decides what is visible and then arranges
 * everything anew. They may run only after putHead and putCosts have made the nodes.
 */
#include "ovri/module/equipModule/EquipWorkPanel.h"

#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/itemTitle.h"

namespace ovri {

namespace {

constexpr double GAP = 6, HEAD_HEIGHT = 106, AID_HEIGHT = 80, ICON_X = 50, LINES_X = 368, FIRST_LINE_Y = 62,
                 LINE_PITCH = 27;

}  // namespace

EquipWorkPanel::EquipWorkPanel(Borrowed<Node> window, const ItemData& part, const Work& work)
    : TabPage(window), _part(part) {
    // Takes a copy of work, because the constructor's argument is gone by the time the key is
    // tapped. _affordable is read at the tap, so the latest showCost counts.
    const auto click = [this, work] { _affordable ? work.order() : showKey(work.notEnough); };
    _footer = body().footer({.buttons = {goldKey(work.key, getLang(work.key), click)}});
    _stage = put<PartStage>(body(), {});
    _column = put<Column>(body(), {.gap = GAP, .x = display::cx()});
}

void EquipWorkPanel::putHead() {
    auto section = put<Section>(_column, {});
    _head = put<Node>(section, {.width = section->innerWidth(), .height = HEAD_HEIGHT});
    _icon = put<ItemCell>(_head, {.size = 96, .showLeftTop = true, .x = ICON_X, .y = HEAD_HEIGHT / 2});
    _name = put<Text>(_head, {.style = Text::NAME, .size = 24, .x = TEXT_X, .fromTop = 12, .width = 460});
}

Ref<Section> EquipWorkPanel::putCosts(String plateTitle) {
    // The height is a placeholder until showCost fits it to the rows.
    _costRoom = put<Node>(_column, {.width = Section::WIDTH, .height = 1});
    _costs = put<CostRows>(_costRoom, {.width = Section::WIDTH});
    _plate = put<Section>(_column, {.title = std::move(plateTitle)});
    _state = put<Section>(_column, {});
    _topIcon = put<Picture>(_state, {.file = "image/equip/top_level.png"});
    _why = put<Text>(_state, {.style = Text::GOLD, .size = 24, .align = Align::Centre});
    return _plate;
}

Ref<Node> EquipWorkPanel::putAid() {
    auto plate = putCosts();
    auto area = put<Node>(plate, {.width = plate->innerWidth(), .height = AID_HEIGHT});
    _aid = put<ItemCell>(area, {.x = ICON_X, .y = AID_HEIGHT / 2});
    _offer = put<Text>(area, {.size = 20, .x = TEXT_X, .fromTop = 12, .width = area->width() - TEXT_X});
    return area;
}

void EquipWorkPanel::showAid(Int64 itemId, Int64 owned, std::string_view offer) {
    _aid->setItemDatas(itemId, owned);
    _offer->setText(getLang(offer, owned));
}

void EquipWorkPanel::showHead(const std::function<std::optional<double>(double)>& gainOf) {
    _icon->setItemDatas(_part.itemId, _part.count, _part.diy, _part.level);
    _name->setText(itemTitle(_part.itemId, _part.diy, _part.level), itemColour(_part.itemId));
    fillCells(
        _values, partValues(_part.itemId, _part.diy, _part.level),
        [this](int row) { return put<EquipAdd>(_head, {.x = TEXT_X, .y = FIRST_LINE_Y - row * LINE_PITCH}); },
        [&](EquipAdd& line, const PartValue& value) {
            const auto gain = gainOf(value.base);
            line.updateData(partValueText(value),
                            gain ? std::optional(partAmountText(value.key, *gain)) : std::nullopt);
        });
}

EquipAdd& EquipWorkPanel::line(int row) {
    // Makes the missing rows up to the one asked for, so line(2) on an empty column creates three,
    // at y 62, 35 and 8. The reference stays good when the vector grows, as the vector holds only
    // Refs to the lines.
    while (std::ssize(_lines) <= row) {
        const double y = FIRST_LINE_Y - static_cast<double>(_lines.size()) * LINE_PITCH;
        _lines.push_back(put<EquipAdd>(_head, {.x = LINES_X, .y = y}));
    }
    return *_lines[row];
}

void EquipWorkPanel::showCost(const Cost& cost) {
    // An empty result means that nothing is lacking. The height is read after this call, so that
    // the room fits the rows of the new cost.
    _affordable = _costs->setData(&cost).empty();
    _costRoom->setSize({Section::WIDTH, _costs->getHeight()});
    _costs->setY(_costs->getHeight());
    showState(true, {}, false);
}

void EquipWorkPanel::showEnd(const String& why, bool isTop) {
    showState(false, why, isTop);
}

void EquipWorkPanel::showObstacle(const String& why) {
    showState(true, why, false);
}

void EquipWorkPanel::showState(bool hasCost, const String& why, bool isTop) {
    _costRoom->setVisible(hasCost);
    // An empty `why` means that work is possible: plate and key show, and the message is hidden.
    // Any text swaps them.
    _plate->setVisible(why.empty());
    _footer->setVisible(why.empty());
    _state->setVisible(!why.empty());
    _topIcon->setVisible(isTop);
    _why->setText(why);

    // The plates stand on the footer, or in its place, and the stage takes what they leave.
    for (const auto& plate : _column->children()) {
        // The sections come first, since the column stacks them by their heights.
        if (auto* section = dynamic_cast<Section*>(plate.get())) section->arrange();
    }
    _column->arrange();
    // With a column 400 high and the footer shown, top is 406 and the stage starts at 412; a body
    // 900 high leaves it 488. Without the footer the column moves down by the footer's height, and
    // the stage gains that room.
    const double top = _column->height() + GAP - (why.empty() ? 0 : Footer::HEIGHT);
    const PeiJianCfg* cfg = the<EquipManager>().getEquipCfg(_part.itemId);
    _column->setY(top);
    _stage->setY(top + GAP);
    // A part without a row gets the stage of category 1, and the room's height can't fall below 0.
    _stage->show(cfg ? cfg->postfix : 1, {body().width(), std::max(body().height() - top - GAP, 0.0)});
}

}  // namespace ovri
