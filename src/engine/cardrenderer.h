#pragma once

#include <SDL.h>

#include "engine/renderer.h"
#include "engine/texture.h"

namespace ovri {

/// Draws into a window with the graphics card, through SDL. Shapes that share a texture go to it as one batch.
class CardRenderer : public Renderer {
public:
    using Handle = std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)>;

    /// Empty where the machine has no card that will do.
    static std::unique_ptr<CardRenderer> open(SDL_Window* window);

    explicit CardRenderer(SDL_Renderer* renderer);
    ~CardRenderer() override;

    void begin(PixelRect output) override;
    void drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) override;
    void drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) override;
    const Bitmap& read() override;
    void present();

    /// After a lost context: textures are copied to the card anew as they are drawn.
    void forgetTextures();

private:
    /// Null for a brush without texture, and where the card refuses it.
    SDL_Texture* handleOf(const Brush& brush);
    Handle upload(const Bitmap& bitmap);
    void append(const Brush& brush, std::span<const Corner> corners);
    void setClip(PixelRect clip);
    void flush();

    std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> _renderer;
    std::vector<Ref<Texture::OnCard>> _copies;
    PixelRect _output;
    PixelRect _clip;
    SDL_Texture* _batchTexture = nullptr;
    std::vector<SDL_Vertex> _batch;
    Bitmap _read;
};

}  // namespace ovri
