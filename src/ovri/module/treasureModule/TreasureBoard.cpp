#include "ovri/module/treasureModule/TreasureBoard.h"

#include "widgets/display.h"

namespace ovri {
namespace {

constexpr int COLUMNS = 3;
constexpr Point FIRST{97, 100};
constexpr Size PITCH{170, 130};
constexpr double ISLAND_DROP = 22;

}  // namespace

Point TreasureBoard::placeOf(int box) {
    const int column = (box - 1) % COLUMNS, row = (box - 1) / COLUMNS;
    return FIRST + Point{column * PITCH.width, row * PITCH.height};
}

TreasureBoard::TreasureBoard(const Options& options) {
    setSize(SIZE);
    setAnchor(CENTER);
    put<Picture>(*this, {.file = "image/treasure/bg.png",
                         .stretch = true,
                         .width = SIZE.width,
                         .height = SIZE.height,
                         .anchor = BOTTOM_LEFT});
    put<Picture>(*this, {.file = "image/treasure/circle.png", .x = SIZE.width / 2, .y = SIZE.height / 2});
    for (int box = 1; box <= std::ssize(_boxes); ++box) _boxes[box - 1] = makeBox(box, options);
    _openBox = put<Picture>(*this, {.file = "image/common/baoxiang_red_on.png"});
    closeAll();
}

TreasureBoard::Box TreasureBoard::makeBox(int box, const Options& options) {
    const Point place = placeOf(box);
    put<Picture>(*this, {.file = options.advanced ? "image/treasure/boxVipBg.png" : "image/treasure/boxBg.png",
                         .x = place.x,
                         .y = place.y - ISLAND_DROP});
    const auto chest =
        put<Picture>(*this, {.file = "image/common/baoxiang_red_off.png", .x = place.x, .y = place.y, .z = 1});
    chest->setName(join("chest", box));
    chest->onTouch([touched = options.touched, box](const Touch& touch) {
        if (touch.phase == Phase::Began && touch.takeTap()) touched(box);
        return true;
    });
    chest->setSwallow(false);
    return {chest, put<ItemCell>(*this, {.x = place.x, .y = place.y, .z = 1})};
}

void TreasureBoard::closeAll() {
    _openBox->setVisible(false);
    for (const Box& box : _boxes) {
        box.chest->setVisible(true);
        box.item->setVisible(false);
    }
}

void TreasureBoard::reveal(const std::vector<ItemInfo>& contents, int chosen) {
    closeAll();
    for (int box = 1; box <= std::ssize(_boxes) && box <= std::ssize(contents); ++box) {
        const auto& [chest, item] = _boxes[box - 1];
        chest->setVisible(false);
        item->setItemDatas(contents[box - 1].itemId, contents[box - 1].count);
        item->setVisible(box != chosen);
        if (box != chosen) continue;
        _openBox->setPosition(placeOf(box));
        _openBox->setVisible(true);
    }
}

}  // namespace ovri
