/*
 * Keeps the text being typed in two halves around the caret, with an input method's unfinished
 * text between them, and shows it in a bar above the shaded scene. Keystrokes and taps change
 * these strings first; refresh() then lays out label, selection, underline and caret from them
 * alone. Confirming, entering a whole text and backing out all end in finish(), which closes the
 * line before it passes on the result.
 */
#include "engine/entryline.h"

#include <algorithm>

#include "engine/app.h"
#include "engine/picture.h"

namespace ovri {
namespace {

using Kind = Keystroke::Kind;

constexpr Colour INK = rgb(0x0a1014), WELL = rgb(0x10191f), STEEL = rgb(0x2c3b45), PLATE = rgb(0x465a67),
                 BRASS = rgb(0xd09f45), GOLD = rgb(0xf2c14e), BLUE = rgb(0x3279ad), TEXT = rgb(0xe5fcf8),
                 MUTED = rgb(0x7589a0);
constexpr double SHADE = 150;

constexpr double BAR_HEIGHT = 92, MARGIN = 16, FIELD_HEIGHT = 56, KEY_WIDTH = 84, PADDING = 12;
constexpr double FONT_SIZE = 26, CARET_WIDTH = 2, CARET_HEIGHT = 32;
constexpr double BLINK_SECONDS = 0.53;

/// Pasted texts may hold anything: line breaks become blanks, other control characters and bad bytes are dropped.
String oneLine(std::string_view text) {
    String line;
    for (const auto& [code, bytes] : characters(text)) {
        // A carriage return matches neither branch, so "a\r\nb" becomes "a b" with a single blank.
        if (code == '\n' || code == '\t') {
            line += ' ';
        } else if (code >= ' ' && code != 0x7f && code != REPLACEMENT_CHARACTER) {
            line += bytes;
        }
    }
    return line;
}

// Cuts off a whole character with all its bytes, so no UTF-8 sequence is split. An empty text
// gives an empty result, which makes Right and Delete harmless at the end.
String takeFirst(String& text) {
    String first(text.empty() ? "" : characters(text).front().bytes);
    text.erase(0, first.size());
    return first;
}

String takeLast(String& text) {
    String last(text.empty() ? "" : characters(text).back().bytes);
    text.resize(text.size() - last.size());
    return last;
}

Ref<Node> putBlock(Node& parent, const Rect& at, Colour colour) {
    return put<ColourLayer>(parent, {.colour = colour, .x = at.x, .y = at.y, .width = at.width, .height = at.height});
}

/// It needs no touch of its own: a tap anywhere outside the field confirms.
void putConfirmKey(Node& bar, const Rect& at) {
    putBlock(bar, at.grown(1), INK);
    const auto key = put<GradientLayer>(
        bar, {.from = GOLD, .to = BRASS, .x = at.x, .y = at.y, .width = at.width, .height = at.height});
    put<Label>(key, {.text = "确定", .size = 22, .colour = rgb(0x323131), .x = at.width / 2, .y = at.height / 2});
}

}  // namespace

String masked(std::string_view text, std::string_view mask) {
    if (mask.empty()) return String(text);
    String dots;
    // Counts characters, not bytes: "añb" has four bytes but gives three masks.
    for (std::size_t left = characters(text).size(); left > 0; --left) dots += mask;
    return dots;
}

EntryLine::EntryLine(const Options& options) : _before(options.text), _mask(options.mask), _done(options.done) {
    // Near the box that is being edited, but in the upper half, which a phone's keyboard leaves free.
    const double screen = screenSize().height;
    // Heights grow upwards. On a screen 640 high, a box at 100 puts the middle at (640 + 92) / 2 =
    // 366, so the bar's lower edge is at 320, half the height. A box at 620 is held at 594, where
    // the bar touches the top.
    buildBar(std::min(std::max(options.near, (screen + BAR_HEIGHT) / 2), screen - BAR_HEIGHT / 2));
    _placeholder->setText(options.placeholder);
    onTouch([this](const Touch& touch) { return touched(touch); });
}

// Looks at the topmost child of the scene only; a line covered by another layer is not found.
EntryLine* EntryLine::current() {
    const auto& layers = engine().scene().children();
    return layers.empty() ? nullptr : dynamic_cast<EntryLine*>(layers.back().get());
}

void EntryLine::buildBar(double middle) {
    const double width = screenSize().width;
    put<ColourLayer>(*this, {.colour = INK, .opacity = SHADE});
    const auto bar = put<GradientLayer>(
        *this, {.from = PLATE, .to = STEEL, .y = middle - BAR_HEIGHT / 2, .width = width, .height = BAR_HEIGHT});
    for (const double y : {0.0, BAR_HEIGHT - 2}) putBlock(*bar, {0, y, width, 2}, BRASS);

    // Three margins: left of the field, between field and key, and right of the key. At width 960
    // the field is 828 wide and ends at 844, and the key reaches from 860 to 944.
    const Rect well{MARGIN, (BAR_HEIGHT - FIELD_HEIGHT) / 2, width - 3 * MARGIN - KEY_WIDTH, FIELD_HEIGHT};
    putConfirmKey(*bar, {well.right() + MARGIN, well.y, KEY_WIDTH, well.height});
    putBlock(*bar, well.grown(1), INK);
    _field = putBlock(*bar, well, WELL);
    // refresh() reads the width of this clip back as the room for the text.
    _field->setClip(Rect{PADDING, 0, well.width - 2 * PADDING, well.height});

    const Rect caret{0, -CARET_HEIGHT / 2, CARET_WIDTH, CARET_HEIGHT};
    // The strip's origin is the left end of the text, so its children and moveCaretTo() measure x
    // from there.
    _strip = put<Node>(_field, {.x = PADDING, .y = FIELD_HEIGHT / 2});
    _selection = putBlock(*_strip, caret, BLUE);
    _underline = putBlock(*_strip, caret, GOLD);
    _placeholder =
        put<Label>(_strip, {.size = FONT_SIZE, .colour = MUTED, .x = 2 * CARET_WIDTH, .anchor = CENTER_LEFT});
    _label = put<Label>(_strip, {.size = FONT_SIZE, .colour = TEXT, .anchor = CENTER_LEFT});
    _caret = putBlock(*_strip, caret, GOLD);
}

// Where the touch began decides: a drag that leaves the field still moves the caret and does not
// confirm. While a text is being composed, the caret stays put, since the unfinished text sits
// between the halves.
bool EntryLine::touched(const Touch& touch) {
    const Rect field = _field->worldBox();
    if (!field.contains(touch.start)) {
        if (touch.phase == Phase::Ended) confirm();
    } else if (!touch.over() && _composed.empty()) {
        moveCaretTo(_strip->toLocal(touch.at).x);
    }
    return true;
}

void EntryLine::press(const Keystroke& stroke) {
    const bool writes = stroke.kind == Kind::Insert || stroke.kind == Kind::Compose;
    if (!writes && !_composed.empty()) return;  // the keys belong to the input method
    if (stroke.kind == Kind::Enter) return confirm();
    // Both keys take the whole text, selected or not. A secret is not copied, though Cut still
    // erases it.
    if ((stroke.kind == Kind::Copy || stroke.kind == Kind::Cut) && _mask.empty()) copyToClipboard(_before + _after);
    if (stroke.kind == Kind::Copy) return;

    // Text that arrives replaces a selection, but an empty composition leaves it alone.
    const bool erases = stroke.kind == Kind::Backspace || stroke.kind == Kind::Delete || !stroke.text.empty();
    const bool wasSelected = std::exchange(_allSelected, stroke.kind == Kind::SelectAll);
    // With "abc" selected, typing "x" first empties both halves, then inserts, which leaves "x".
    // Backspace finds nothing more to take.
    if (wasSelected && erases) edit({Kind::Cut});
    // SelectAll has put the caret at the end, so a plain Left would move it by one character
    // instead of to the start of the selection.
    edit(wasSelected && stroke.kind == Kind::Left ? Keystroke{Kind::Home} : stroke);
    refresh();
}

void EntryLine::edit(const Keystroke& stroke) {
    // Whatever comes next replaces the unfinished text: a new composition takes its place, and any
    // other edit drops it.
    _composed = stroke.kind == Kind::Compose ? oneLine(stroke.text) : "";
    switch (stroke.kind) {
        case Kind::Insert: _before += oneLine(stroke.text); break;
        case Kind::Left: _after.insert(0, takeLast(_before)); break;
        case Kind::Right: _before += takeFirst(_after); break;
        case Kind::Home: _after.insert(0, std::exchange(_before, {})); break;
        case Kind::End:
        case Kind::SelectAll: _before += std::exchange(_after, {}); break;
        case Kind::Backspace: takeLast(_before); break;
        case Kind::Delete: takeFirst(_after); break;
        case Kind::Cut: _before = _after = ""; break;
        default: break;
    }
}

void EntryLine::moveCaretTo(double x) {
    const String text = _before + _after;
    std::size_t place = 0;
    for (const Character& character : characters(text)) {
        const double width = textWidth(masked(character.bytes, _mask), FONT_SIZE);
        // The caret goes to the nearer edge of a character. With three characters 10 wide and x =
        // 17, two are passed, leaving 7 and then -3, so it lands after the second.
        if (x < width / 2) break;
        x -= width;
        place += character.bytes.size();
    }
    _before = text.substr(0, place);
    _after = text.substr(place);
    _allSelected = false;
    refresh();
}

void EntryLine::refresh() {
    _label->setText(masked(_before + _composed + _after, _mask));
    _placeholder->setVisible(_label->text().empty());
    _selection->setSize({_label->width(), CARET_HEIGHT});
    _selection->setVisible(_allSelected);
    _underline->setX(textWidth(masked(_before, _mask), FONT_SIZE));
    _underline->setSize({textWidth(masked(_composed, _mask), FONT_SIZE), CARET_WIDTH});
    _underline->setVisible(!_composed.empty());

    // The underline starts where _before ends and spans the composed text, so its right end is the
    // caret.
    const double caret = _underline->x() + _underline->width();
    const double room = _field->clip()->width - CARET_WIDTH;
    // Keeps the present slide while the caret is in sight and otherwise moves just far enough.
    // With room 200, a caret at 250 slides the strip by 50; going back to 100 leaves it at 50.
    const double slid = std::clamp(PADDING - _strip->x(), caret - room, caret);
    // After deletions this pulls the text back, so that no gap stays at the right while characters
    // are hidden at the left.
    _strip->setX(PADDING - std::clamp(slid, 0.0, std::max(0.0, _label->width() - room)));

    _caret->setX(caret);
    // Each change restarts the blinking with a visible caret; the stopped action may have left it
    // hidden.
    _caret->stopAll();
    _caret->setVisible(true);
    _caret->run(forever(sequence({wait(BLINK_SECONDS), hide(), wait(BLINK_SECONDS), show()})));
    startTyping(_caret->worldBox());
}

void EntryLine::enter(std::string_view text) {
    finish(oneLine(text));
}

void EntryLine::finish(std::optional<String> text) {
    // remove() may destroy this object, so the callback is moved to the stack first and no member
    // is used afterwards.
    const auto done = std::move(_done);
    remove();
    done(std::move(text));
}

}  // namespace ovri
