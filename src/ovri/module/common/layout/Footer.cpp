/*
 * Lays out a bar of buttons and notes, placing the buttons first because the notes get the width
 * that is left beside them.
 */
#include "ovri/module/common/layout/Footer.h"

#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr double MIDDLE = 39, RIM = 22, LINE_PITCH = 28;

}  // namespace

Footer::Footer(const Options& options) {
    setSize({options.width > 0 ? options.width : display::width(), HEIGHT});
    setTouchEnabled(true);
    put<Picture>(*this, {.file = "image/common/bg1_tab_title.jpg", .anchor = BOTTOM_LEFT})->setFlipY(true);
    _buttons = put<ButtonRow>(*this, {.buttons = options.buttons, .gap = 12, .y = MIDDLE});
    setNotes(options.notes);
}

void Footer::setNotes(const std::vector<String>& notes) {
    _buttons->setAnchor(notes.empty() ? CENTER : CENTER_RIGHT);
    _buttons->setX(notes.empty() ? width() / 2 : width() - RIM);
    // Now and not in the next frame: the notes below read the row's box.
    _buttons->arrange();

    // Centres the lines on MIDDLE: two notes begin at 81, one pitch too high, and land at 53 and
    // 25.
    double y = MIDDLE + LINE_PITCH * (static_cast<double>(notes.size()) + 1) / 2;
    fillCells(
        _notes, notes,
        [this](int line) { return put<Text>(*this, {.style = line == 0 ? Text::BODY : Text::MUTED, .x = RIM}); },
        [&](Text& text, const String& note) {
            // The note begins at RIM, so it ends 11 before the buttons.
            text.setSize({_buttons->box().x - 1.5 * RIM, 0});
            text.setText(note);
            text.setY(y -= LINE_PITCH);
        });
}

}  // namespace ovri
