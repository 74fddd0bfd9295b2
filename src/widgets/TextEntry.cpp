/*
 * Puts a background behind an edit box, switches it as the box is enabled, disabled or typed into,
 * and trims changed text before the listener hears of it. The edit events drive this through
 * edited(), which reads pictures and callbacks from the stored options.
 */
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

String firstCharacters(std::string_view text, std::size_t count) {
    const auto all = characters(text);
    // Character views point into the text, so the distance to the first one left out is a byte
    // count and no character is split: three two-byte characters kept of five give 6.
    return String(all.size() > count ? text.substr(0, all[count].bytes.data() - text.data()) : text);
}

}  // namespace

TextEntry::TextEntry(const Options& options)
    : EditBox({.text = options.text,
               .placeholder = options.placeholder,
               .size = options.size,
               .colour = options.colour,
               .align = options.align,
               .secret = options.secret,
               .passwordChar = options.passwordChar,
               .width = options.width > 0 ? options.width : DEFAULT_SIZE.width,
               .height = options.height > 0 ? options.height : DEFAULT_SIZE.height}),
      _options(options),
      _background(put<Picture>(*this, {.file = options.background,
                                       .stretch = true,
                                       .width = width(),
                                       .height = height(),
                                       .anchor = BOTTOM_LEFT,
                                       .z = -1})) {
    setName(options.name);
    onEdit([this](EditEvent event) { edited(event); });
}

void TextEntry::setEnabled(bool enabled) {
    setTouchEnabled(enabled);
    showBackground(enabled ? _options.background : _options.disabledBackground);
}

void TextEntry::showBackground(const String& file) {
    // An empty name leaves the picture on show as it is.
    if (!file.empty()) _background->setPicture(file);
}

void TextEntry::edited(EditEvent event) {
    if (event == EditEvent::Began) {
        showBackground(_options.typingBackground);
        if (_options.began) _options.began();
    } else if (event == EditEvent::Changed) {
        // The cut comes before clean, so the length that clean returns is final.
        if (_options.maxLength > 0) setText(firstCharacters(getText(), _options.maxLength));
        if (_options.clean) setText(_options.clean(getText()));
        _options.changed(String(getText()));  // a copy, since the listener may empty the box
    } else if (event == EditEvent::Ended) {
        // A box disabled during typing keeps its disabled picture.
        if (touchEnabled()) showBackground(_options.background);
        _options.ended(String(getText()));
    }
}

}  // namespace ovri
