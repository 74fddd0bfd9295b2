/*
 * Turns SDL events into keystrokes for a line being edited, and drives SDL's text input and
 * clipboard. Typed characters arrive as text events, so a key press yields only an editing key or,
 * with Ctrl or the GUI key held, a shortcut. Everything that touches the window or the clipboard's
 * contents on request first checks that SDL's video subsystem is running.
 */
#include "engine/keyboard.h"

#include <SDL.h>

#include "engine/node.h"

namespace ovri {
namespace {

using Kind = Keystroke::Kind;

struct Binding {
    SDL_Keycode key;
    Kind kind;
};

constexpr Binding KEYS[] = {
    {SDLK_LEFT, Kind::Left},    {SDLK_RIGHT, Kind::Right},         {SDLK_HOME, Kind::Home},
    {SDLK_END, Kind::End},      {SDLK_BACKSPACE, Kind::Backspace}, {SDLK_DELETE, Kind::Delete},
    {SDLK_RETURN, Kind::Enter}, {SDLK_KP_ENTER, Kind::Enter},
};
constexpr Binding SHORTCUTS[] = {{SDLK_a, Kind::SelectAll}, {SDLK_c, Kind::Copy}, {SDLK_x, Kind::Cut}};

/// Takes over a text that SDL has allocated.
String adopted(char* text) {
    // The text is copied into the String before `owned` frees it on leaving; null gives an empty
    // text.
    const std::unique_ptr<char, decltype(&SDL_free)> owned(text, SDL_free);
    return text ? text : "";
}

std::optional<Keystroke> keystrokeOf(const SDL_Keysym& pressed) {
    const bool shortcut = pressed.mod & (KMOD_CTRL | KMOD_GUI);
    if (shortcut && pressed.sym == SDLK_v) return Keystroke{Kind::Insert, adopted(SDL_GetClipboardText())};
    // With a modifier held only the shortcuts are searched, so Ctrl+Left gives nothing.
    for (const auto& [key, kind] : shortcut ? std::span<const Binding>(SHORTCUTS) : KEYS) {
        if (key == pressed.sym) return Keystroke{kind};
    }
    return std::nullopt;
}

bool hasKeyboard() {
    return SDL_WasInit(SDL_INIT_VIDEO) != 0;
}

}  // namespace

std::optional<Keystroke> keystrokeOf(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN: return keystrokeOf(event.key.keysym);
        case SDL_TEXTINPUT: return Keystroke{Kind::Insert, event.text.text};
        case SDL_TEXTEDITING: return Keystroke{Kind::Compose, event.edit.text};
        case SDL_TEXTEDITING_EXT: return Keystroke{Kind::Compose, adopted(event.editExt.text)};
        default: return std::nullopt;
    }
}

void startTyping(const Rect& caret) {
    if (!hasKeyboard()) return;
    if (SDL_Window* window = SDL_GetKeyboardFocus()) {
        int width = 0;
        SDL_GetWindowSize(window, &width, nullptr);
        // World units to window points: 100 units on a screen 640 units wide, in a window of 960
        // points, give 150.
        const auto points = [&](double units) { return static_cast<int>(units * width / screenSize().width); };
        // SDL counts y downwards from the top edge, so the caret's top is taken from the screen's
        // height.
        const SDL_Rect place{points(caret.x), points(screenSize().height - caret.top()), 1, points(caret.height)};
        SDL_SetTextInputRect(&place);
    }
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
}

void stopTyping() {
    if (hasKeyboard()) SDL_StopTextInput();
}

void copyToClipboard(const String& text) {
    if (hasKeyboard()) SDL_SetClipboardText(text.c_str());
}

}  // namespace ovri
