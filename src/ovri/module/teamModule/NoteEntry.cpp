/*
 * Takes a text of several lines through an entry box and shows it in a wrapping label while nobody
 * is typing. _options.text is the one lasting copy: the box borrows it when editing begins, and
 * take() replaces it when editing ends, then redraws and tells the owner.
 */
#include "ovri/module/teamModule/NoteEntry.h"

#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"

namespace ovri {
namespace {

// The rim is kept free beside and above the text, the other strip below it for the count: a field
// 230 high leaves 230 - 12 - 22 = 196 for the text.
constexpr double RIM = 12, COUNT_HEIGHT = 22;

}  // namespace

NoteEntry::NoteEntry(const Options& options) : _options(options) {
    setSize({options.width, options.height});
    setAnchor(CENTER);
    _box = put<TextEntry>(*this, {.name = options.name,
                                  .x = width() / 2,
                                  .y = height() / 2,
                                  .width = width(),
                                  .height = height(),
                                  .began =
                                      [this] {
                                          _box->setText(text());
                                          _shown->setVisible(false);
                                      },
                                  .ended = [this](const String& typed) { take(typed); }});
    _shown = put<Text>(*this, {.size = options.size,
                               .wrap = true,
                               .x = RIM,
                               .fromTop = RIM,
                               .width = width() - 2 * RIM,
                               .height = height() - RIM - COUNT_HEIGHT});
    _count =
        put<Text>(*this, {.style = Text::MUTED, .size = 16, .align = Align::Right, .x = width() - RIM, .y = RIM + 2});
    draw();
}

void NoteEntry::take(const String& typed) {
    // Cutting comes first, so the word check judges just the part that is kept.
    _options.text = checkSensitiveWord(cutText(typed, _options.maxLength).text);
    // The label takes over from here; text left in the box would appear a second time.
    _box->setText("");
    draw();
    // Called after the text is stored, so the owner hears the cut and filtered version, not what
    // was typed.
    _options.changed(text());
}

void NoteEntry::draw() {
    const bool blank = text().empty();
    _shown->setText(blank ? _options.placeholder : verbatim(text()), (blank ? Text::MUTED : Text::NAME).colour);
    _shown->setVisible(true);
    _count->setText(join(getStringNum(text()), "/", _options.maxLength));
}

}  // namespace ovri
