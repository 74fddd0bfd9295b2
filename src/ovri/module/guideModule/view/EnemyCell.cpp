#include "ovri/module/guideModule/view/EnemyCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/ChapterManager.h"

namespace ovri {

void EnemyCell::setData(const Enemy& enemy) {
    _data = enemy;
    removeChildren();
    _passIcon.reset();
    _circle.reset();
    const bool isBoss = enemy.playerId == GameDef::NEW_BOSS_ID;
    if (!isBoss) put<Picture>(*this, {.file = "image/guide/enemy_line.png", .x = -10, .anchor = CENTER_LEFT, .z = -2});
    _icon = put<Picture>(
        *this, {.file = isBoss ? "image/guide/enemy_boss.png" : "image/guide/enemy_icon.png", .y = isBoss ? 8.0 : 0.0});
    refresh();
}

bool EnemyCell::refresh() {
    const auto& campaign = the<ChapterManager>();
    const bool passed = campaign.isBattlePass(_data.zhangjie_id, _data.zhanyi_id);
    const bool open = !passed && campaign.isBattleOpen(_data.zhangjie_id, _data.zhanyi_id);
    setGray(_icon, passed);
    if (passed && !_passIcon) _passIcon = put<Picture>(*this, {.file = "image/guide/enemy_destory.png"});
    if (!open && _circle) std::exchange(_circle, nullptr)->remove();
    if (open && !_circle) {
        _circle = put<Picture>(*this, {.file = "image/common/alarm_circle.png", .z = -1});
        _circle->run(forever(sequence({scaleTo(0, 1), fadeTo(0, OPAQUE), together({scaleTo(1, 4), fadeOut(1.5)})})));
    }
    return passed;
}

}  // namespace ovri
