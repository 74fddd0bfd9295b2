#include "ovri/module/commanderModule/view/ProsperityListCell.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/commanderModule/ProsperityData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/movie/BlendMovie.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

Int64 countMet(const FanRongDuLvLCfg& step) {
    return std::ranges::count_if(step.jianzhu, [&](const IdAmount& need) {
        if (need[0] == FanRongDuLvLCfg::PROSPERITY)
            return Int64{the<RoleManager>().record().fanRongMax} >= step.fanrongdu;
        return the<CommanderManager>().checkBuildInfo(need);
    });
}

}  // namespace

ProsperityListCell::ProsperityListCell() {
    setSize({WIDTH, HEIGHT});
    setAnchor(CENTER);
    _plate = put<Picture>(*this, {.file = "image/player/taskNotOpen.jpg", .x = WIDTH / 2, .y = HEIGHT / 2});
    _title = put<Text>(*this, {.style = Text::NAME, .size = 24, .x = 118, .y = HEIGHT / 2, .width = 400});
    _marker = put<Picture>(*this, {.file = "image/player/btnCollectRewartds.png", .x = 58, .y = HEIGHT / 2});
    _sparkle = put<BlendMovie>(
        _marker, {.frames = "reward_star", .blend = Blend::Add, .x = _marker->width() / 2, .y = _marker->height() / 2});
    onTap(_plate, {.press = Press::Brighten}, [this] {
        if (_isOpened) open("ProsperityDetailMod", ProsperityData{_level});
    });
}

void ProsperityListCell::show(int level) {
    const auto& commander = the<CommanderManager>();
    const FanRongDuLvLCfg& step = *commander.getProsperityCfg(level);
    const Int64 ahead = level - Int64{the<RoleManager>().record().fanRongLv};
    _level = level;
    _plate->setName(join("level", level));
    _isOpened = ahead <= 1;

    if (ahead <= 0) {
        _plate->setPicture("image/player/taskComplete.jpg");
        _title->setText(getLang("commander_levelAchieved", step.chenghao), Text::NAME.colour);
    } else if (ahead == 1) {
        _plate->setPicture("image/player/tasking.jpg");
        _title->setText(getLang("commander_levelInProgress", step.chenghao, countMet(step), std::ssize(step.jianzhu)),
                        Text::GOLD.colour);
    } else {
        _plate->setPicture("image/player/taskNotOpen.jpg");
        _title->setText(getLang("commander_levelNotOpened", step.chenghao), Text::MUTED.colour);
    }

    const bool isReady = ahead == 1 && commander.checkNextCanActivate(level);
    _marker->setVisible(isReady);
    isReady ? _sparkle->play() : _sparkle->stop();
}

}  // namespace ovri
