#pragma once

#include <optional>

#include "engine/geometry.h"

union SDL_Event;

namespace ovri {

/// What the keyboard, the input method or the clipboard asks of the line being edited.
struct Keystroke {
    enum class Kind {
        Insert,
        Compose,  // the input method's unfinished text, in place of the last one
        Left,
        Right,
        Home,
        End,
        Backspace,
        Delete,
        SelectAll,
        Copy,
        Cut,
        Enter,
    };

    Kind kind = Kind::Insert;
    String text;  // of Insert and Compose
};

std::optional<Keystroke> keystrokeOf(const SDL_Event& event);

// Without a window these do nothing.

/// Wakes the input method, which offers its choices beside `caret`, a world rectangle.
void startTyping(const Rect& caret);
void stopTyping();
void copyToClipboard(const String& text);

}  // namespace ovri
