#include "engine/device.h"

#include <unistd.h>

#include "engine/cardrenderer.h"
#include "engine/inputreader.h"
#include "engine/log.h"
#include "engine/painter.h"

namespace ovri {
namespace {

/// The frame, made smaller where the display has no room for it and a title bar.
Size fittedToDisplay(Size frame) {
    constexpr int TITLE_BAR = 48;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0 || room.h <= TITLE_BAR) return frame;
    return frame * std::min({1.0, room.w / frame.width, (room.h - TITLE_BAR) / frame.height});
}

/// Where it cannot reach the display, SDL falls back on a driver that shows nothing.
bool blindUnasked() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return (driver == "offscreen" || driver == "dummy") && !SDL_GetHint(SDL_HINT_VIDEODRIVER);
}

/// Without a card, OpenGL is a large library that draws in software: it takes a third of a second to load, and
/// four times the work of our own renderer for every frame. A driver that the user names is tried in any case.
bool worthTryingTheCard() {
    if (SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return true;
    return std::ranges::any_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/dxg"},
                               [](const char* device) { return ::access(device, F_OK) == 0; });
}

int whole(double value) {
    return static_cast<int>(std::lround(value));
}

}  // namespace

/// Keeps SDL's video running.
struct Device::Video {
    Video() {
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
        SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // the window's surface serves only without a card
        running = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    }
    ~Video() {
        if (running) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    bool running;
};

bool hasDisplay() {
    // No trial connection: an X server restarts when its last client leaves, and would turn the real one away.
    if (SDL_GetPlatform() != std::string_view("Linux")) return true;
    return std::ranges::any_of(std::array{"DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER"}, [](const char* name) {
        const char* value = SDL_getenv(name);
        return value && *value;
    });
}

Device::Device(const Engine::Options& options) : _window(nullptr, SDL_DestroyWindow), _frameSize(options.frame) {
    if (!options.window) return;
    _video = std::make_unique<Video>();
    if (_video->running && blindUnasked()) throw Error("cannot open a window: the display does not answer");
    if (_video->running) {
        const Size size = fittedToDisplay(options.frame);
        _window.reset(SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                       whole(size.width), whole(size.height),
                                       SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE | SDL_WINDOW_HIDDEN));
    }
    if (!_window) throw Error(String("cannot open a window: ") + SDL_GetError());
    if (worthTryingTheCard()) _card = CardRenderer::open(_window.get());
    SDL_ShowWindow(_window.get());  // only now, since SDL may have made it anew for the card
    _reader = std::make_unique<InputReader>();
    _frameSize = {1.0 * output().width, 1.0 * output().height};
    SDL_StopTextInput();  // until an entry line opens: an input method would swallow Esc, a phone show its keys
}

Device::~Device() = default;

std::vector<Input> Device::pump(Size screen) {
    if (!_window) return {};
    int width = 0, height = 0;
    SDL_GetWindowSize(_window.get(), &width, &height);
    const Transform pointsToPixels{.a = 1.0 * output().width / width, .d = 1.0 * output().height / height};
    const InputReader::View view{{1.0 * width, 1.0 * height}, screen, toPixels(screen).inverted() * pointsToPixels};

    std::vector<Input> inputs;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        const bool contextLost = event.type == SDL_RENDER_DEVICE_RESET;
        const bool uncovered = event.type == SDL_WINDOWEVENT && (event.window.event == SDL_WINDOWEVENT_EXPOSED ||
                                                                 event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED);
        if (contextLost && _card) _card->forgetTextures();
        _outdated = _outdated || contextLost || uncovered;
        _reader->read(event, view, inputs);
    }
    return inputs;
}

PixelRect Device::output() const {
    PixelRect area{0, 0, whole(_frameSize.width), whole(_frameSize.height)};
    if (_card) SDL_GetWindowSizeInPixels(_window.get(), &area.width, &area.height);
    if (_window && !_card) SDL_GetWindowSize(_window.get(), &area.width, &area.height);
    return area;
}

Transform Device::toPixels(Size screen) const {
    const PixelRect area = output();
    const double scale = std::min(area.width / screen.width, area.height / screen.height);
    const double left = std::round((area.width - screen.width * scale) / 2);
    const double bottom = std::round((area.height + screen.height * scale) / 2);
    return {.a = scale, .d = -scale, .tx = left, .ty = bottom};
}

Renderer& Device::render(Size screen, const Scene& scene) {
    Renderer& renderer = _card ? static_cast<Renderer&>(*_card) : _software;
    renderer.begin(output());
    Painter painter(renderer, toPixels(screen), output());
    painter.pushClip({0, 0, screen.width, screen.height});
    scene(painter);
    return renderer;
}

void Device::show(Size screen, const Scene& scene) {
    Renderer& renderer = render(screen, scene);
    const bool everything = std::exchange(_outdated, false);
    if (_card) return _card->present();
    const Bitmap& picture = renderer.read();
    if (_window) copyToWindow(picture, everything ? std::vector{picture.area()} : _software.painted());
}

const Bitmap& Device::capture(Size screen, const Scene& scene) {
    _outdated = hasWindow();
    return render(screen, scene).read();
}

void Device::copyToWindow(const Bitmap& bitmap, const std::vector<PixelRect>& parts) {
    SDL_Surface* surface = SDL_GetWindowSurface(_window.get());
    if (!surface) return logOnce(String("cannot draw into the window: ") + SDL_GetError());
    std::vector<SDL_Rect> copied;
    for (const PixelRect& part : parts) {
        const auto [x, y, width, height] = part.intersected({0, 0, surface->w, surface->h});
        if (width <= 0 || height <= 0) continue;
        void* const target =
            static_cast<UInt8*>(surface->pixels) + y * surface->pitch + x * surface->format->BytesPerPixel;
        SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_XRGB8888, bitmap.row(y) + x, bitmap.width * sizeof(Pixel),
                          surface->format->format, target, surface->pitch);
        copied.push_back({x, y, width, height});
    }
    if (!copied.empty()) SDL_UpdateWindowSurfaceRects(_window.get(), copied.data(), static_cast<int>(copied.size()));
}

}  // namespace ovri
