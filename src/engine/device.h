#pragma once

#include <vector>

#include "engine/app.h"
#include "engine/softrenderer.h"

struct SDL_Window;

namespace ovri {

class CardRenderer;
class InputReader;
class Painter;

/// Where the picture goes and the player's input comes from: a window, or memory and nobody.
class Device {
public:
    using Scene = std::function<void(Painter&)>;

    /// Throws if a window is asked for and none can be opened.
    explicit Device(const Engine::Options& options);
    ~Device();

    bool hasWindow() const { return _window != nullptr; }
    /// In pixels, as it was opened. A window that is resized later shows the same screen, fitted in.
    Size frameSize() const { return _frameSize; }

    /// What the player has done since the last time, on a screen of that design size.
    std::vector<Input> pump(Size screen);
    /// Whether the window needs show() even for a scene that has not changed since it was last painted.
    bool outdated() const { return _outdated; }

    void show(Size screen, const Scene& scene);
    /// Draws without showing.
    const Bitmap& capture(Size screen, const Scene& scene);
    /// The way of the world into the pixels of the output.
    Transform toPixels(Size screen) const;

private:
    struct Video;

    PixelRect output() const;
    Renderer& render(Size screen, const Scene& scene);
    void copyToWindow(const Bitmap& bitmap, const std::vector<PixelRect>& parts);

    std::unique_ptr<Video> _video;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> _window;
    std::unique_ptr<CardRenderer> _card;
    std::unique_ptr<InputReader> _reader;
    SoftRenderer _software;
    Size _frameSize;
    bool _outdated = false;
};

}  // namespace ovri
