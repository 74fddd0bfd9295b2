#include "engine/inputreader.h"

namespace ovri {
namespace {

/// All but the first come only on phones.
constexpr std::pair<SDL_EventType, AppEvent> APP_EVENTS[] = {
    {SDL_QUIT, AppEvent::Exit},
    {SDL_APP_TERMINATING, AppEvent::Exit},
    {SDL_APP_LOWMEMORY, AppEvent::MemoryWarning},
    {SDL_APP_WILLENTERBACKGROUND, AppEvent::Background},
    {SDL_APP_DIDENTERFOREGROUND, AppEvent::Foreground},
};

Point mirrored(Point at, Size screen) {
    return screen.centre() * 2 - at;
}

bool isBackKey(const SDL_KeyboardEvent& key) {
    return key.type == SDL_KEYDOWN && !key.repeat && (key.keysym.sym == SDLK_ESCAPE || key.keysym.sym == SDLK_AC_BACK);
}

}  // namespace

void InputReader::read(const SDL_Event& event, const View& view, std::vector<Input>& inputs) {
    const auto place = [&](const auto& mouse) { return view.toWorld({1.0 * mouse.x, 1.0 * mouse.y}); };
    if (auto stroke = keystrokeOf(event)) inputs.push_back(std::move(*stroke));
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) return;
            return readMouse(event.button.state ? Phase::Began : Phase::Ended, place(event.button), view, inputs);
        case SDL_MOUSEMOTION: return readMouse(Phase::Moved, place(event.motion), view, inputs);
        case SDL_MOUSEWHEEL: inputs.push_back(WheelInput{_mouse, event.wheel.preciseY}); return;
        case SDL_FINGERDOWN: return readFinger(Phase::Began, event.tfinger, view, inputs);
        case SDL_FINGERMOTION: return readFinger(Phase::Moved, event.tfinger, view, inputs);
        case SDL_FINGERUP: return readFinger(Phase::Ended, event.tfinger, view, inputs);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (isBackKey(event.key)) inputs.push_back(AppEvent::BackKey);
            _controlDown = event.key.keysym.mod & KMOD_CTRL;
            return followControlKey(view, inputs);
    }
    // The system may keep the end of a touch that a call has cut short.
    if (event.type == SDL_APP_WILLENTERBACKGROUND) _fingers.fill(std::nullopt);
    for (const auto& [type, appEvent] : APP_EVENTS) {
        if (event.type == type) inputs.push_back(appEvent);
    }
}

void InputReader::readMouse(Phase phase, Point at, const View& view, std::vector<Input>& inputs) {
    _mouse = at;
    if (phase != Phase::Began && !_mouseDown) return;
    _mouseDown = phase != Phase::Ended;
    // The mirrored finger comes after the first and leaves before it.
    if (phase == Phase::Ended) followControlKey(view, inputs);
    inputs.push_back(TouchInput{phase, at});
    if (_mirroring) inputs.push_back(TouchInput{Phase::Moved, mirrored(at, view.screen), 1});
    followControlKey(view, inputs);
}

void InputReader::followControlKey(const View& view, std::vector<Input>& inputs) {
    const bool wanted = _mouseDown && _controlDown;
    if (std::exchange(_mirroring, wanted) == wanted) return;
    inputs.push_back(TouchInput{wanted ? Phase::Began : Phase::Ended, mirrored(_mouse, view.screen), 1});
}

void InputReader::readFinger(Phase phase, const SDL_TouchFingerEvent& event, const View& view,
                             std::vector<Input>& inputs) {
    // A touch pad reports its fingers too, but it is the mouse that they move.
    if (SDL_GetTouchDeviceType(event.touchId) > SDL_TOUCH_DEVICE_DIRECT) return;
    const auto id = std::optional(event.fingerId), free = decltype(id){};
    auto slot = std::ranges::find(_fingers, id);
    if (slot == _fingers.end() && phase == Phase::Began) slot = std::ranges::find(_fingers, free);
    if (slot == _fingers.end()) return;
    *slot = phase == Phase::Ended ? std::nullopt : id;
    const Point at = view.toWorld({event.x * view.window.width, event.y * view.window.height});
    inputs.push_back(TouchInput{phase, at, static_cast<int>(slot - _fingers.begin())});
}

}  // namespace ovri
