#include "ovri/module/common/layout/Section.h"

#include "engine/picture.h"

namespace ovri {
namespace {

constexpr double HEAD_HEIGHT = 48, RIM = 16;

Margins paddingOf(const Section::Options& options) {
    Margins padding;
    padding.left = padding.right = Section::PADDING;
    padding.bottom = RIM;
    padding.top = options.title.empty() ? RIM : HEAD_HEIGHT + RIM;
    return padding;
}

}  // namespace

Section::Section(const Options& options)
    : Column({.name = options.name,
              .gap = options.gap,
              .align = options.align,
              .width = options.width > 0 ? options.width : WIDTH,
              .height = options.height},
             paddingOf(options)) {
    _plate = put<Picture>(*this, {.file = "#common/bg3.png", .insets = CELL_SCALE9_2, .anchor = BOTTOM_LEFT, .z = -1});
    _head = put<Node>(*this, {.z = 1});
    _head->setCascade(true);
    _head->setVisible(!options.title.empty());
    const double y = -HEAD_HEIGHT / 2 - 2, half = innerWidth() / 2;
    _title = put<Text>(_head, {.text = options.title, .style = Text::GOLD, .x = PADDING, .y = y, .width = half});
    _note = put<Text>(_head, {.text = options.note,
                              .style = Text::MUTED,
                              .align = Align::Right,
                              .x = width() - PADDING,
                              .y = y,
                              .width = half});
    put<Picture>(_head, {.file = "#common/line3.png",
                         .stretch = true,
                         .x = width() / 2,
                         .y = -HEAD_HEIGHT,
                         .width = width() - 2 * RIM,
                         .height = 1});
    arrange();
}

void Section::place(const std::vector<Member>& members) {
    Column::place(members);
    if (!_head) return;
    if (_plate->size() != size()) _plate->setSize(size());
    _head->setY(height());
}

}  // namespace ovri
