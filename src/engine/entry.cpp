/*
 * Shows a text in a label and lets the player change it in an EntryLine, which a tap opens in the
 * engine's scene. While that is open, _line is set and the label hidden; the result comes back
 * through endEntry(). Changes of text, placeholder, size or state end in refresh(), which lays out
 * the label again.
 */
#include "engine/entry.h"

#include <limits>

#include "engine/app.h"
#include "engine/entryline.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr double INSET = 8;  // keeps the text off the edge of a background of the same size
constexpr double ABOVE_ALL_LAYERS = std::numeric_limits<double>::max();

}  // namespace

EditBox::EditBox(const Options& options)
    : _text(options.text),
      _placeholder(options.placeholder),
      _textColour(options.colour),
      _placeholderColour(options.placeholderColour),
      _align(options.align),
      _mask(options.secret ? options.passwordChar : ""),
      _edit(options.edit),
      _label(put<Label>(*this, {.size = options.size})) {
    setAnchor(CENTER);
    setCascade(true);
    refresh();
    // The first refresh() has given the label its text, so its width can be measured here;
    // setSize() then places it.
    setSize({options.width > 0 ? options.width : _label->width() + 2 * INSET,
             options.height > 0 ? options.height : lineHeight(options.size) + 2 * INSET});
    onTouch([this](const Touch& touch) {
        const bool tapped = touch.phase == Phase::Ended && !touch.scrolled() && worldBox().contains(touch.at);
        if (tapped && touch.takeTap()) beginEntry();
        return true;
    });
}

void EditBox::setText(String text) {
    _text = std::move(text);
    refresh();
}

void EditBox::setPlaceholder(String placeholder) {
    _placeholder = std::move(placeholder);
    refresh();
}

void EditBox::setSize(Size size) {
    Node::setSize(size);
    refresh();
}

void EditBox::beginEntry() {
    if (_line || !inScene()) return;
    if (EntryLine* other = EntryLine::current()) other->confirm();
    report(EditEvent::Began);
    if (!inScene() || entryIsOpen()) return;  // the handler had other plans

    _line = make<EntryLine>(EntryLine::Options{.text = _text,
                                               .placeholder = _placeholder,
                                               .mask = _mask,
                                               .near = worldBox().centre().y,
                                               .done = bind([this, before = _text](std::optional<String> text) {
                                                   // A text left as it was counts as none, so Changed
                                                   // is not reported.
                                                   endEntry(text == before ? std::nullopt : text);
                                               })});
    engine().scene().add(_line, ABOVE_ALL_LAYERS);
    refresh();
}

void EditBox::endEntry(std::optional<String> text) {
    // Cleared before anything is reported, so the label is back and a handler may open the next
    // entry.
    _line = nullptr;
    setText(text.value_or(_text));
    if (text) report(EditEvent::Changed);
    report(EditEvent::Ended);
    report(EditEvent::Return);
}

void EditBox::onExit() {
    // The line was added to the engine's scene, not to this box, so it has to be removed
    // separately.
    if (const auto line = std::exchange(_line, nullptr)) line->remove();
    refresh();
}

void EditBox::report(EditEvent event) {
    // Calls a copy, which stays alive even if the handler ends this box.
    if (const auto handler = _edit) guarded([&] { handler(event); });
}

void EditBox::refresh() {
    _label->setVisible(!_line);
    _label->setText(_text.empty() ? _placeholder : masked(_text, _mask));
    _label->setColour(_text.empty() ? _placeholderColour : _textColour);

    // A text that is too long shows its beginning.
    const double room = std::max(0.0, width() - 2 * INSET);
    _label->setAnchor(CENTER_LEFT);
    // With a width of 200, a label of 84 and a share of 0.5, room is 184 and the label starts at 8
    // + 50 = 58.
    _label->setPosition({INSET + std::max(0.0, room - _label->width()) * shareBefore(_align), height() / 2});
    setClip(Rect{0, 0, width(), height()});
}

bool entryIsOpen() {
    return EntryLine::current() != nullptr;
}

}  // namespace ovri
