/*
 * Builds the parts that the cards share: plate, logo, two lines of text and a button. A derived
 * card passes in what differs and later fills the lines through show; until then they are empty.
 */
#include "ovri/module/commanderModule/view/DetailsCell.h"

#include "ovri/module/common/Decor.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/onTap.h"

namespace ovri {

DetailsCell::DetailsCell(const Options& options, const String& logo, const UIPushButton::Options& key, Callback tapped)
    : Node(options) {
    constexpr double MIDDLE = WIDTH / 2, ROOM = WIDTH - 24;
    setSize({WIDTH, HEIGHT});
    const auto plate = putPlate(*this, {WIDTH, HEIGHT});
    // Without a handler the plate gets no tap at all, and only the button responds.
    if (tapped) onTap(plate, {}, std::move(tapped));
    put<Picture>(*this, {.file = logo, .x = MIDDLE, .y = 186});
    _title = put<Text>(*this, {.style = Text::NAME, .align = Align::Centre, .x = MIDDLE, .y = 118, .width = ROOM});
    _troops = put<Text>(*this, {.align = Align::Centre, .x = MIDDLE, .y = 90, .width = ROOM});
    _button = put<UIPushButton>(*this, key);
    // Set after creation, so it overrides a position given in the key's options.
    _button->setPosition({MIDDLE, 42});
}

void DetailsCell::show(String title, Int64 troops) {
    _title->setText(std::move(title));
    _troops->setText(getLang("commander_troopsPlus_text", troops));
}

}  // namespace ovri
