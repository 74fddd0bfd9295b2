#include "ovri/module/selectBuildModule/BuildInfoCell.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

constexpr double HEIGHT = 110, MIDDLE = HEIGHT / 2, TEXT_X = 140;
constexpr const char* BUTTON = "#common/button_blue.png";

}  // namespace

BuildInfoCell::BuildInfoCell(const Options& /*options*/)
    : Picture({.file = "#common/bg7.png", .insets = CELL_SCALE9_1, .width = display::width() - 10, .height = HEIGHT}) {
    _model = put<ModelView>(*this, {.x = 62, .y = MIDDLE, .width = 120, .height = 95});
    _nameLabel =
        put<Label>(*this, {.size = 22, .colour = COLOR_MILK_WHITE, .x = TEXT_X, .y = 76, .anchor = CENTER_LEFT});
    put<Picture>(*this, {.file = "#common/icon_clock.png", .x = TEXT_X, .y = 36, .anchor = CENTER_LEFT});
    _timeLabel = put<Label>(
        *this, {.text = getLang("common_10033"), .colour = COLOR_7, .x = TEXT_X + 34, .y = 36, .anchor = CENTER_LEFT});
    put<UIPushButton>(*this, {.name = "info",
                              .skin = BUTTON,
                              .icon = "#common/img_tanhao.png",
                              .x = width() - 160,
                              .y = MIDDLE,
                              .click = [this] { onInfoClick(); }});
    _buildButton = put<UIPushButton>(*this, {.name = "build",
                                             .skin = BUTTON,
                                             .icon = "#common/img_hammer.png",
                                             .x = width() - 60,
                                             .y = MIDDLE,
                                             .click = [this] { onBuildClick(); }});
}

void BuildInfoCell::updateData(Int16 buildType, UInt16 lot) {
    _buildType = buildType;
    _lot = lot;
    auto* type = the<BuildManager>().getBuildingTypeCfg(buildType);
    _model->show(type ? type->model_id : 0);
    _nameLabel->setText(type ? type->name : String());
    _timeLabel->setText("00m01s");  // the first level of whatever stands on a lot is as good as instant
}

void BuildInfoCell::onBuildClick() const {
    auto& buildings = the<BuildManager>();
    if (buildings.canBuildMineByType(_buildType)) {
        buildings.reqBuildUpgrade(_lot, _buildType);
    } else {
        showKey("build_follow_task");
    }
    close("SelectBuildMod");
}

void BuildInfoCell::onInfoClick() const {
    the<AlertManager>().showBuildInfoTipsAlert("BuildInfoCell:onInfoClick", _buildType);
}

}  // namespace ovri
