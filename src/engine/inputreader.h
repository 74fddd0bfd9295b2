#pragma once

#include <SDL.h>

#include <array>
#include <vector>

#include "engine/app.h"

namespace ovri {

/// Turns SDL's events into the engine's. The mouse is finger 0; while Ctrl is held, finger 1 mirrors it at the centre
/// of the screen. Real fingers take the lowest free number.
class InputReader {
public:
    struct View {
        Size window;        // in the units of the mouse
        Size screen;        // in design units
        Transform toWorld;  // from the one to the other
    };

    void read(const SDL_Event& event, const View& view, std::vector<Input>& inputs);

private:
    static constexpr std::size_t FINGERS = 5;

    void readMouse(Phase phase, Point at, const View& view, std::vector<Input>& inputs);
    /// Lets the mirrored finger join or leave as Ctrl and the mouse button have it.
    void followControlKey(const View& view, std::vector<Input>& inputs);
    void readFinger(Phase phase, const SDL_TouchFingerEvent& event, const View& view, std::vector<Input>& inputs);

    Point _mouse;
    bool _mouseDown = false;
    bool _controlDown = false;
    bool _mirroring = false;
    std::array<std::optional<SDL_FingerID>, FINGERS> _fingers;
};

}  // namespace ovri
