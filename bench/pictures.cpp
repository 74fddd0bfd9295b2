// 10,000 upright pictures of 8 x 8 through the scene graph, against as many plain SDL_RenderCopy calls, both without a
// graphics card. The aim: at most 1.3 times as long.

#include <SDL.h>
#include <benchmark/benchmark.h>

#include "engine/app.h"
#include "engine/picture.h"
#include "engine/texture.h"

namespace ovri {
namespace {

constexpr int COUNT = 10000, SIDE = 8, WIDTH = 640, HEIGHT = 960;
/// Half transparent, so that neither side can merely copy.
constexpr Pixel VEIL = 0x80604020;

SDL_Rect placeOf(int index) {
    return {index * 37 % (WIDTH - SIDE), index * 91 % (HEIGHT - SIDE), SIDE, SIDE};
}

void plainCopies(benchmark::State& state) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> screen(
        SDL_CreateRGBSurfaceWithFormat(0, WIDTH, HEIGHT, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    const std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> renderer(
        SDL_CreateSoftwareRenderer(screen.get()), SDL_DestroyRenderer);
    SDL_Texture* texture =
        SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, SIDE, SIDE);
    SDL_UpdateTexture(texture, nullptr, Bitmap(SIDE, SIDE, VEIL).pixels.data(), SIDE * sizeof(Pixel));
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    for (auto _ : state) {
        SDL_RenderClear(renderer.get());
        for (int i = 0; i < COUNT; ++i) {
            const SDL_Rect place = placeOf(i);
            SDL_RenderCopy(renderer.get(), texture, nullptr, &place);
        }
        SDL_RenderFlush(renderer.get());
    }
}
BENCHMARK(plainCopies);

void sceneGraph(benchmark::State& state) {
    Engine engine({.frame = {WIDTH, HEIGHT}, .manualClock = 0});
    const auto texture = std::make_shared<Texture>(SIDE, SIDE);
    texture->edit(texture->area()) = Bitmap(SIDE, SIDE, VEIL);
    const auto group = put<Node>(layer(0));
    for (int i = 0; i < COUNT; ++i) {
        put<Picture>(group, {.x = 1.0 * placeOf(i).x, .y = 1.0 * placeOf(i).y, .anchor = BOTTOM_LEFT})
            ->setFrame({texture, texture->area(), {SIDE, SIDE}});
    }
    for (auto _ : state) {
        group->setX(1 - group->x());  // an unchanged scene would not be drawn at all
        engine.draw();
    }
}
BENCHMARK(sceneGraph);

}  // namespace
}  // namespace ovri
