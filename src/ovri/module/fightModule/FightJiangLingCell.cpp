/*
 * Builds a general's cell from background, clipped head and slot number, and adds a light that
 * flashes on demand if the general is known.
 */
#include "ovri/module/fightModule/FightJiangLingCell.h"

#include <algorithm>

#include "engine/text.h"
#include "ovri/manager/CommanderListManager.h"

namespace ovri {
namespace {

constexpr int BEST_QUALITY = 6;
constexpr Rect INSIDE_FRAME{-24, -22, 48, 44};

}  // namespace

FightJiangLingCell::FightJiangLingCell(const Options& options) {
    setName(join("general", options.slot));
    const auto general = the<CommanderListManager>().getCommanderDetailInfo(options.general.id);
    // A quality of 0 gives bg_1 and one of 9 gives bg_6, so the file name stays in range.
    const int quality = std::clamp<int>(options.general.qual, 1, BEST_QUALITY);
    put<Picture>(*this, {.file = join("fight/fightStart/bg_", quality, ".png")});

    const auto window = put<Node>(*this);
    window->setClip(INSIDE_FRAME);
    put<Picture>(window, {.file = general ? general->headPath() : "fight/fightStart/bg.png", .scale = 0.65});
    put<Label>(*this, {.text = join(options.slot), .size = 14, .outline = Outline{}, .x = -18, .y = 15});

    // Without a general _light stays null, which showLight() tests.
    if (!general) return;
    _light = put<Picture>(*this, {.file = "fight/fightStart/light.png", .blend = Blend::Add});
    _light->setOpacity(0);
}

void FightJiangLingCell::showLight() {
    if (!_light) return;
    // Full opacity is restored first, since the last fade left it at nothing.
    _light->setOpacity(OPAQUE);
    _light->run(fadeOut(1));
}

}  // namespace ovri
