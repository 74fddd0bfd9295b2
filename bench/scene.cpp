// The scene under a finger, without a graphics card.
//   mainScreenFrame: a frame of a drag over the base, without and with the main screen. The aim: at most 1.5 times.
//   homeFrame: a whole frame of a drag over the middle of a veteran's base, by zoom in percent, dry and in rain. The
//   aim: well below the 33 ms that a frame has.
//   dragFrame against plainCopies: a frame of a drag over the world map with 200 objects in view, against the plain
//   SDL calls for the same pictures. The aim: at most 1.2 times as long.
//   hourOfFlying: the heap after five minutes and after an hour of flicks, while objects come and go. The aim: level.

#include <SDL.h>
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "engine/load.h"
#include "engine/texture.h"
#include "ovri/data/Layer.h"
#include "ovri/module/screens.h"
#include "ovri/world/manager/AirEffectManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/BaseBuilding.h"
#include "standin/GameServer.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr int WIDTH = 640, HEIGHT = 1136, IN_VIEW = 200;
constexpr int FIRST_BASE_MODEL = 201, BASE_MODELS = 10;
constexpr Point MIDDLE{WIDTH / 2, HEIGHT / 2};

class WorldMap : public Driver {
public:
    WorldMap() {
        size({WIDTH, HEIGHT});
        start();
        preload();
        close("LoginMod");
        open("World");
        dispatchEvent(EventName::CHANGE_SCENE, {.id = SceneId::World, .pos = Tile{350, 350}});
    }

    /// Puts the same ids anew over the whole view.
    void populate() {
        auto& scene = the<SceneManager>();
        for (int i = 0; i < IN_VIEW; ++i) {
            const Point at = scene.getViewRect().origin() + Point{1.0 * (i * 37 % WIDTH), 1.0 * (i * 91 % HEIGHT)};
            scene.addObj<BaseBuilding>({God::WILD_BUILDING, i, at}).setAvatar(FIRST_BASE_MODEL + i % BASE_MODELS);
        }
        scene.renderObjs();
    }
};

void dragInCircles(benchmark::State& state, Driver& player) {
    player.press(MIDDLE);
    engine().draw();
    int frame = 0;
    for (auto _ : state) {
        const double angle = ++frame * 0.3;
        player.move(MIDDLE + Point{std::cos(angle), std::sin(angle)} * 40);
        engine().draw();
    }
}

void homeFrame(benchmark::State& state) {
    Driver player;
    player.size({WIDTH, HEIGHT});
    player.start();
    player.login("anna");
    if (state.range(1) != 0) the<AirEffectManager>().showRain();
    player.wait(10);  // until all the drops fall
    dispatchEvent(EventName::SCENE_FOCUS_AND_SCALE_TO, {.target = Spot{1200, 1200}, .scale = state.range(0) / 100.0});
    dragInCircles(state, player);
}
BENCHMARK(homeFrame)->ArgsProduct({{51, 99, 130}, {0, 1}})->ArgNames({"zoom", "rain"})->Unit(benchmark::kMillisecond);

void mainScreenFrame(benchmark::State& state) {
    Driver player;
    player.size({WIDTH, HEIGHT});
    player.start();
    player.login("anna");
    player.wait(10);
    dispatchEvent(EventName::MAIN_SHOW_OR_HIDE_ALL, state.range(0) != 0);
    dragInCircles(state, player);
}
BENCHMARK(mainScreenFrame)->Arg(0)->Arg(1)->ArgName("shown")->Unit(benchmark::kMillisecond);

void dragFrame(benchmark::State& state) {
    WorldMap map;
    map.populate();
    dragInCircles(state, map);
}
BENCHMARK(dragFrame)->Unit(benchmark::kMillisecond);

struct Copy {
    SDL_Texture* texture;
    SDL_Rect from, to;
};

/// The pictures of the scene as they stand, for a renderer that owns their textures.
std::vector<Copy> copiesOfScene(SDL_Renderer* renderer) {
    std::map<const Texture*, SDL_Texture*> uploaded;
    std::vector<Copy> copies;
    const auto note = [&](Node& node) {
        const auto* picture = dynamic_cast<Picture*>(&node);
        const auto frame = picture ? textures().find(picture->file()) : std::nullopt;
        if (!frame) return;
        SDL_Texture*& texture = uploaded[frame->texture.get()];
        if (!texture) {
            const Bitmap& bitmap = frame->texture->bitmap();
            texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, bitmap.width,
                                        bitmap.height);
            SDL_UpdateTexture(texture, nullptr, bitmap.pixels.data(), bitmap.width * sizeof(Pixel));
            SDL_SetTextureBlendMode(texture, frame->name.ends_with(".jpg") ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        }
        const PixelRect from = frame->source;
        const Rect to = node.worldTransform().bounds({0, 0, node.width(), node.height()});
        copies.push_back({texture,
                          {from.x, from.y, from.width, from.height},
                          {int(to.x), int(HEIGHT - to.top()), int(to.width), int(to.height)}});
    };
    for (const LAYER id : {LAYER::GROUND_LAYER, LAYER::OBJECT_LAYER}) layer(id).forTree(note);
    return copies;
}

void plainCopies(benchmark::State& state) {
    WorldMap map;
    map.populate();
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> screen(
        SDL_CreateRGBSurfaceWithFormat(0, WIDTH, HEIGHT, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface);
    const std::unique_ptr<SDL_Renderer, decltype(&SDL_DestroyRenderer)> renderer(
        SDL_CreateSoftwareRenderer(screen.get()), SDL_DestroyRenderer);
    const auto copies = copiesOfScene(renderer.get());
    for (auto _ : state) {
        for (const Copy& copy : copies) SDL_RenderCopy(renderer.get(), copy.texture, &copy.from, &copy.to);
        SDL_RenderFlush(renderer.get());
    }
    state.counters["pictures"] = copies.size();
}
BENCHMARK(plainCopies)->Unit(benchmark::kMillisecond);

/// Flies in a wide circle, and gives the kilobytes of heap then in use.
double flyFor(WorldMap& map, int minutes) {
    constexpr int FLICKS_A_MINUTE = 30;
    for (int flick = 0; flick < minutes * FLICKS_A_MINUTE; ++flick) {
        const double angle = flick * 2 * M_PI / (5 * FLICKS_A_MINUTE);
        map.drag(MIDDLE, MIDDLE + Point{std::cos(angle), std::sin(angle)} * 200, 4.0 / 30);
        map.wait(1.8);
        map.populate();
        // The driver keeps these until it is asked for them.
        map.takeLog();
        map.sounds();
        map.server().sent();
        map.server().bytes();
    }
    return (mallinfo2().uordblks + mallinfo2().hblkhd) / 1024.0;
}

void hourOfFlying(benchmark::State& state) {
    WorldMap map;
    for (auto _ : state) {
        state.counters["KB after 5 min"] = flyFor(map, 5);
        state.counters["KB after 60 min"] = flyFor(map, 55);
    }
}
BENCHMARK(hourOfFlying)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
}  // namespace ovri
