#include "ovri/module/commanderModule/view/ProsperityListCell.h"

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
        if (_ahead <= 1) open("ProsperityDetailMod", ProsperityData{getIndex()});
    });
}

void ProsperityListCell::show(const FanRongDuLvLCfg& step) {
    _level = step.id;
    _ahead = _level - Int64{the<RoleManager>().record().fanRongLv};
    _plate->setName(join("level", _level));

    if (_ahead <= 0) {
        _plate->setPicture("image/player/taskComplete.jpg");
        _title->setText(getLang("commander_levelAchieved", step.chenghao), Text::NAME.colour);
    } else if (getHanding()) {
        _plate->setPicture("image/player/tasking.jpg");
        _title->setText(getLang("commander_levelInProgress", step.chenghao, countMet(step), std::ssize(step.jianzhu)),
                        Text::GOLD.colour);
    } else {
        _plate->setPicture("image/player/taskNotOpen.jpg");
        _title->setText(getLang("commander_levelNotOpened", step.chenghao), Text::MUTED.colour);
    }

    const bool isReady = getHanding() && the<CommanderManager>().checkNextCanActivate(_level);
    _marker->setVisible(isReady);
    isReady ? _sparkle->play() : _sparkle->stop();
}

}  // namespace ovri
