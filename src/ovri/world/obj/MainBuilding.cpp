#include "ovri/world/obj/MainBuilding.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double LOCK_DROP = 60, HAMMER_DROP = 80;  // below the model's head

constexpr int NEVER_OPEN_SLOT = 122;
constexpr int ARMY_WINDOW = 24, FOUND_LEGION_WINDOW = 38, LEGION_WINDOW = 48, RING_MENU = 68;
constexpr int REPAIR_TAB = 3;

/// What a building tells the screen that it opens.
struct Opening {
    Int64 id = 0;
    std::vector<Int32> types;
    std::optional<int> tabId;
    FIELDS(id, types, tabId)
};

void tellWhyLocked(const JianZhuCfg& slot) {
    if (the<RoleManager>().getLevel() < slot.lv_2) return showKey("armory_selfLv", slot.lv_2);
    if (the<BuildManager>().getControlCenterLv() < slot.lv_1) return showKey("armory_centerLv", slot.lv_1);
    showKey("armory_openServer", slot.day);
}

void openWindow(int window, const JianZhuCfg& slot) {
    Opening opening{.id = slot.id, .types = slot.change};
    if (window == ARMY_WINDOW) opening.tabId = REPAIR_TAB;
    if (window == LEGION_WINDOW && !the<RoleManager>().isInGroup()) window = FOUND_LEGION_WINDOW;
    // As JSON, since each screen reads it into a struct of its own.
    open(window, LoadData::fromJson(toJson(opening)));
}

bool awaitsBuilders(const BuildData& record) {
    return record.lv == 0 && record.leftTime == 0;
}

Action swing() {
    return forever(sequence({rotateBy(0.1, 20), rotateBy(0.1, -40), rotateBy(0.05, 30), rotateBy(0.05, -20),
                             rotateBy(0.03, 10), wait(1.5)}));
}

}  // namespace

MainBuilding::MainBuilding() {
    initUI();
    _nameContainer->setScale(1);
    _nameContainer->setVisible(the<InstallManager>().isOn(GameOption::BuildingNames));
}

void MainBuilding::setData(Int64 slot, const BuildData* record) {
    BaseBuilding::setData(slot, record);
    if (!_cfg) return;
    const bool wasLot = std::exchange(_buildType, record ? record->type : _cfg->type) == BUILD_TYPE_EMPTY_LOT;
    const auto* type = the<BuildManager>().getBuildingTypeCfg(_buildType);
    if (!type) return _nameContainer->setVisible(false);

    _delayOpen = type->openId != RING_MENU;
    const bool isLot = _buildType == BUILD_TYPE_EMPTY_LOT;
    _isRuin = !isLot && (!record || awaitsBuilders(*record));
    setAvatar(type->model_id);
    if (_avatar) setGray(_avatar, _isRuin, {.disable = false});
    showSign();

    PlateText plate{.name = isMine() ? type->name : _cfg->name};
    if (type->showLevel == 1) plate.level = record ? record->lv : 0;
    updateName(plate);
    if (isLot || wasLot) setNameVisible({});
}

void MainBuilding::showSign() {
    if (_sign) std::exchange(_sign, nullptr)->remove();
    if (!_avatarCfg) return;
    const Point head = _avatarCfg->headPos;
    if (!_buildData) {
        _sign = put<Picture>(*this, {.file = "#common/img_lock.png", .x = head.x, .y = head.y - LOCK_DROP, .z = 1});
    } else if (awaitsBuilders(*_buildData) && !isMine()) {
        _sign = put<Picture>(*this, {.file = "#common/img_hammer.png", .x = head.x, .y = head.y - HAMMER_DROP, .z = 1});
        _sign->run(swing());
    }
}

/// A ruin does not flash.
void MainBuilding::showTouchEffect() {
    _isRuin ? toOpen() : BaseBuilding::showTouchEffect();
}

void MainBuilding::toOpen() {
    if (!_cfg) return;
    if (_buildId == NEVER_OPEN_SLOT) return showKey("common_not_open");
    if (!_buildData) return tellWhyLocked(*_cfg);
    if (_buildData->lv == 0) return void(the<BuildManager>().reqBuildUpgrade(_cfg->id, _cfg->type));
    const auto* type = the<BuildManager>().getBuildingTypeCfg(_buildType);
    if (type && type->openId != 0) openWindow(type->openId, *_cfg);
}

/// There are so many mines that their names show only during a drag.
void MainBuilding::setNameVisible(NameShowing showing) {
    const bool wanted = showing.visible || (showing.alwaysShow && !isMine());
    _nameContainer->setVisible(wanted && _buildData && _buildType != BUILD_TYPE_EMPTY_LOT);
}

bool MainBuilding::isMine() const {
    return _buildType >= GameDef::BUILD_TYPE_IRON && _buildType <= GameDef::BUILD_TYPE_GUI;
}

}  // namespace ovri
