#include "ovri/module/commanderModule/ProsperityDetailModule.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/module/commanderModule/ProsperityData.h"
#include "ovri/module/commanderModule/view/ProsperityActiveAlert.h"
#include "ovri/module/commanderModule/view/SelectedBuildCell.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/net/Proto/Build.h"

namespace ovri {
namespace {

constexpr double BAND_HEIGHT = 42, LOWEST_PICTURE = 540, WHOLE_PICTURE = 740;

/// Of the longest list of requirements.
double needsHeight() {
    std::size_t most = 0;
    for (const FanRongDuLvLCfg& level : rows<FanRongDuLvLCfg>()) most = std::max(most, level.jianzhu.size());
    return static_cast<double>(most) * (CompletionCell::HEIGHT + CompletionCell::GAP);
}

Ref<Text> putBand(Body& body, String text) {
    const auto band = body.top(BAND_HEIGHT);
    return put<Text>(band, {.text = std::move(text),
                            .style = Text::GOLD,
                            .size = 22,
                            .align = Align::Centre,
                            .x = band->width() / 2,
                            .y = BAND_HEIGHT / 2,
                            .width = Section::WIDTH});
}

}  // namespace

void ProsperityDetailModule::initUI() {
    setTitle(getLang("commander_10052"));
    _heading = putBand(body(), "");

    const double room = body().height() - BAND_HEIGHT - needsHeight();
    const auto base = body().top(std::clamp(room, LOWEST_PICTURE, WHOLE_PICTURE));
    base->setClip(Rect{0, 0, base->width(), base->height()});
    put<Picture>(base, {.file = "image/player/detailBg.jpg", .anchor = BOTTOM_LEFT});
    _markers = put<Node>(base);
    _activate = put<UIPushButton>(
        base,
        {.name = "activate", .skin = "image/player/btnCollectRewartds.png", .x = 574, .fromTop = 62, .click = [this] {
             ProsperityActiveAlert::show("ProsperityDetailMod", _level, _canActivate);
         }});
    _sparkle =
        put<BlendMovie>(base, {.frames = "reward_star", .blend = Blend::Add, .scale = 1.3, .x = 574, .fromTop = 62});

    putBand(body(), getLang("commander_conditions"));
    _needs =
        put<ListOf<CompletionCell, IdAmount>>(body(), {.empty = getLang("commander_noConditions"), .bounce = false});
}

void ProsperityDetailModule::registerAll() {
    addEvent<ProsperActivateRsp>([this] { close(); });
}

void ProsperityDetailModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<ProsperityData>();
    _level = wanted ? wanted->index : 0;
    const FanRongDuLvLCfg* step = the<CommanderManager>().getProsperityCfg(_level);
    if (!step) return close();

    _heading->setText(step->chenghao);
    _needs->source = [needs = step->jianzhu] { return needs; };
    _needs->fill = [threshold = step->fanrongdu](CompletionCell& cell, IdAmount need) {
        cell.updateCell(need, threshold);
    };
    _needs->reload();

    _markers->removeChildren();
    for (std::size_t i = 0; i < std::min(step->tupian_jianzhu.size(), step->zuobiao.size()); ++i) {
        const auto [slot, level] = step->tupian_jianzhu[i];
        const auto [x, y] = step->zuobiao[i];
        put<SelectedBuildCell>(_markers, {.slot = slot, .level = level, .x = x, .y = y});
    }

    _canActivate = the<CommanderManager>().checkNextCanActivate(_level);
    _sparkle->setVisible(_canActivate);
    if (_canActivate) _sparkle->play();
}

void ProsperityDetailModule::doUnLoad(const LoadData&, Unload) {
    _sparkle->stop();
}

SCREEN(ProsperityDetailModule)

}  // namespace ovri
