// 1000 new Chinese strings of 20 characters, each drawn once: as labels, and as textures of SDL_ttf.

#include "engine/text.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <benchmark/benchmark.h>

#include <chrono>

#include "engine/app.h"
#include "engine/files.h"
#include "engine/loop.h"

namespace ovri {
namespace {

constexpr int STRINGS = 1000, LENGTH = 20, FONT_SIZE = 20;

// Makes a fresh set for each round. Its 20,000 characters come from about 3500, so single
// characters recur often, while a whole string hardly ever does.
std::vector<String> newStrings() {
    constexpr int FIRST_HAN = 0x4e00, DIFFERENT_CHARACTERS = 3500;
    std::vector<String> strings(STRINGS);
    for (String& text : strings) {
        for (int i = 0; i < LENGTH; ++i) {
            const int code = FIRST_HAN + loop().random(0, DIFFERENT_CHARACTERS);
            // The three bytes of a character in UTF-8, which is enough for every code drawn here,
            // as all lie between 0x800 and 0xffff. 0x4e00 gives e4 b8 80.
            for (const int byte : {0xe0 | code >> 12, 0x80 | (code >> 6 & 0x3f), 0x80 | (code & 0x3f)})
                text += char(byte);
        }
    }
    return strings;
}

double secondsOf(const Callback& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void newLabels(benchmark::State& state) {
    Engine engine({.manualClock = 0});
    TTF_Init();
    TTF_Font* face = TTF_OpenFont(files().resolve("fonts/arial.ttf").value().c_str(), FONT_SIZE);
    SDL_Surface* screen = SDL_CreateRGBSurfaceWithFormat(0, 640, 960, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(screen);

    double ours = 0, theirs = 0;
    for (auto _ : state) {
        // Made outside both timings and used by both, so that the two ways draw the same text.
        const auto strings = newStrings();
        const double seconds = secondsOf([&] {
            // A hundred to a frame, so that clearing the screen does not count for much.
            for (const String& text : strings) {
                put<Label>(layer(0), {.text = text, .size = FONT_SIZE, .x = 320, .y = 480});
                // 1000 strings fill exactly ten frames, so none is left undrawn when the loop
                // ends. Another number of STRINGS would have to be a multiple of 100 too.
                if (layer(0).children().size() < 100) continue;
                engine.draw();
                layer(0).removeChildren();
                engine.step(0);  // frees them
            }
        });
        // Only the labels count as the reported time. The making of the strings and the SDL_ttf
        // half stay out of it.
        state.SetIterationTime(seconds);
        ours += seconds;
        theirs += secondsOf([&] {
            for (const String& text : strings) {
                SDL_Surface* surface = TTF_RenderUTF8_Blended(face, text.c_str(), {255, 255, 255, 255});
                SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer, surface);
                const SDL_Rect place{120, 470, surface->w, surface->h};
                SDL_RenderCopy(renderer, texture, nullptr, &place);
                // SDL may queue a copy. The flush has it drawn now, within the measured time.
                SDL_RenderFlush(renderer);
                SDL_DestroyTexture(texture);
                SDL_FreeSurface(surface);
            }
        });
    }
    // Taken from the sums over all rounds. Above 1, the labels were quicker.
    state.counters["times_faster"] = theirs / ours;

    // The renderer draws into the surface, so it goes first. The font likewise has to be closed
    // before TTF_Quit.
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(screen);
    TTF_CloseFont(face);
    TTF_Quit();
}
BENCHMARK(newLabels)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ovri
