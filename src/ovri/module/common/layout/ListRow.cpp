/*
 * Draws a list row of icon, title, detail and button, and shares its width among them. _sideWidth,
 * the width taken at the right, and _hasUnder record what is claimed, and fitTexts() sizes title
 * and detail to the rest. Whatever changes one of these, or the note, must call fitTexts()
 * afterwards.
 */
#include "ovri/module/common/layout/ListRow.h"

#include "ovri/data/ItemTables.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr double WELL_WIDTH = 117, ICON_SIDE = 80, RIM = 16;
// From the top.
constexpr double TITLE_LINE = 27, DETAIL_TOP = 45;
// From the bottom.
constexpr double UNDER_LINE = 24, UNDER_TOP = 38, TEXT_BOTTOM = 8, LOW_BUTTON = 37;

}  // namespace

ListRow::ListRow(const Options& options) : _tappable(options.tapped) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER);
    setSize({options.width > 0 ? options.width : WIDTH, options.height > 0 ? options.height : HEIGHT});
    put<Picture>(*this, {.file = options.well ? "#common/bg7.png" : "#common/bg3.png",
                         .insets = options.well ? CELL_SCALE9_1 : CELL_SCALE9_2,
                         .width = width(),
                         .height = height(),
                         .anchor = BOTTOM_LEFT,
                         .z = -1});
    const double left = options.well ? WELL_WIDTH + RIM : RIM + 4;
    _title = put<Text>(*this, {.text = options.title, .style = Text::NAME, .x = left, .fromTop = TITLE_LINE});
    _detail = put<Text>(*this, {.text = options.detail, .wrap = true, .x = left, .fromTop = DETAIL_TOP});
    if (options.button) {
        _button = put<UIPushButton>(*this, *options.button);
        // sideCentre() below reads it, so it must be set first.
        _sideWidth = _button->getButtonSize().width;
        _button->setPosition({sideCentre(), height() / 2});
    }
    if (!options.icon.empty()) setIcon(options.icon);
    if (options.tapped) onTap(*this, {.press = Press::Shrink}, options.tapped);
    fitTexts();
}

void ListRow::setIcon(std::string_view file) {
    if (!_icon) _icon = putIcon<Picture>();
    if (file.empty() || !_icon->setPicture(file)) _icon->clearPicture();
    // Shrinks but does not enlarge: a picture 160 wide gets 0.5, one of 40 stays at 1.
    _icon->setScale(ICON_SIDE / std::max({ICON_SIDE, _icon->width(), _icon->height()}));
}

void ListRow::setNote(String note) {
    if (!_note) {
        // Worked out once, when the note is made, so an aside that takes the place of a button
        // must be put in earlier.
        const double right = width() - RIM - (_sideWidth > 0 ? _sideWidth + RIM : 0);
        _note = put<Text>(*this, {.style = Text::MUTED, .align = Align::Right, .x = right, .fromTop = TITLE_LINE});
    }
    _note->setText(std::move(note));
    fitTexts();
}

void ListRow::showItem(Int64 itemId, std::optional<Int64> amount) {
    // In a tappable row the icon takes no clicks of its own; the tap belongs to the row.
    if (!_item) _item = putIcon<ItemCell>({.isNum = amount.has_value(), .canClick = !_tappable});
    const auto* item = row<DaoJbiaoCfg>(itemId);
    if (!item) _item->clear();
    _item->setItemDatas(itemId, amount.value_or(1));
    setTitle(itemTitle(itemId), itemColour(itemId));
    setDetail(item ? item->descStr : "", WHITE);  // to which descriptions return after an emphasis
}

void ListRow::setButton(const char* skin, const String& text) {
    _button->setButtonImageAll(skin);
    _button->setButtonLabelString(text);
}

Point ListRow::wellCentre() const {
    return {WELL_WIDTH / 2 + 0.5, height() / 2};
}

double ListRow::sideCentre() const {
    return width() - RIM + 2 - _sideWidth / 2;
}

Point ListRow::makeRoomAside() {
    if (_button) {
        // Lowers the button to free the space above it: at a height of 110 it stands at 37 and the
        // aside at 85.
        _button->setY(LOW_BUTTON + (height() - HEIGHT) / 2);
        return {sideCentre(), _button->y() + 48};
    }
    // A row without a button reserves the width of BUTTON_SIZE_3, whatever the aside's own width.
    _sideWidth = BUTTON_SIZE_3.width;
    fitTexts();
    return {sideCentre(), height() / 2};
}

Point ListRow::makeRoomUnder() {
    _hasUnder = true;
    fitTexts();
    return {_detail->x(), UNDER_LINE};
}

void ListRow::fitTexts() {
    // A row 630 wide with the well and a button 120 wide leaves 630 - 133 - 16 - 128 = 353.
    const double room = width() - _title->x() - RIM - (_sideWidth > 0 ? _sideWidth + RIM / 2 : 0);
    const double noteWidth = _note && _note->width() > 0 ? _note->width() + RIM : 0;
    _title->setSize({room - noteWidth, 0});
    // At a height of 110 the detail gets 57, or 27 when something stands under it.
    _detail->setSize({room, height() - DETAIL_TOP - (_hasUnder ? UNDER_TOP : TEXT_BOTTOM)});
}

}  // namespace ovri
